import type { Place } from '@/domain'
import { Rozet } from '@/ui'

type Props = { yer: Pick<Place, 'sponsored' | 'pro' | 'member'> }

/** What sets a place apart from the others; what is paid for always says so. */
export function YerRozeti({ yer: { sponsored, pro, member } }: Props) {
  if (sponsored) return <Rozet>Sponsorlu</Rozet>
  if (pro) return <Rozet ton="accent">Pro</Rozet>
  return member && <Rozet ton="success">Üye</Rozet>
}
