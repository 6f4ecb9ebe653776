import { memo, type PropsWithChildren } from 'react'
import { type PressableProps, StyleSheet, useWindowDimensions, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { font, hitTarget, type SimgeAdi, space } from '@/design'
import { Basilan, Metin, Pressable, Simge, useBuyukYazi, useTema, YAZI_SINIRI } from '@/ui'

/** The tab bar along the bottom edge. */
export function Cubuk({ children }: PropsWithChildren) {
  const { renk } = useTema()
  const { bottom, left, right } = useSafeAreaInsets()
  return (
    <View
      role="tablist"
      style={{
        alignItems: 'flex-end',
        backgroundColor: renk.surface,
        borderTopColor: renk.separator,
        borderTopWidth: StyleSheet.hairlineWidth,
        flexDirection: 'row',
        justifyContent: 'space-evenly',
        paddingBottom: Math.max(bottom, space[2]),
        paddingLeft: left,
        paddingRight: right,
      }}
    >
      {children}
    </View>
  )
}

interface DugmeProps {
  ad: string
  simge: SimgeAdi
  secili: boolean
  onPress: PressableProps['onPress']
  testID: string
}

/** Drawn anew only when it changes: the bar hears of every step through the app. */
export const YanDugme = memo(function YanDugme({ ad, simge, secili, onPress, testID }: DugmeProps) {
  const { renk } = useTema()
  return (
    <Basilan
      accessibilityLabel={ad}
      aria-selected={secili}
      onPress={onPress}
      role="tab"
      stil={() => stiller.yan}
      testID={testID}
    >
      <Simge ad={simge} boyut={24} renk={secili ? renk.accent : renk.textSecondary} />
      <DugmeAdi secili={secili}>{ad}</DugmeAdi>
    </Basilan>
  )
})

export const ORTA_BOY = 60

/** The button that the bar is built around. */
export function OrtaDugme({ ad, simge, secili, onPress, testID }: DugmeProps) {
  const { renk } = useTema()
  return (
    <Pressable
      accessibilityLabel={ad}
      aria-selected={secili}
      onPress={onPress}
      role="tab"
      style={stiller.orta}
      testID={testID}
    >
      {({ pressed }) => (
        <>
          <Daire basili={pressed} boy={ORTA_BOY}>
            <Simge ad={simge} boyut={30} renk={renk.onAccent} />
          </Daire>
          <DugmeAdi secili={secili}>{ad}</DugmeAdi>
        </>
      )}
    </Pressable>
  )
}

/** The filled circle of a centre button. Half of it rises above the bar. */
export function Daire({
  boy,
  basili,
  children,
}: PropsWithChildren<{ boy: number; basili: boolean }>) {
  const { renk, koyu } = useTema()
  return (
    <View
      style={{
        alignItems: 'center',
        backgroundColor: renk.accentFill,
        borderColor: renk.surface,
        borderRadius: boy / 2,
        borderWidth: 4,
        boxShadow: koyu ? undefined : '0 4px 10px rgba(0, 0, 0, 0.18)',
        height: boy,
        justifyContent: 'center',
        marginTop: -boy / 2,
        opacity: basili ? 0.85 : 1,
        transform: [{ scale: basili ? 0.96 : 1 }],
        width: boy,
      }}
    >
      {children}
    </View>
  )
}

function DugmeAdi({ secili, children }: { secili: boolean; children: string }) {
  const { renk } = useTema()
  const buyuk = useBuyukYazi()
  const { fontScale } = useWindowDimensions()
  return (
    <Metin
      // On a narrow phone the longest name has no room to grow.
      adjustsFontSizeToFit={buyuk || fontScale > 1}
      maxFontSizeMultiplier={YAZI_SINIRI.sekme}
      numberOfLines={1}
      style={{
        color: secili ? renk.accent : renk.textSecondary,
        fontSize: 11,
        fontWeight: font.weight.medium,
      }}
    >
      {children}
    </Metin>
  )
}

const stiller = StyleSheet.create({
  // The names stand on one line, whatever is above them.
  yan: {
    alignItems: 'center',
    flex: 1,
    gap: 2,
    justifyContent: 'flex-end',
    minHeight: hitTarget + 4,
  },
  orta: { alignItems: 'center', flex: 1, gap: 2 },
})
