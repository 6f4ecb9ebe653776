import { useState } from 'react'
import {
  bugununAdi,
  CALISMA_GUNLERI,
  type CalismaSaatleri,
  calismaDurumu,
  saatOzeti,
} from '@/domain'
import { SatirGrubu } from '@/ui'

/** The opening hours in one line, and by a tap day by day. */
export function Saatler({ saatler }: { saatler: CalismaSaatleri }) {
  const [acik, setAcik] = useState(false)
  const bugun = bugununAdi()
  const yazilan = (gun: keyof CalismaSaatleri) => saatler[gun]?.join(', ')
  const gunler = CALISMA_GUNLERI.filter(yazilan)
  const bugunku = yazilan(bugun)
  return (
    <SatirGrubu
      baslik="Çalışma saatleri"
      not={calismaDurumu(saatler)?.metin}
      satirlar={
        acik
          ? gunler.map((gun, sira) => ({
              acilir: sira === 0 ? true : undefined,
              alt: yazilan(gun),
              baslik: gun === bugun ? `${gun} · bugün` : gun,
              onPress: sira === 0 ? () => setAcik(false) : undefined,
              testID: `dukkan-saat-${gun}`,
            }))
          : [
              {
                acilir: gunler.length > 0 ? false : undefined,
                alt: bugunku
                  ? `Bugün ${bugunku} · haftayı gör`
                  : gunler.length > 0 && 'Haftayı gör',
                baslik: saatOzeti(saatler) ?? 'Saat yazılmamış',
                onPress: gunler.length > 0 ? () => setAcik(true) : undefined,
                simge: 'clock',
                testID: 'dukkan-saatler',
              },
            ]
      }
    />
  )
}
