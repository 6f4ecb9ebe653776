import { BATCH_KIND_LABEL, fmtTry, type IslemYonu } from '@/domain'
import { Metin } from '@/ui'
import { topluOku } from '../kagitlar'
import { KesildiSayfasi } from '../kesim'
import { topluPdfTamamla } from '../pdf'
import type { KesimBilgisi } from '../sihirbaz'
import type { KesilenToplu } from './topluKesici'

type Props = {
  toplu: KesilenToplu
  tur: IslemYonu
  bilgi: KesimBilgisi
  /** Begins another batch of the same kind. */
  yeni: () => void
}

export function Bitti({ toplu, tur, bilgi, yeni }: Props) {
  const { id, totalTry, deviceCount } = toplu
  return (
    <KesildiSayfasi
      baslik={`${BATCH_KIND_LABEL[tur]} belgesi kesildi`}
      belge={toplu}
      bilgi={bilgi}
      ekran="toplu"
      pdf={async (kanal, baski) => topluPdfTamamla(kanal, baski, await topluOku(kanal, id))}
      tur={tur}
      tutar={totalTry}
      yeni={{
        baslik: `Yeni ${tur === 'purchase' ? 'toplu alım' : 'toplu satış'}`,
        onPress: yeni,
      }}
    >
      <Metin sayi style={{ textAlign: 'center' }} testID="bitti-toplam">
        {deviceCount} cihaz · {fmtTry(totalTry)}
      </Metin>
    </KesildiSayfasi>
  )
}
