import { DOC_KIND_LABEL, type Taslak } from '@/domain'
import { KesildiSayfasi, type Kesilen, type KesilenPdfleri } from '../kesim'

type Props = {
  belge: Kesilen & { pdf: KesilenPdfleri }
  taslak: Pick<Taslak, 'tur' | 'stok'>
  /** Begins another document of the same kind. */
  yeni: () => void
}

export function Bitti({ belge, taslak: { tur, stok }, yeni }: Props) {
  return (
    <KesildiSayfasi
      alinan={tur === 'purchase' ? [belge.icerik.device.imei1] : undefined}
      baslik={`${DOC_KIND_LABEL[tur]} kesildi`}
      belge={belge}
      ekran="belge"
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
