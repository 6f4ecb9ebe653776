import { fmtAn, type ServisOlayi, servisDurumAdi } from '@/domain'
import { Grup, Satir } from '@/ui'

type Props = {
  /** Oldest first. */
  events: readonly ServisOlayi[]
  not?: string
}

/** Where a repair has been, the newest first. */
export function DurumGecmisi({ events, not }: Props) {
  return (
    <Grup baslik="Geçmiş" not={not}>
      {events.toReversed().map(({ status, at, note }, sira) => (
        <Satir
          alt={[fmtAn(at), note].filter(Boolean).join('\n')}
          baslik={servisDurumAdi(status)}
          key={`${at} ${status}`}
          son={sira === events.length - 1}
        />
      ))}
    </Grup>
  )
}
