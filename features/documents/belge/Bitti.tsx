import { DOC_KIND_LABEL, type Taslak } from '@/domain'
import { belgeOku } from '../kagitlar'
import { KesildiSayfasi, type Kesilen } from '../kesim'
import { pdfTamamla } from '../pdf'
import type { KesimBilgisi } from '../sihirbaz'

type Props = {
  belge: Kesilen
  taslak: Pick<Taslak, 'tur' | 'stok'>
  bilgi: KesimBilgisi
  /** Begins another document of the same kind. */
  yeni: () => void
}

export function Bitti({ belge, taslak: { tur, stok }, bilgi, yeni }: Props) {
  return (
    <KesildiSayfasi
      alinan={tur === 'purchase' ? [belge.icerik.device.imei1] : undefined}
      baslik={`${DOC_KIND_LABEL[tur]} kesildi`}
      belge={belge}
      bilgi={bilgi}
      ekran="belge"
      pdf={async (kanal, baski) =>
        pdfTamamla(kanal, baski, await belgeOku(kanal, belge.id), belge.icerik)
      }
      satilan={stok ? [{ cihazId: stok.id, docId: belge.id }] : undefined}
      tur={tur}
      tutar={belge.priceTry}
      yeni={{
        baslik: `Yeni ${tur === 'purchase' ? 'alım' : 'satış'} belgesi`,
        onPress: yeni,
      }}
    />
  )
}
