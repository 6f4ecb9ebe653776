import {
  createContext,
  Fragment,
  type PropsWithChildren,
  type ReactNode,
  useCallback,
  useContext,
  useId,
  useLayoutEffect,
  useState,
} from 'react'
import { ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { font, type SimgeAdi, space } from '@/design'
import { Kart, Metin, Simge, useBuyukYazi, YanYana } from '@/ui'

const IcBandiSec = createContext<(yer: string, bant: ReactNode) => void>(() => {})

/** Draws notices above the app, one below the other: those from inside it first, then its own. */
export function UstBantlar({ bant, children }: PropsWithChildren<{ bant: ReactNode }>) {
  const [icBantlar, setIcBantlar] = useState<Record<string, ReactNode>>({})
  const icBandiSec = useCallback(
    (yer: string, bant: ReactNode) => setIcBantlar((eskiler) => ({ ...eskiler, [yer]: bant })),
    [],
  )
  const gorunenler = Object.entries(icBantlar).filter(([, icBant]) => icBant)
  return (
    <IcBandiSec value={icBandiSec}>
      {children}
      {(gorunenler.length > 0 || bant) && (
        <Yer>
          {gorunenler.map(([yer, icBant]) => (
            <Fragment key={yer}>{icBant}</Fragment>
          ))}
          {bant}
        </Yer>
      )}
    </IcBandiSec>
  )
}

/** Taps beside the cards reach the screen beneath. Only large text may need to scroll. */
function Yer({ children }: PropsWithChildren) {
  const { top, bottom } = useSafeAreaInsets()
  const { height } = useWindowDimensions()
  const ust = top + space[2]
  if (!useBuyukYazi())
    return <View style={[stiller.yer, stiller.kartlar, { top: ust }]}>{children}</View>
  return (
    <ScrollView
      contentContainerStyle={stiller.kartlar}
      keyboardShouldPersistTaps="handled"
      style={[stiller.yer, { maxHeight: height - ust - bottom, top: ust }]}
    >
      {children}
    </ScrollView>
  )
}

const stiller = StyleSheet.create({
  yer: { flexGrow: 0, left: 0, position: 'absolute', right: 0 },
  // The room around the cards is for their shadows.
  kartlar: {
    gap: space[2],
    paddingBottom: space[6],
    paddingHorizontal: space[3],
    pointerEvents: 'box-none',
  },
})

/** Shows a notice as long as the caller is there. */
export function useUstBant(bant: ReactNode) {
  const sec = useContext(IcBandiSec)
  const yer = useId()
  useLayoutEffect(() => {
    sec(yer, bant)
    return () => sec(yer, null)
  }, [sec, yer, bant])
}

interface Props {
  simge: SimgeAdi
  baslik: string
  metin: string
  metinID?: string
  testID: string
}

/** A notice that floats above every screen. The screen beneath can still be used. */
export function UstBant({
  simge,
  baslik,
  metin,
  metinID,
  testID,
  children,
}: PropsWithChildren<Props>) {
  return (
    <Kart style={{ boxShadow: '0 6px 20px rgba(0, 0, 0, 0.22)' }} testID={testID}>
      <View style={{ alignItems: 'center', flexDirection: 'row', gap: space[3] }}>
        <Simge ad={simge} boyut={28} />
        <View style={{ flex: 1, gap: 2 }}>
          <Metin style={{ fontWeight: font.weight.semibold }}>{baslik}</Metin>
          <Metin sayi testID={metinID} tur="dipnot">
            {metin}
          </Metin>
        </View>
      </View>
      <YanYana>{children}</YanYana>
    </Kart>
  )
}
