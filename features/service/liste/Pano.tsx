import { View } from 'react-native'
import { font, hitTarget, type RenkAdi, radius, space } from '@/design'
import { type AcikServisDurumu, type PanoKutusu, SERVIS_PANO_ADI, servisPanosu } from '@/domain'
import { Basilan, dugmeZemini, Metin, useBuyukYazi, useTema } from '@/ui'
import type { AcilanServis } from '../sorgular'

type Props = {
  acikKayitlar: readonly AcilanServis[]
  secili: AcikServisDurumu | null
  sec: (durum: AcikServisDurumu) => void
}

/** How many open repairs stand in each status. In large text each status has a line of its own. */
export function Pano({ acikKayitlar, secili, sec }: Props) {
  const altAlta = useBuyukYazi()
  const kutular = servisPanosu(acikKayitlar.map(({ status }) => status))
  const ilkSira = Math.ceil(kutular.length / 2)
  const siralar = [kutular.slice(0, ilkSira), kutular.slice(ilkSira)]
  return (
    <View aria-label="Durumlar" role="group" style={{ gap: space[2] }} testID="servis-pano">
      {siralar.map((sira) => (
        <View
          key={sira[0]?.durum}
          style={{ flexDirection: altAlta ? 'column' : 'row', gap: space[2] }}
        >
          {sira.map((kutu) => (
            <Kutu
              {...kutu}
              altAlta={altAlta}
              key={kutu.durum}
              onPress={() => sec(kutu.durum)}
              secili={kutu.durum === secili}
            />
          ))}
        </View>
      ))}
    </View>
  )
}

type KutuProps = PanoKutusu & { secili: boolean; altAlta: boolean; onPress: () => void }

function Kutu({ durum, sayi, secili, altAlta, onPress }: KutuProps) {
  const { renk } = useTema()
  const ad = SERVIS_PANO_ADI[durum]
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
        altAlta ? SATIR : { flex: enUzunKelime(ad) + KENAR_PAYI },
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
      <Metin style={{ flexShrink: 1, fontSize: font.size.caption }} tur="dipnot">
        {ad}
      </Metin>
    </Basilan>
  )
}

/** Tiles share a line by what their labels need, so that no word is broken. */
const enUzunKelime = (ad: string) => Math.max(...ad.split(' ').map(({ length }) => length))
const KENAR_PAYI = 4

const KUTU = {
  borderCurve: 'continuous',
  borderRadius: radius.control,
  minHeight: hitTarget,
  paddingHorizontal: space[2],
  paddingVertical: space[2],
} as const

const SATIR = { alignItems: 'center', flexDirection: 'row', gap: space[3] } as const
