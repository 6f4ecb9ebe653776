import { DOC_KIND_LABEL, type IslemYonu } from '@/domain'
import { belgeOku } from '../kagitlar'
import { KesildiSayfasi, type Kesilen } from '../kesim'
import { pdfTamamla } from '../pdf'
import type { KesimBilgisi } from '../sihirbaz'

type Props = {
  belge: Kesilen
  tur: IslemYonu
  bilgi: KesimBilgisi
  /** Begins another document of the same kind. */
  yeni: () => void
}

export function Bitti({ belge, tur, bilgi, yeni }: Props) {
  return (
    <KesildiSayfasi
      baslik={`${DOC_KIND_LABEL[tur]} kesildi`}
      belge={belge}
      bilgi={bilgi}
      ekran="belge"
      pdf={async (kanal, baski) =>
        pdfTamamla(kanal, baski, await belgeOku(kanal, belge.id), belge.icerik)
      }
      tur={tur}
      tutar={belge.priceTry}
      yeni={{
        baslik: `Yeni ${tur === 'purchase' ? 'alım' : 'satış'} belgesi`,
        onPress: yeni,
      }}
    />
  )
}
