import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { hitTarget, type SimgeAdi, space, type Ton } from '@/design'
import { DugmeKonusu } from '../dugme/Dugme'
import { Pressable } from '../dugme/Pressable'
import { Simge } from '../simge/Simge'
import { SimgeKaro } from '../simge/SimgeKaro'
import { simgeTonu } from '../simge/simgeTonu'
import { useTema } from '../tema/Tema'
import { Icerik } from '../yazi/Icerik'
import { Metin } from '../yazi/Metin'
import { useBuyukYazi } from '../yazi/yazi'
import { satirYaziSiniri } from '../yazi/yaziSiniri'

type Props = {
  baslik: string
  alt?: ReactNode
  /** A last line as wide as the row: it has the room under `sag` too. */
  dip?: string
  simge?: SimgeAdi
  ton?: Ton
  /** Stands in the icon's place, and is as wide. */
  gorsel?: ReactNode
  /** At the right: a value, a badge, a switch. In large text it moves under a title that leaves no room. */
  sag?: ReactNode
  /** A button of its own, beside what `onPress` covers: inside it screen readers couldn't reach it. */
  eylem?: ReactNode
  onPress?: () => void
  /** It can't be pressed just now, and looks so. */
  devreDisi?: boolean
  /** The last row of its group has no line under it. */
  son?: boolean
  yikici?: boolean
  /** A row of a single choice: whether it is the chosen one. */
  secili?: boolean
  /** A row that opens in place: whether it is open. */
  acilir?: boolean
  /** The title's line limit. Large text gets twice as many. */
  baslikSatiri?: number
  testID?: string
}

export function Satir({ eylem, ...satir }: Props) {
  const { renk } = useTema()
  const altta = useBuyukYazi()
  if (!eylem) return <SatirAlani {...satir} />
  return (
    <View style={!altta && { flexDirection: 'row' }}>
      <View style={!altta && { flex: 1 }}>
        <SatirAlani {...satir} son={altta || satir.son} />
      </View>
      <View
        style={[
          altta
            ? { marginLeft: satir.simge || satir.gorsel ? METIN_YERI : space[4], paddingBottom: 7 }
            : EYLEM,
          {
            borderColor: renk.separator,
            borderBottomWidth: satir.son ? 0 : StyleSheet.hairlineWidth,
          },
        ]}
      >
        <DugmeKonusu value={satir.baslik}>{eylem}</DugmeKonusu>
      </View>
    </View>
  )
}

function SatirAlani(props: Omit<Props, 'eylem'>) {
  const { onPress, devreDisi = false, secili, acilir, testID } = props
  const { renk } = useTema()
  // Without an action the parts stay apart for screen readers, so a switch in the row can be reached.
  if (!onPress) {
    return (
      <View style={SATIR} testID={testID}>
        <SatirIci {...props} />
      </View>
    )
  }
  return (
    <Pressable
      // Browsers read a button's choice only this way.
      aria-current={secili}
      aria-expanded={secili === undefined ? acilir : undefined}
      aria-selected={secili}
      disabled={devreDisi}
      onPress={() => onPress()}
      role="button"
      style={({ pressed }) => [
        SATIR,
        pressed && { backgroundColor: renk.surfaceAlt },
        devreDisi && { opacity: 0.45 },
      ]}
      testID={testID}
    >
      <SatirIci {...props} />
    </Pressable>
  )
}

function SatirIci({
  baslik,
  alt,
  dip,
  simge,
  ton,
  gorsel,
  sag,
  onPress,
  son = false,
  yikici = false,
  secili,
  acilir,
  baslikSatiri,
}: Props) {
  const { renk } = useTema()
  const buyukYazi = useBuyukYazi()
  const sagSarar = buyukYazi && Boolean(sag)
  const sagdaki = (
    <DugmeKonusu value={baslik}>
      <Icerik>{sag}</Icerik>
    </DugmeKonusu>
  )
  const ust = (
    <>
      <View style={[{ gap: 1 }, sagSarar ? SARAN_METIN : { flex: 1 }]}>
        <Metin
          maxFontSizeMultiplier={satirYaziSiniri(baslik)}
          numberOfLines={baslikSatiri && baslikSatiri * (buyukYazi ? 2 : 1)}
          style={yikici && { color: renk.danger }}
        >
          {baslik}
        </Metin>
        {alt && <Metin tur="dipnot">{alt}</Metin>}
        {sagSarar && dip && <Metin tur="dipnot">{dip}</Metin>}
      </View>
      {sag && <View style={sagSarar ? SARAN_SAG : SAG}>{sagdaki}</View>}
    </>
  )
  const gider = onPress && !yikici && secili === undefined && acilir === undefined
  return (
    <>
      {gorsel && <View style={GORSEL}>{gorsel}</View>}
      {simge && (
        <SimgeKaro ad={simge} boyut={SIMGE_BOYU} ton={yikici ? 'red' : (ton ?? simgeTonu(simge))} />
      )}
      <View
        style={[
          GOVDE,
          { borderColor: renk.separator, borderBottomWidth: son ? 0 : StyleSheet.hairlineWidth },
        ]}
      >
        {sagSarar ? (
          <View style={SARAN}>{ust}</View>
        ) : dip ? (
          <View style={{ flex: 1, gap: 1 }}>
            <View style={UST}>{ust}</View>
            <Metin tur="dipnot">{dip}</Metin>
          </View>
        ) : (
          ust
        )}
        {secili && <Simge ad="checkmark" boyut={15} />}
        {acilir !== undefined && (
          <Simge ad={acilir ? 'chevron.up' : 'chevron.down'} boyut={13} renk={renk.textTertiary} />
        )}
        {gider && <Simge ad="chevron.right" boyut={13} renk={renk.textTertiary} />}
      </View>
    </>
  )
}

const SIMGE_BOYU = 29

/** Where the texts of a row with an icon begin. */
const METIN_YERI = space[4] + SIMGE_BOYU + space[3]

const GORSEL = { alignItems: 'center', width: SIMGE_BOYU } as const

const SATIR = {
  alignItems: 'center',
  flexDirection: 'row',
  gap: space[3],
  minHeight: hitTarget,
  paddingLeft: space[4],
} as const

const GOVDE = {
  alignItems: 'center',
  alignSelf: 'stretch',
  flex: 1,
  flexDirection: 'row',
  gap: space[2],
  paddingRight: space[4],
  paddingVertical: 7,
} as const

const UST = { flexDirection: 'row', gap: space[2] } as const

const SAG = { alignItems: 'flex-end', flexShrink: 1, maxWidth: '65%' } as const

/** What doesn't fit beside the whole title goes under it. */
const SARAN = {
  alignItems: 'center',
  columnGap: space[2],
  flex: 1,
  flexDirection: 'row',
  flexWrap: 'wrap',
  rowGap: 4,
} as const

const SARAN_METIN = { flexGrow: 1, flexShrink: 1 } as const

const SARAN_SAG = { flexDirection: 'row', flexWrap: 'wrap', maxWidth: '100%' } as const

const EYLEM = { justifyContent: 'center', paddingRight: space[4] } as const
