import type { ElimdekiSatir } from '@/features/devices'
import { Satir, UzunGrup } from '@/ui'
import { ayirtEden, etiketBasligi } from './girdi'

type Props = {
  cihazlar: readonly ElimdekiSatir[]
  secili: ReadonlySet<string>
  sec: (secili: ReadonlySet<string>) => void
}

/** The phones that may get a label. Each one picked adds a price field above. */
export function CihazListesi({ cihazlar, secili, sec }: Props) {
  function secKaldir(cihazId: string) {
    const yeni = new Set(secili)
    if (!yeni.delete(cihazId)) yeni.add(cihazId)
    sec(yeni)
  }
  return (
    <UzunGrup
      anahtar={({ i }) => i.deviceId}
      baslik="Cihazlar"
      kayitlar={cihazlar}
      satir={(s, sira, son) => (
        <Satir
          alt={ayirtEden(s)}
          baslik={etiketBasligi(s)}
          onPress={() => secKaldir(s.i.deviceId)}
          secili={secili.has(s.i.deviceId)}
          son={son}
          testID={`etiket-${sira}`}
        />
      )}
    />
  )
}
