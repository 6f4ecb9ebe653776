import { type ComponentProps, createContext, useContext } from 'react'
import { ActivityIndicator, View } from 'react-native'
import { font, hitTarget, type RenkAdi, radius, type SimgeAdi, space } from '@/design'
import { Simge } from '../simge/Simge'
import { dugmeZemini } from '../tema/durumTonu'
import { useTema } from '../tema/Tema'
import { Metin } from '../yazi/Metin'
import { useBuyukYazi } from '../yazi/yazi'
import { dugmeYaziSiniri } from '../yazi/yaziSiniri'
import { Basilan } from './Basilan'
import { type Gonderim, useFormuKilitle } from './formKilidi'

type Tur = 'birincil' | 'ikincil' | 'sade' | 'yikici'

const TURLER: Record<Tur, { zemin?: RenkAdi; on: RenkAdi; enAz: number }> = {
  birincil: { zemin: 'accentFill', on: 'onAccent', enAz: hitTarget + 4 },
  ikincil: { zemin: 'accentSoft', on: 'accent', enAz: hitTarget + 4 },
  sade: { on: 'accent', enAz: hitTarget },
  yikici: { zemin: 'dangerSoft', on: 'danger', enAz: hitTarget + 4 },
}

type Props = {
  baslik: string
  /** What screen readers say where the label alone doesn't tell. */
  etiket?: string
  onPress: () => void
  tur?: Tur
  /**
   * What it sends the form with that it stands in. It is busy until there is an answer, and the form takes no
   * changes.
   */
  yazma?: Gonderim | readonly Gonderim[]
  /** Busy with something else, beside which the form can be filled in. */
  mesgul?: boolean
  devreDisi?: boolean
  simge?: SimgeAdi
  kucuk?: boolean
  /** Tapped fast on purpose, as plus and minus are. */
  hizli?: boolean
  /** Why the button is disabled, shown under it. */
  neden?: string
  ref?: ComponentProps<typeof Basilan>['ref']
  testID?: string
}

/** What a row or notice is about. Screen readers add it to the buttons inside, which may all say "Aç". */
export const DugmeKonusu = createContext<string | undefined>(undefined)

export function Dugme({
  baslik,
  etiket,
  onPress,
  tur = 'birincil',
  yazma = [],
  mesgul = [yazma].flat().some(({ isPending }) => isPending),
  devreDisi = false,
  simge,
  kucuk = false,
  hizli = false,
  neden,
  ref,
  testID,
}: Props) {
  const { renk } = useTema()
  const buyukYazi = useBuyukYazi()
  const konu = useContext(DugmeKonusu)
  useFormuKilitle([yazma].flat().some(({ gonderiliyor }) => gonderiliyor))
  const { zemin, on, enAz } = TURLER[tur]
  const kapali = devreDisi || mesgul
  const yaziBoyu = kucuk ? 15 : font.size.headline
  const gorunenNeden = devreDisi && !mesgul ? neden : undefined

  const dugme = (
    <Basilan
      accessibilityHint={gorunenNeden}
      aria-busy={mesgul}
      aria-disabled={kapali}
      // Where it has no name, Android says only that it's busy.
      aria-label={etiket ?? (konu ? `${baslik}, ${konu}` : mesgul ? baslik : undefined)}
      disabled={kapali}
      hitSlop={kucuk ? (tur === 'sade' ? KENARDA_PAY : 4) : undefined}
      hizli={hizli}
      onPress={() => onPress()}
      ref={ref}
      role="button"
      stil={(basili) => [
        kucuk ? KUCUK : { ...NORMAL, minHeight: enAz },
        // A long word has to fit the narrowest phone in one piece.
        buyukYazi && { paddingHorizontal: space[2] },
        kucuk && tur === 'sade' && KENARDA,
        {
          backgroundColor: zemin && dugmeZemini(zemin, renk),
          borderCurve: 'continuous',
          justifyContent: 'center',
          opacity: kapali ? 0.45 : basili ? 0.75 : 1,
        },
      ]}
      testID={testID}
    >
      <View style={SIRA}>
        {mesgul ? (
          <ActivityIndicator color={renk[on]} size="small" />
        ) : (
          simge && <Simge ad={simge} boyut={kucuk ? 15 : 17} renk={renk[on]} />
        )}
        <Metin
          maxFontSizeMultiplier={dugmeYaziSiniri(baslik, yaziBoyu, mesgul || simge !== undefined)}
          style={{
            color: renk[on],
            flexShrink: 1,
            fontSize: yaziBoyu,
            fontWeight: font.weight.semibold,
            textAlign: 'center',
          }}
        >
          {baslik}
        </Metin>
      </View>
    </Basilan>
  )
  if (!gorunenNeden) return dugme
  return (
    <View style={{ alignItems: kucuk ? 'flex-start' : undefined, gap: space[1] }}>
      {dugme}
      <Metin style={{ textAlign: 'center' }} testID={testID && `${testID}-neden`} tur="dipnot">
        {gorunenNeden}
      </Metin>
    </View>
  )
}

const NORMAL = {
  borderRadius: radius.control,
  minWidth: hitTarget,
  paddingHorizontal: space[4],
  paddingVertical: 8,
}

const KUCUK = {
  alignSelf: 'flex-start',
  borderRadius: radius.pill,
  maxWidth: '100%',
  minHeight: 36,
  minWidth: 36,
  paddingHorizontal: 14,
  paddingVertical: 6,
} as const

/**
 * Without a ground of its own the label stands on the edge of the texts around it, and takes taps beyond that. A
 * negative margin instead would make whatever holds the button too narrow for it.
 */
const KENARDA = { minWidth: 0, paddingHorizontal: 0 }
const KENARDA_PAY = { bottom: 4, left: 10, right: 10, top: 4 }

const SIRA = {
  alignItems: 'center',
  flexDirection: 'row',
  gap: space[2],
  justifyContent: 'center',
} as const
