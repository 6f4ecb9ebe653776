import type { PropsWithChildren } from 'react'
import { View } from 'react-native'
import { radius, space } from '@/design'
import { Basilan, Metin, SecimDugmesi, useBuyukYazi, useTema } from '@/ui'

/** Tiles, four to a line. */
export function KutucukIzgara({ children }: PropsWithChildren) {
  return (
    <View style={{ flexDirection: 'row', flexWrap: 'wrap', margin: -ARALIK / 2 }}>{children}</View>
  )
}

const ARALIK = 8

type KutucukProps = PropsWithChildren<{ ad: string; onPress: () => void; testID: string }>

export function Kutucuk({ ad, onPress, testID, children }: KutucukProps) {
  const { renk } = useTema()
  const buyukYazi = useBuyukYazi()
  return (
    <View style={{ padding: ARALIK / 2, width: buyukYazi ? '50%' : '25%' }}>
      <Basilan
        aria-label={ad}
        onPress={() => onPress()}
        role="button"
        stil={(basili) => [KUTU, { backgroundColor: basili ? renk.surfaceAlt : renk.surface }]}
        testID={testID}
      >
        {children}
        <Metin adjustsFontSizeToFit minimumFontScale={0.6} numberOfLines={1} tur="dipnot">
          {ad}
        </Metin>
      </Basilan>
    </View>
  )
}

const KUTU = {
  alignItems: 'center',
  borderCurve: 'continuous',
  borderRadius: radius.card,
  gap: 6,
  justifyContent: 'center',
  minHeight: 80,
  paddingHorizontal: 4,
  paddingVertical: space[2],
} as const

type CiplerProps<Id extends string> = {
  /** What is being chosen, for screen readers. */
  etiket: string
  secenekler: readonly { id: Id; ad: string }[]
  secili: Id | null
  sec: (id: Id) => void
  onEk: string
}

/** A few short choices in one place, as many to a line as fit. */
export function Cipler<Id extends string>({
  etiket,
  secenekler,
  secili,
  sec,
  onEk,
}: CiplerProps<Id>) {
  return (
    <View aria-label={etiket} role="group" style={CIPLER}>
      {secenekler.map(({ id, ad }) => (
        <SecimDugmesi
          ad={ad}
          key={id}
          onPress={() => sec(id)}
          secili={id === secili}
          testID={`${onEk}-${ad}`}
        />
      ))}
    </View>
  )
}

const CIPLER = { flexDirection: 'row', flexWrap: 'wrap', gap: space[2] } as const
