import { useRouter } from 'expo-router'
import { useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { font, hitTarget, radius, space } from '@/design'
import { KAYNAK_ADI, type Kaynak, SORU_KAYNAKLARI } from '@/domain'
import { useOturum } from '@/session'
import { Alan, Dugme, Metin, Pressable, useTema } from '@/ui'
import { varnocuHedefi } from '../../tanitim'
import { kaynakAtlandi, kaynakBildir, kaynakSoruldu } from '../kaynakOlcumu'
import { TanitimKatmani } from './TanitimKatmani'

/** The guest intro, which ends with where the user heard of the app, and whether they have a shop. */
export function MisafirTanitimi({
  isletmeModu,
  kapat,
}: {
  isletmeModu: boolean
  kapat: () => void
}) {
  const { api, durum, sonrakiYolSec } = useOturum()
  const router = useRouter()
  const [sorulur, setSorulur] = useState(false)
  const [kaynak, setKaynak] = useState<Kaynak | null>(null)
  const [kod, setKod] = useState('')
  const kodlu = kaynak === 'varnocu' || kaynak === 'fis'

  useEffect(() => {
    kaynakSoruldu().then((soruldu) => setSorulur(!soruldu))
  }, [])

  function bitir() {
    if (sorulur) {
      if (kaynak) kaynakBildir(api, kaynak, kodlu ? kod : null, 'soru')
      else kaynakAtlandi()
    }
    kapat()
  }

  function dukkanimVar() {
    bitir()
    const hedef = varnocuHedefi({ oturumAcik: durum === 'acik', isletmeModu })
    if (!hedef) return
    if (hedef.sonra) sonrakiYolSec(hedef.sonra)
    router.push(hedef.yol)
  }

  return (
    <TanitimKatmani
      kapat={kapat}
      soru={
        sorulur && (
          <View style={{ gap: space[2] }} testID="kaynak-sorusu">
            <Metin tur="dipnot">Bizi nereden duydunuz? (isteğe bağlı)</Metin>
            <View aria-label="Bizi nereden duydunuz?" role="radiogroup" style={stiller.secenekler}>
              {SORU_KAYNAKLARI.map((secenek) => (
                <Secenek
                  ad={KAYNAK_ADI[secenek]}
                  key={secenek}
                  onPress={() => setKaynak(secenek === kaynak ? null : secenek)}
                  secili={secenek === kaynak}
                  testID={`kaynak-${secenek}`}
                />
              ))}
            </View>
            {kodlu && (
              <Alan
                autoCapitalize="characters"
                autoCorrect={false}
                etiket="Davet kodu (varsa)"
                onChangeText={(yazilan) => setKod(yazilan.toUpperCase().slice(0, 8))}
                placeholder="ör. ABC234"
                testID="kaynak-kod"
                value={kod}
              />
            )}
          </View>
        )
      }
      tur="misafir"
    >
      <Dugme
        baslik="Evet, dükkânım var"
        onPress={dukkanimVar}
        simge="storefront"
        testID="tanitim-evet"
      />
      <Dugme baslik="Hayır, müşteriyim" onPress={bitir} testID="tanitim-basla" tur="ikincil" />
    </TanitimKatmani>
  )
}

interface SecenekProps {
  ad: string
  secili: boolean
  onPress: () => void
  testID: string
}

function Secenek({ ad, secili, onPress, testID }: SecenekProps) {
  const { renk } = useTema()
  return (
    <Pressable
      aria-checked={secili}
      onPress={onPress}
      role="radio"
      style={[
        stiller.secenek,
        {
          backgroundColor: secili ? renk.accentSoft : undefined,
          borderColor: secili ? renk.accent : renk.separator,
        },
      ]}
      testID={testID}
    >
      <Metin
        style={{
          color: secili ? renk.accent : renk.text,
          fontSize: 15,
          fontWeight: secili ? font.weight.semibold : font.weight.regular,
        }}
      >
        {ad}
      </Metin>
    </Pressable>
  )
}

const stiller = StyleSheet.create({
  secenekler: { flexDirection: 'row', flexWrap: 'wrap', gap: space[2] },
  secenek: {
    borderRadius: radius.pill,
    borderWidth: 1,
    justifyContent: 'center',
    minHeight: hitTarget,
    paddingHorizontal: 14,
  },
})
