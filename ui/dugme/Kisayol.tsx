import { createContext, type PropsWithChildren, type ReactNode, useContext, useMemo } from 'react'
import { View } from 'react-native'
import { font, radius, type SimgeAdi, space, type Ton } from '@/design'
import { SimgeKaro } from '../simge/SimgeKaro'
import { useTema } from '../tema/Tema'
import { Metin } from '../yazi/Metin'
import { useYaziYeri } from '../yazi/useYaziYeri'
import { useBuyukYazi, useYaziOlcegi } from '../yazi/yazi'
import { kelimeEni } from '../yazi/yaziSiniri'
import { yazisi } from '../yazi/yazisi'
import { Basilan } from './Basilan'

/** How wide half a line is, and how far the phone enlarges text in it. */
const YarimSatir = createContext({ en: 0, olcek: 1 })

/** The grid that `Kisayol` tiles stand in, two to a line. One whose words don't fit there has a whole line. */
export function KisayolIzgara({ children }: PropsWithChildren) {
  const { yer, buyuk, onLayout } = useYaziYeri()
  const olcek = useYaziOlcegi()
  const en = buyuk ? 0 : (yer * olcek - ARALIK) / 2
  return (
    <View onLayout={onLayout} style={{ flexDirection: 'row', flexWrap: 'wrap', gap: ARALIK }}>
      <YarimSatir value={useMemo(() => ({ en, olcek }), [en, olcek])}>{children}</YarimSatir>
    </View>
  )
}

const ARALIK = 10
const BASLIK_BOYU = 15

type Props = {
  simge: SimgeAdi
  ton?: Ton
  baslik: string
  alt?: string
  onPress: () => void
  /** A badge, for instance. */
  sag?: ReactNode
  /** The compact form, which keeps `alt` for screen readers only. */
  sik?: boolean
  testID?: string
}

export function Kisayol({ simge, ton, baslik, alt, onPress, sag, sik = false, testID }: Props) {
  const { renk } = useTema()
  const buyukYazi = useBuyukYazi()
  const { en, olcek } = useContext(YarimSatir)
  const gereken = kelimeEni(baslik, BASLIK_BOYU) * olcek + (sik ? SIK_PAYI : 2 * space[3])
  const tekBasina = gereken > en
  const ad = (
    <Metin
      numberOfLines={buyukYazi ? undefined : 2}
      style={{ fontSize: BASLIK_BOYU, fontWeight: font.weight.semibold }}
    >
      {baslik}
    </Metin>
  )
  return (
    <Basilan
      aria-label={[baslik, yazisi(sag), alt].filter(Boolean).join(', ')}
      onPress={() => onPress()}
      role="button"
      stil={(basili) => [
        sik ? SIK : TAM,
        {
          backgroundColor: basili ? renk.surfaceAlt : renk.surface,
          borderCurve: 'continuous',
          borderRadius: radius.card,
          flexBasis: tekBasina ? '100%' : '46%',
          flexGrow: 1,
        },
      ]}
      testID={testID}
    >
      {sik ? (
        <>
          <SimgeKaro ad={simge} boyut={SIK_SIMGE} ton={ton} />
          <View style={{ alignItems: 'flex-start', flex: 1, gap: 4 }}>
            {ad}
            {sag}
          </View>
        </>
      ) : (
        <>
          <View style={UST}>
            <SimgeKaro ad={simge} boyut={34} ton={ton} />
            {sag}
          </View>
          <View style={{ gap: 1 }}>
            {ad}
            {alt && (
              <Metin numberOfLines={buyukYazi ? undefined : 2} tur="dipnot">
                {alt}
              </Metin>
            )}
          </View>
        </>
      )}
    </Basilan>
  )
}

const TAM = { gap: space[2], minHeight: 84, padding: space[3] }

const SIK_SIMGE = 30
const SIK_PAYI = SIK_SIMGE + space[2] + 2 * space[3]

const SIK = {
  alignItems: 'center',
  flexDirection: 'row',
  gap: space[2],
  minHeight: 56,
  paddingHorizontal: space[3],
  paddingVertical: space[2],
} as const

const UST = {
  alignItems: 'flex-start',
  flexDirection: 'row',
  justifyContent: 'space-between',
} as const
