import { StyleSheet, View } from 'react-native'
import { font, space } from '@/design'
import { hafizaEtiketi } from '@/domain'
import { Metin, useTema } from '@/ui'
import { type Duzen, type KiyasSutunu, type Sutunlar, YAN_YANA } from './duzen'

type Props = Sutunlar &
  Duzen & {
    ad: string
    /** One for each phone, as in `iyi`. */
    degerler: readonly string[]
    /** Whose value is better. */
    iyi?: readonly boolean[]
    testID: string
  }

/** What the phones have to say on one subject. */
export function TabloSatiri(props: Props) {
  const { telefonlar, sonSutun, altAlta, yazi, ad, degerler, iyi = [], testID } = props
  const { renk } = useTema()
  const okunan = degerler.map((deger, sira) => (iyi[sira] ? `${deger} (daha iyi)` : deger))
  const hucreler = degerler.map((deger, sira) => (
    <Metin
      key={telefonlar[sira]?.catalogId}
      sayi
      style={[
        { color: renk.text, flex: altAlta ? undefined : 1, fontSize: yazi },
        iyi[sira] && { color: renk.success, fontWeight: font.weight.semibold },
      ]}
      testID={iyi[sira] ? `${testID}-iyi-${sira}` : undefined}
      tur="ikincil"
    >
      {deger}
    </Metin>
  ))
  return (
    <View
      accessible
      aria-label={`${ad}: ${okunan.join(', ')}`}
      role="group"
      style={[SATIR, { borderColor: renk.separator }]}
      testID={testID}
    >
      {altAlta ? (
        <View style={{ gap: space[2] }}>
          <Metin style={{ color: renk.text, fontWeight: font.weight.semibold }} tur="dipnot">
            {ad}
          </Metin>
          {new Set(degerler).size === 1
            ? hucreler[0]
            : telefonlar.map((telefon, sira) => (
                <View key={telefon.catalogId}>
                  <Metin tur="dipnot">{kisaAd(telefon, telefonlar)}</Metin>
                  {hucreler[sira]}
                </View>
              ))}
        </View>
      ) : (
        <>
          <Metin tur="dipnot">{ad}</Metin>
          <View style={YAN_YANA}>
            {hucreler}
            {sonSutun && (
              <View style={{ flex: 1 }} testID={`${testID}-iskelet`}>
                <View style={[ISKELET, { backgroundColor: renk.separator }]} />
              </View>
            )}
          </View>
        </>
      )}
    </View>
  )
}

/** The model, with its storage where that tells two of them apart. */
function kisaAd({ ad, storageGb }: KiyasSutunu, telefonlar: readonly KiyasSutunu[]): string {
  const tek = telefonlar.filter((telefon) => telefon.ad === ad).length === 1
  return tek ? ad : `${ad} · ${hafizaEtiketi(storageGb)}`
}

const SATIR = {
  borderTopWidth: StyleSheet.hairlineWidth,
  gap: 2,
  paddingVertical: space[2],
} as const

const ISKELET = { borderRadius: 2, height: 4, marginTop: 7, width: 16 } as const
