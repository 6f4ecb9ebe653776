import { useEffect, useRef, useState } from 'react'
import { AccessibilityInfo, Platform, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { radius, space } from '@/design'
import { GomuluSayfa, type SayfaElcisi } from '@/platform/gomuluSayfa'
import { Dugme, HataSatiri, Metin, Pencere, useTema, YanYana } from '@/ui'
import { IMZA_SAYFASI } from './imzaSayfasi'

type Props = {
  baslik: string
  imzalandi: (imza: string) => void
  kapat: () => void
}

/** Fills the screen, for a sheet would slide away under a stroke that goes down. */
export function ImzaPenceresi({ acik, ...props }: Props & { acik: boolean }) {
  return (
    <Pencere acik={acik} kapat={props.kapat}>
      <ImzaYuzeyi {...props} />
    </Pencere>
  )
}

function ImzaYuzeyi({ baslik, imzalandi, kapat }: Props) {
  const { renk } = useTema()
  const kenarlar = useSafeAreaInsets()
  const yuzey = useRef<SayfaElcisi>(null)
  const [bos, setBos] = useState(false)
  return (
    <View
      style={{
        backgroundColor: renk.bg,
        flex: 1,
        gap: space[3],
        paddingBottom: kenarlar.bottom + space[3],
        paddingHorizontal: space[4],
        paddingTop: kenarlar.top + space[4],
      }}
    >
      <View>
        <Metin role="heading" tur="baslik">
          {baslik}
        </Metin>
        <Metin tur="dipnot">Aşağıdaki beyaz alana parmağınızla imzalayın.</Metin>
        {Platform.OS === 'android' && <OkuyucuylaImza />}
      </View>
      <View style={[YUZEY, { borderColor: renk.separator }]}>
        <GomuluSayfa
          cevapGeldi={(cevap) => {
            if (cevap.startsWith('data:image/png;base64,')) imzalandi(cevap)
            else setBos(cevap === '')
          }}
          elci={yuzey}
          etiket="İmza alanı"
          html={IMZA_SAYFASI}
        />
      </View>
      {bos && <HataSatiri>Önce imzalayın.</HataSatiri>}
      <YanYana>
        <Dugme baslik="Temizle" onPress={() => yuzey.current?.gonder('temizle')} tur="ikincil" />
        <Dugme
          baslik="İmzayı kaydet"
          onPress={() => yuzey.current?.gonder('oku')}
          testID="imza-kaydet"
        />
      </YanYana>
      <Dugme baslik="Vazgeç" onPress={kapat} tur="sade" />
    </View>
  )
}

/** Android's screen reader keeps one finger for itself. */
function OkuyucuylaImza() {
  const [acik, setAcik] = useState(false)
  useEffect(() => {
    void AccessibilityInfo.isScreenReaderEnabled().then(setAcik)
    const dinleme = AccessibilityInfo.addEventListener('screenReaderChanged', setAcik)
    return () => dinleme.remove()
  }, [])
  if (!acik) return null
  return (
    <Metin tur="dipnot">
      Ekran okuyucu açıkken iki parmağınızla çizin ya da imza bitene kadar okuyucuyu durdurun.
    </Metin>
  )
}

const YUZEY = {
  backgroundColor: '#ffffff',
  borderCurve: 'continuous',
  borderRadius: radius.control,
  borderWidth: 1,
  flex: 1,
  overflow: 'hidden',
} as const
