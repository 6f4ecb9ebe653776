import { type KasaYolu, kasaYoluNotu } from '@/domain'
import { Uyari } from '@/ui'

type Props = Parameters<typeof kasaYoluNotu>[1] & { yolu: KasaYolu; testID: string }

/** Stands where money would be entered into the cash book, while that can't be done here and now. */
export function KasaNotu({ yolu, testID, ...yer }: Props) {
  const not = kasaYoluNotu(yolu, yer)
  return (
    not && (
      <Uyari simge="banknote" testID={testID} ton={yolu === 'gorunmez' ? 'neutral' : 'warning'}>
        {not}
      </Uyari>
    )
  )
}
