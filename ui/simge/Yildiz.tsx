import { useTema } from '../tema/Tema'
import { Text } from '../yazi/yazi'

export function Yildiz({ dolu = true, boyut = 14 }: { dolu?: boolean; boyut?: number }) {
  const { renk } = useTema()
  return (
    <Text
      style={{
        color: dolu ? renk.warning : renk.separator,
        fontSize: boyut * 1.15,
        lineHeight: boyut * 1.3,
      }}
    >
      ★
    </Text>
  )
}
