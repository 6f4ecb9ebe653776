import {
  type PropsWithChildren,
  type ReactNode,
  useEffect,
  useEffectEvent,
  useRef,
  useState,
} from 'react'
import {
  BackHandler,
  KeyboardAvoidingView,
  ScrollView,
  type ScrollViewInstance,
  StyleSheet,
  useWindowDimensions,
  View,
} from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { font, hitTarget, radius, space } from '@/design'
import { Dugme, Metin, Pressable, Simge, useBuyukYazi, useTema } from '@/ui'
import { TANITIM, type TanitimTuru } from '../../tanitim'

type Props = PropsWithChildren<{
  tur: TanitimTuru
  kapat: () => void
  /** Asked on the last page. */
  soru?: ReactNode
}>

/** The intro's pages, over the whole screen. The buttons that end it are its children. */
export function TanitimKatmani({ tur, kapat, soru, children }: Props) {
  const { renk } = useTema()
  const { top, bottom } = useSafeAreaInsets()
  const { width } = useWindowDimensions()
  const yerDar = useYerDar()
  const sayfalar = TANITIM[tur]
  const [sira, setSira] = useState(0)
  const kaydirici = useRef<ScrollViewInstance>(null)
  const sonda = sira === sayfalar.length - 1
  useGeriTusu(kapat)
  // On a small screen the question scrolls with the last page, so that the buttons stay in sight.
  const soruSayfada = yerDar && sonda

  return (
    <KeyboardAvoidingView
      accessibilityViewIsModal
      aria-modal
      behavior="padding"
      style={[stiller.katman, { backgroundColor: renk.bg, paddingTop: top }]}
      testID={`tanitim-${tur}`}
    >
      <Pressable
        onPress={kapat}
        role="button"
        style={[stiller.atla, { opacity: sonda ? 0.5 : 1 }]}
        testID="tanitim-atla"
      >
        <Metin style={{ color: renk.accent, fontSize: font.size.headline }}>Atla</Metin>
      </Pressable>
      <ScrollView
        horizontal
        keyboardShouldPersistTaps="handled"
        onScroll={({ nativeEvent }) => setSira(Math.round(nativeEvent.contentOffset.x / width))}
        pagingEnabled
        ref={kaydirici}
        scrollEventThrottle={32}
        showsHorizontalScrollIndicator={false}
        style={stiller.sayfalar}
      >
        {sayfalar.map((sayfa, no) => (
          <Sayfa {...sayfa} gizli={no !== sira} key={sayfa.baslik} no={no}>
            {soruSayfada && no === sira && soru && <View style={stiller.soru}>{soru}</View>}
          </Sayfa>
        ))}
      </ScrollView>
      <Noktalar adet={sayfalar.length} sira={sira} />
      <ScrollView
        contentContainerStyle={[stiller.son, { paddingBottom: bottom + space[4] }]}
        keyboardShouldPersistTaps="handled"
        style={stiller.sonAlani}
      >
        {sonda ? (
          <>
            {!soruSayfada && soru}
            {children}
          </>
        ) : (
          <Dugme
            baslik="Devam"
            onPress={() => kaydirici.current?.scrollTo({ x: (sira + 1) * width })}
            testID="tanitim-devam"
          />
        )}
      </ScrollView>
    </KeyboardAvoidingView>
  )
}

const KISA_EKRAN = 700

/** Whether a page and its end have too little room one above the other. */
function useYerDar(): boolean {
  const { height } = useWindowDimensions()
  return useBuyukYazi() || height < KISA_EKRAN
}

/** The phone's back key closes the intro and goes no further. */
function useGeriTusu(kapat: () => void) {
  const kapatan = useEffectEvent(kapat)
  useEffect(() => {
    const abonelik = BackHandler.addEventListener('hardwareBackPress', () => {
      kapatan()
      return true
    })
    return () => abonelik.remove()
  }, [])
}

interface SayfaProps {
  simge: (typeof TANITIM)['misafir'][number]['simge']
  baslik: string
  metin: string
  no: number
  gizli: boolean
}

function Sayfa({ simge, baslik, metin, no, gizli, children }: PropsWithChildren<SayfaProps>) {
  const { renk } = useTema()
  const boy = useYerDar() ? 56 : 120
  const { width } = useWindowDimensions()
  return (
    <ScrollView
      aria-hidden={gizli}
      contentContainerStyle={stiller.sayfa}
      importantForAccessibility={gizli ? 'no-hide-descendants' : 'auto'}
      keyboardShouldPersistTaps="handled"
      style={{ width }}
      testID={`tanitim-sayfa-${no}`}
    >
      <View style={[stiller.daire, { backgroundColor: renk.accentSoft, height: boy, width: boy }]}>
        <Simge ad={simge} boyut={boy / 2} />
      </View>
      <Metin role="heading" style={[stiller.ortali, { fontSize: font.size.title1 }]} tur="buyuk">
        {baslik}
      </Metin>
      <Metin style={[stiller.ortali, stiller.metin]} tur="ikincil">
        {metin}
      </Metin>
      {children}
    </ScrollView>
  )
}

function Noktalar({ adet, sira }: { adet: number; sira: number }) {
  const { renk } = useTema()
  return (
    <View accessible aria-label={`Sayfa ${sira + 1} / ${adet}`} style={stiller.noktalar}>
      {Array.from({ length: adet }, (_, no) => (
        <View
          // biome-ignore lint/suspicious/noArrayIndexKey: a dot is its place.
          key={no}
          style={{
            backgroundColor: no === sira ? renk.accent : renk.separator,
            borderRadius: radius.pill,
            height: 8,
            width: no === sira ? 20 : 8,
          }}
        />
      ))}
    </View>
  )
}

const stiller = StyleSheet.create({
  katman: StyleSheet.absoluteFill,
  atla: {
    alignItems: 'center',
    alignSelf: 'flex-end',
    justifyContent: 'center',
    marginRight: space[2],
    minHeight: hitTarget,
    minWidth: hitTarget,
    paddingHorizontal: space[2],
  },
  sayfalar: { flexBasis: '35%', flexGrow: 1, flexShrink: 0 },
  sayfa: {
    alignItems: 'center',
    flexGrow: 1,
    gap: space[4],
    justifyContent: 'center',
    paddingHorizontal: space[8],
    paddingVertical: space[4],
  },
  daire: {
    alignItems: 'center',
    borderRadius: radius.pill,
    justifyContent: 'center',
    marginBottom: space[2],
  },
  ortali: { textAlign: 'center' },
  metin: { fontSize: font.size.bodyMobile, lineHeight: 24 },
  noktalar: { alignSelf: 'center', flexDirection: 'row', gap: space[2], paddingVertical: space[3] },
  soru: { alignSelf: 'stretch', marginHorizontal: -space[3] },
  // A small phone has too little room for the end of the last page, so it scrolls.
  sonAlani: { flexGrow: 0 },
  son: { gap: space[3], paddingHorizontal: space[5] },
})
