import { useCanGoBack, useRouter } from 'expo-router'
import { useState } from 'react'
import { View } from 'react-native'
import { SafeAreaProvider, useSafeAreaInsets } from 'react-native-safe-area-context'
import { brand, font, space } from '@/design'
import { Dugme, Gizlenen, Kart, Metin, Sayfa, Secim, Simge } from '@/ui'
import { EpostaGirisi } from './EpostaGirisi'
import { SaglayiciGirisi } from './SaglayiciGirisi'
import { TelefonGirisi } from './TelefonGirisi'
import { denemeyiBirak } from './useGir'
import { type KodBekleyen, useKodEkrani } from './useYarimKod'

const YOLLAR = [
  { id: 'telefon', ad: 'Telefon', testID: 'yol-telefon' },
  { id: 'eposta', ad: 'E-posta', testID: 'yol-eposta' },
] as const

export function Giris() {
  const bekleyen = useKodEkrani()
  return (
    // On iPhones it stands in a sheet, where no status bar is.
    <SafeAreaProvider>
      <Sayfa>
        <Ust />
        {bekleyen.kod !== undefined && <GirisKarti {...bekleyen} />}
        <SaglayiciGirisi />
      </Sayfa>
    </SafeAreaProvider>
  )
}

function GirisKarti(bekleyen: KodBekleyen) {
  const telefonla = bekleyen.kod?.amac === 'giris'
  const telefonKodu = useYolunKodu(bekleyen, telefonla)
  const epostaKodu = useYolunKodu(bekleyen, !telefonla)
  const [yol, setYol] = useState(epostaKodu.kod ? 'eposta' : 'telefon')
  function yolSec(secilen: typeof yol) {
    if (secilen !== yol) denemeyiBirak()
    setYol(secilen)
  }
  return (
    <Kart>
      <Secim sorgu deger={yol} etiket="Giriş yolu" sec={yolSec} secenekler={YOLLAR} />
      {/* Who only looks at the other way keeps what was typed, and the code that is on its way. */}
      <Gizlenen gorunur={yol === 'telefon'}>
        <TelefonGirisi {...telefonKodu} />
      </Gizlenen>
      <Gizlenen gorunur={yol === 'eposta'}>
        <EpostaGirisi {...epostaKodu} />
      </Gizlenen>
    </Kart>
  )
}

/** Each way waits for a code of its own. The phone keeps the newest. */
function useYolunKodu({ kod, sakla, unut }: KodBekleyen, buYolun: boolean): KodBekleyen {
  const [beklenen, setBeklenen] = useState(buYolun ? kod : null)
  return {
    kod: beklenen,
    sakla(yeni) {
      setBeklenen(yeni)
      sakla(yeni)
    },
    unut() {
      setBeklenen(null)
      if (kod?.challengeId === beklenen?.challengeId) unut()
    },
  }
}

function Ust() {
  const router = useRouter()
  const donulur = useCanGoBack()
  // The screen has no header that would keep its content below the status bar.
  const ust = useSafeAreaInsets().top
  return (
    <View style={{ gap: space[4], paddingTop: ust }}>
      {donulur && (
        <Dugme baslik="Vazgeç" kucuk onPress={router.back} testID="giris-vazgec" tur="sade" />
      )}
      <View style={{ alignItems: 'center', gap: space[2] }}>
        <Simge ad="iphone" boyut={44} />
        <Metin role="heading" style={{ fontSize: font.size.largeTitle }} tur="buyuk">
          {brand.name}
        </Metin>
        <Metin style={{ textAlign: 'center' }} tur="ikincil">
          İkinci el alım-satım belgesi, IMEI ağı ve fiyat verisi
        </Metin>
      </View>
    </View>
  )
}
