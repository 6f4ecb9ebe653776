import type { PropsWithChildren, ReactNode } from 'react'
import { StyleSheet, useWindowDimensions, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { space } from '@/design'
import { ayarlariAc } from '@/platform/tarayici'
import {
  Dugme,
  KoyuZemin,
  Metin,
  Pencere,
  useBuyukYazi,
  useDuyuru,
  useOrtulu,
  YAZI_SINIRI,
} from '@/ui'
import { KameraYerine } from './KameraYerine'
import { useKameraIzni } from './useKameraIzni'

type PencereProps = PropsWithChildren<{ acik: boolean; kapat: () => void }>

/** Slides over the whole screen. What it holds begins anew each time it opens. */
export function KameraPenceresi({ children, ...pencere }: PencereProps) {
  return (
    <Pencere zemin="#000000" {...pencere}>
      <KoyuZemin>{children}</KoyuZemin>
    </Pencere>
  )
}

type Props = {
  kapat: () => void
  /** What the camera is to read, as "Ürün barkodunu". */
  okunan: string
  /** What to hold before the camera. */
  mesaj: string
  /** The camera's picture, drawn only when it is allowed. */
  children: ReactNode
  /** A choice that only makes sense with a camera. */
  secim?: ReactNode
  testID: string
}

/** A camera with what it says below, or the way to allow it. Stands in a `KameraPenceresi`. */
export function KameraSayfasi({ kapat, okunan, mesaj, children, secim, testID }: Props) {
  const { izin, iste } = useKameraIzni()
  const alt = useSafeAreaInsets().bottom
  // Beneath the app lock it reads nothing.
  const acik = !useOrtulu() && izin?.verildi
  const buyukYazi = useBuyukYazi()
  const { height } = useWindowDimensions()
  useDuyuru(mesaj)
  const ustunde = acik && !buyukYazi && height >= YETEN_BOY
  return (
    <View style={{ flex: 1, justifyContent: 'flex-end' }}>
      {acik && <View style={ustunde ? StyleSheet.absoluteFill : { flex: 1 }}>{children}</View>}
      {izin && !izin.verildi && (
        <KameraYerine
          metin={`${okunan} okumak için kamera izni gerekiyor. Görüntü kaydedilmez, telefondan çıkmaz.`}
        >
          {izin.sorulabilir ? (
            <Dugme baslik="Kameraya izin ver" onPress={iste} testID={`${testID}-izin`} />
          ) : (
            <Dugme baslik="Ayarları aç" onPress={ayarlariAc} testID={`${testID}-ayarlar`} />
          )}
        </KameraYerine>
      )}
      <View style={[PANEL, ustunde && USTUNDE, { paddingBottom: alt + space[4] }]}>
        {izin?.verildi && secim}
        <Metin
          // The frame above has to stay in sight.
          maxFontSizeMultiplier={YAZI_SINIRI.buyuk}
          style={{ textAlign: 'center' }}
          testID={`${testID}-mesaj`}
        >
          {mesaj}
        </Metin>
        <Dugme baslik="Kapat" onPress={kapat} testID={`${testID}-kapat`} tur="ikincil" />
      </View>
    </View>
  )
}

/** On a smaller screen the panel would cover the frame, as in large letters: there it stands under the picture. */
const YETEN_BOY = 640

const PANEL = { gap: space[3], padding: space[4] } as const

const USTUNDE = { backgroundColor: 'rgba(0, 0, 0, 0.6)' } as const
