import { useTema } from '../tema/Tema'
import { Text } from '../yazi/yazi'

interface Props {
  dolu?: boolean
  boyut?: number
  /** Stays as large as it is, whatever the size of the texts: it has only so much room. */
  sabit?: boolean
}

export function Yildiz({ dolu = true, boyut = 14, sabit = false }: Props) {
  const { renk } = useTema()
  return (
    <Text
      allowFontScaling={!sabit}
      style={{
        color: dolu ? renk.warning : renk.textTertiary,
        fontSize: boyut * 1.15,
        lineHeight: boyut * 1.3,
      }}
    >
      {dolu ? '★' : '☆'}
    </Text>
  )
}
