import { View } from 'react-native'
import { font, hitTarget, type RenkAdi, radius, space } from '@/design'
import { type AcikServisDurumu, type PanoKutusu, SERVIS_PANO_ADI, servisPanosu } from '@/domain'
import { Basilan, buyukYaziMi, dugmeZemini, Metin, useTema, useYaziOlcegi, YAZI_SINIRI } from '@/ui'
import type { AcilanServis } from '../sorgular'

type Props = {
  acikKayitlar: readonly AcilanServis[]
  secili: AcikServisDurumu | null
  sec: (durum: AcikServisDurumu) => void
}

/** How many open repairs stand in each status. In large text each status has a line of its own. */
export function Pano({ acikKayitlar, secili, sec }: Props) {
  const altAlta = buyukYaziMi(useYaziOlcegi())
  const kutular = servisPanosu(acikKayitlar.map(({ status }) => status))
  const ilkSira = Math.ceil(kutular.length / 2)
  const siralar = [kutular.slice(0, ilkSira), kutular.slice(ilkSira)]
  const paylar = kutular
    .slice(0, ilkSira)
    .map((_, sutun) => Math.max(...siralar.map((sira) => yerPayi(sira[sutun]))))
  return (
    <View aria-label="Durumlar" role="group" style={{ gap: space[2] }} testID="servis-pano">
      {siralar.map((sira) => (
        <View
          key={sira[0]?.durum}
          style={{ flexDirection: altAlta ? 'column' : 'row', gap: space[2] }}
        >
          {sira.map((kutu, sutun) => (
            <Kutu
              {...kutu}
              key={kutu.durum}
              onPress={() => sec(kutu.durum)}
              pay={altAlta ? null : paylar[sutun]}
              secili={kutu.durum === secili}
            />
          ))}
          {!altAlta &&
            paylar
              .slice(sira.length)
              .map((pay) => <View key={pay} style={[KENAR, { flex: pay }]} />)}
        </View>
      ))}
    </View>
  )
}

type KutuProps = PanoKutusu & {
  secili: boolean
  /** Its share of the line; null where it has one of its own. */
  pay: number | null | undefined
  onPress: () => void
}

function Kutu({ durum, sayi, secili, pay, onPress }: KutuProps) {
  const { renk } = useTema()
  const on: RenkAdi = secili ? 'accent' : durum === 'hazir' && sayi ? 'success' : 'text'
  return (
    <Basilan
      // Browsers read a button's choice only this way.
      aria-current={secili}
      aria-selected={secili}
      onPress={onPress}
      role="button"
      stil={(basili) => [
        KUTU,
        pay ? { flex: pay } : SATIR,
        {
          backgroundColor: secili
            ? dugmeZemini('accentSoft', renk)
            : renk[basili ? 'surfaceAlt' : 'surface'],
        },
      ]}
      testID={`servis-pano-kutu-${durum}`}
    >
      <Metin sayi style={{ color: renk[on] }} testID={`servis-pano-${durum}`} tur="buyuk">
        {sayi}
      </Metin>
      <Metin
        // Beside others there is no room for longer words.
        maxFontSizeMultiplier={pay ? YANDA_SINIR : YAZI_SINIRI.govde}
        style={{ flexShrink: 1, fontSize: font.size.caption }}
        tur="dipnot"
      >
        {SERVIS_PANO_ADI[durum]}
      </Metin>
    </Basilan>
  )
}

/** Columns share the width by what their labels need, so that no word is broken. */
const yerPayi = (kutu: PanoKutusu | undefined) =>
  kutu ? KENAR_PAYI + Math.max(...SERVIS_PANO_ADI[kutu.durum].split(' ').map((s) => s.length)) : 0
const KENAR_PAYI = 4
const YANDA_SINIR = 1.1

/** An empty place is only as wide as a tile with the same padding. */
const KENAR = { paddingHorizontal: space[2] } as const

const KUTU = {
  ...KENAR,
  borderCurve: 'continuous',
  borderRadius: radius.control,
  minHeight: hitTarget,
  paddingVertical: space[2],
} as const

const SATIR = { alignItems: 'center', flexDirection: 'row', gap: space[3] } as const
