import { useState } from 'react'
import type { SimgeAdi } from '@/design'
import type { KarekodDegerlendirmesi, KontrolDurumu } from '@/domain'
import { SatirGrubu } from '@/ui'

type Props = {
  d: KarekodDegerlendirmesi
  /** Before every test id. */
  on: string
  /** Stands under the open list. */
  not: string
}

/** What the invoice's own data tells of it: first whether anything is odd, and each check on demand. */
export function KarekodKontrolleri({ d: { kontroller }, on, not }: Props) {
  const [acik, setAcik] = useState(false)
  const uyarilar = kontroller.filter(({ durum }) => durum === 'uyari').length
  return (
    <SatirGrubu
      baslik="Karekod kontrolleri"
      not={acik ? not : undefined}
      satirlar={[
        {
          acilir: acik,
          alt: `${kontroller.length} kontrol · ${acik ? 'gizlemek' : 'görmek'} için dokunun`,
          baslik: uyarilar ? `${uyarilar} uyarı var` : 'Uyarı yok',
          onPress: () => setAcik(!acik),
          simge: SIMGELER[uyarilar ? 'uyari' : 'tamam'],
          testID: `${on}-kontroller`,
        },
        ...(acik ? kontroller : []).map(({ kod, durum, metin }) => ({
          baslik: metin,
          simge: SIMGELER[durum],
          testID: `${on}-kontrol-${kod}-${durum}`,
        })),
      ]}
    />
  )
}

const SIMGELER: Record<KontrolDurumu, SimgeAdi> = {
  tamam: 'checkmark.circle',
  uyari: 'exclamationmark.triangle',
  bilgi: 'info.circle',
}
