import type { KaporaKaydi } from '@/domain'
import { Rozet } from '@/ui'

type Props = { kapora: Pick<KaporaKaydi, 'overdue'>; testID?: string }

/** Marks a phone on hand that is kept for somebody. */
export function AyrildiRozeti({ kapora, testID }: Props) {
  return (
    <Rozet simge="tag" testID={testID} ton={kapora.overdue ? 'warning' : 'accent'}>
      Ayrıldı
    </Rozet>
  )
}
