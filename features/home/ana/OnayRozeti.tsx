import type { SimgeAdi } from '@/design'
import { type Dogrulama, VERIFICATION } from '@/domain'
import { useIsletme } from '@/session'
import { Rozet } from '@/ui'

const SIMGELER: Partial<Record<Dogrulama, SimgeAdi>> = {
  verified: 'checkmark.seal',
  pending: 'clock',
}

/** Whether the chosen shop has been approved. */
export function OnayRozeti() {
  const { verification } = useIsletme()
  const onay = VERIFICATION[verification]
  return (
    onay && (
      <Rozet simge={SIMGELER[verification] ?? 'exclamationmark.circle'} ton={onay.tone}>
        {onay.label}
      </Rozet>
    )
  )
}
