import { type PropsWithChildren, useState } from 'react'
import { Image, useWindowDimensions, View } from 'react-native'
import { radius, space } from '@/design'
import type { ModelOzellik } from '@/domain'
import { AYAR, yol } from '@/session'
import { MarkaLogo, Metin } from '@/ui'

/** The address of a photo, which is named by its content. */
const modelFotoUrl = (hash: string) => AYAR.apiUrl + yol`/public/fiyat/foto/${hash}.webp`

// Photos come on white, so they keep a white ground in the dark too.
const ZEMIN = '#ffffff'

interface KucukProps {
  sha: string | null
  marka: string
  logo: string | null
  boyut?: number
  kimlik?: string
}

/** A model's photo in lists, or its maker's mark where there is none. */
export function ModelKucukFoto({ sha, marka, logo, boyut = 44, kimlik }: KucukProps) {
  const [bozuk, setBozuk] = useState<string>()
  if (!sha || sha === bozuk) {
    return (
      <View style={{ alignItems: 'center', width: boyut }}>
        <MarkaLogo boyut={Math.round(boyut * 0.78)} logo={logo} marka={marka} />
      </View>
    )
  }
  return (
    <Image
      onError={() => setBozuk(sha)}
      resizeMode="contain"
      source={{ uri: modelFotoUrl(sha) }}
      style={{ backgroundColor: ZEMIN, borderRadius: radius.tile, height: boyut, width: boyut }}
      testID={kimlik}
    />
  )
}

type BuyukProps = PropsWithChildren<{
  foto: ModelOzellik['photo']
  /** The model's full name. */
  ad: string
  /** The photo is on its way: its place is kept, or it would push the buttons from under the finger. */
  bekleniyor?: boolean
}>

const KISA_EKRAN = 700

/** A model's photo over its title. On a short screen it stands beside that, or it would hide the prices. */
export function ModelBuyukFoto({ foto, ad, bekleniyor = false, children }: BuyukProps) {
  const yanda = useWindowDimensions().height < KISA_EKRAN
  const [bozuk, setBozuk] = useState<string>()
  const hash = foto && foto.large !== bozuk ? foto.large : null
  if (!hash && !bekleniyor) return children
  const kaynak = <Metin tur="dipnot">Fotoğraf: GSMArena</Metin>
  return (
    <View style={yanda ? YANDA : { gap: space[4] }}>
      <View style={{ gap: space[1] }}>
        <View style={[KUTU, yanda ? KUCUK : { height: 240 }]}>
          {hash && (
            <Image
              accessible
              aria-label={`${ad} fotoğrafı`}
              onError={() => setBozuk(hash)}
              resizeMode="contain"
              source={{ uri: modelFotoUrl(hash) }}
              style={{ height: '100%', width: '100%' }}
              testID="model-foto"
            />
          )}
        </View>
        {!yanda && kaynak}
      </View>
      <View style={yanda && { flex: 1, gap: space[1] }}>
        {children}
        {yanda && kaynak}
      </View>
    </View>
  )
}

const YANDA = { alignItems: 'center', flexDirection: 'row', gap: space[3] } as const
const KUTU = { backgroundColor: ZEMIN, borderRadius: 14, overflow: 'hidden' } as const
const KUCUK = { height: 96, width: 80 } as const
