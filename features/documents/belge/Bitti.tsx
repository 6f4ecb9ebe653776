import { DOC_KIND_LABEL, type IslemYonu } from '@/domain'
import { KesildiSayfasi, type Kesilen, type KesilenPdfleri } from '../kesim'

type Props = {
  belge: Kesilen & { pdf: KesilenPdfleri }
  tur: IslemYonu
  /** The cancelled document in whose place it was issued. */
  yerine: string | undefined
  /** The entry on hand of the phone that was sold. */
  cihazId: string | undefined
  /** Begins another document of the same kind. */
  yeni: () => void
}

export function Bitti({ belge, tur, yerine, cihazId, yeni }: Props) {
  return (
    <KesildiSayfasi
      alinan={tur === 'purchase' ? [belge.icerik.device.imei1] : undefined}
      baslik={`${DOC_KIND_LABEL[tur]} kesildi`}
      belge={belge}
      ekran="belge"
      satilan={tur === 'sale' ? [{ cihazId, docId: belge.id, tutar: belge.priceTry }] : undefined}
      tur={tur}
      tutar={belge.priceTry}
      yerine={yerine}
      yeni={{
        baslik: `Yeni ${tur === 'purchase' ? 'alım' : 'satış'} belgesi`,
        onPress: yeni,
      }}
    />
  )
}
