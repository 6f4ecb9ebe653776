import { fmtTry, type TlTutar } from '@/domain'
import { paraTonu, Rozet } from '@/ui'

type Props = { profitTry: TlTutar; costKnown: boolean }

/** Where no cost at all is known the server tells of a profit of 0, which nobody knows. */
export function KarRozeti({ profitTry, costKnown }: Props) {
  if (!costKnown && Number(profitTry) === 0) return <Rozet>Bilinmiyor</Rozet>
  return <Rozet ton={paraTonu(profitTry)}>{fmtTry(profitTry)}</Rozet>
}
