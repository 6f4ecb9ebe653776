import type { SimgeAdi } from '@/design'
import { type Dogrulama, DURUMU_BILINMIYOR, tablodan, VERIFICATION } from '@/domain'
import { useIsletme } from '@/session'
import { Rozet } from '@/ui'

const SIMGELER: Partial<Record<Dogrulama, SimgeAdi>> = {
  verified: 'checkmark.seal',
  pending: 'clock',
}

/** Whether the chosen shop has been approved. */
export function OnayRozeti() {
  const { verification } = useIsletme()
  const { label, tone } = tablodan(VERIFICATION, verification, DURUMU_BILINMIYOR)
  return (
    <Rozet simge={tablodan(SIMGELER, verification, 'exclamationmark.circle')} ton={tone}>
      {label}
    </Rozet>
  )
}
