import { DOC_KIND_LABEL, type IslemYonu } from '@/domain'
import { KesildiSayfasi, type KesilenPdfleri } from '../kesim'
import type { KesilenBelge } from './belgeTuru'

type Props = {
  belge: KesilenBelge & { pdf: KesilenPdfleri }
  tur: IslemYonu
  /** The cancelled document in whose place it was issued. */
  yerine: string | undefined
  /** Begins another document of the same kind. */
  yeni: () => void
}

export function Bitti({ belge, tur, yerine, yeni }: Props) {
  const { id, icerik, priceTry, deviceId } = belge
  const satilan = { cihazId: deviceId ?? undefined, docId: id, tutar: priceTry }
  return (
    <KesildiSayfasi
      alinan={tur === 'purchase' ? [icerik.device.imei1] : undefined}
      baslik={`${DOC_KIND_LABEL[tur]} kesildi`}
      belge={belge}
      ekran="belge"
      satilan={tur === 'sale' ? [satilan] : undefined}
      tur={tur}
      tutar={priceTry}
      yerine={yerine}
      yeni={{
        baslik: `Yeni ${tur === 'purchase' ? 'alım' : 'satış'} belgesi`,
        onPress: yeni,
      }}
    />
  )
}
