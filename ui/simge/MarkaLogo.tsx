import { Image, type ImageSourcePropType, View } from 'react-native'
import { font } from '@/design'
import { buyukHarf } from '@/domain'
import { useTema } from '../tema/Tema'
import { Metin } from '../yazi/Metin'

// One colour on transparent ground, so that the theme can tint them.
const MARKA_LOGOLARI: Readonly<Record<string, ImageSourcePropType>> = {
  apple: require('@/assets/markalar/apple.png'),
  samsung: require('@/assets/markalar/samsung.png'),
  xiaomi: require('@/assets/markalar/xiaomi.png'),
  huawei: require('@/assets/markalar/huawei.png'),
  honor: require('@/assets/markalar/honor.png'),
  oppo: require('@/assets/markalar/oppo.png'),
  vivo: require('@/assets/markalar/vivo.png'),
  oneplus: require('@/assets/markalar/oneplus.png'),
  google: require('@/assets/markalar/google.png'),
  motorola: require('@/assets/markalar/motorola.png'),
  nokia: require('@/assets/markalar/nokia.png'),
}

type Props = {
  marka: string
  /** The maker's logo key, as the server gives it. */
  logo?: string | null
  boyut?: number
}

/** A phone maker's logo, or its initial where there is none. */
export function MarkaLogo({ marka, logo, boyut = 28 }: Props) {
  const { renk } = useTema()
  if (logo && Object.hasOwn(MARKA_LOGOLARI, logo)) {
    return (
      <Image
        accessible
        aria-label={marka}
        resizeMode="contain"
        source={MARKA_LOGOLARI[logo]}
        style={{ height: boyut, width: boyut }}
        tintColor={renk.text}
      />
    )
  }
  return (
    <View
      accessible
      aria-label={marka}
      role="img"
      style={{
        alignItems: 'center',
        backgroundColor: renk.surfaceAlt,
        borderRadius: boyut / 2,
        height: boyut,
        justifyContent: 'center',
        width: boyut,
      }}
    >
      <Metin
        allowFontScaling={false}
        style={{
          color: renk.textSecondary,
          fontSize: boyut * 0.45,
          fontWeight: font.weight.bold,
        }}
      >
        {buyukHarf([...marka][0] ?? '')}
      </Metin>
    </View>
  )
}
