import { useCanGoBack, useRouter } from 'expo-router'
import { useState } from 'react'
import { View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { brand, font, space } from '@/design'
import { Dugme, Kart, Metin, Sayfa, Secim, Simge } from '@/ui'
import { EpostaGirisi } from './EpostaGirisi'
import { SaglayiciGirisi } from './SaglayiciGirisi'
import { TelefonGirisi } from './TelefonGirisi'
import { type KodBekleyen, useKodEkrani } from './useYarimKod'

const YOLLAR = [
  { id: 'telefon', ad: 'Telefon', testID: 'yol-telefon' },
  { id: 'eposta', ad: 'E-posta', testID: 'yol-eposta' },
] as const

export function Giris() {
  const bekleyen = useKodEkrani()
  return (
    <Sayfa>
      <Ust />
      {bekleyen.kod !== undefined && <GirisKarti {...bekleyen} />}
      <SaglayiciGirisi />
    </Sayfa>
  )
}

function GirisKarti(bekleyen: KodBekleyen) {
  const { kod, unut } = bekleyen
  const [yol, setYol] = useState(kod && kod.amac !== 'giris' ? 'eposta' : 'telefon')
  function sec(yeni: typeof yol) {
    if (yeni !== yol) unut()
    setYol(yeni)
  }
  return (
    <Kart>
      <Secim deger={yol} etiket="Giriş yolu" sec={sec} secenekler={YOLLAR} />
      {yol === 'telefon' ? <TelefonGirisi {...bekleyen} /> : <EpostaGirisi {...bekleyen} />}
    </Kart>
  )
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
