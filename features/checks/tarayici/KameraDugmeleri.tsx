import { View } from 'react-native'
import { font, hitTarget, space } from '@/design'
import { Metin, Pressable, Simge } from '@/ui'

interface KameraDugmesi {
  acik: boolean
  degistir: () => void
}

type Props = {
  /** The distance from the top. */
  ust: number
  fener?: KameraDugmesi
  yakin?: KameraDugmesi
}

/** Torch and zoom, at the top right of a camera's picture. */
export function KameraDugmeleri({ ust, fener, yakin }: Props) {
  return (
    <View style={[SUTUN, { top: ust }]}>
      {fener && (
        <Yuvarlak {...fener} ad="Fener" testID="kamera-fener">
          <Simge
            ad={fener.acik ? 'flashlight.on.fill' : 'flashlight.off.fill'}
            boyut={20}
            renk={fener.acik ? SIYAH : BEYAZ}
          />
        </Yuvarlak>
      )}
      {yakin && (
        <Yuvarlak {...yakin} ad="Yakınlaştır" testID="kamera-yakin">
          <Metin
            allowFontScaling={false}
            sayi
            style={{
              color: yakin.acik ? SIYAH : BEYAZ,
              fontSize: 15,
              fontWeight: font.weight.semibold,
            }}
          >
            {yakin.acik ? '2×' : '1×'}
          </Metin>
        </Yuvarlak>
      )}
    </View>
  )
}

type YuvarlakProps = KameraDugmesi & { ad: string; testID: string; children: React.ReactNode }

function Yuvarlak({ acik, degistir, ad, testID, children }: YuvarlakProps) {
  return (
    <Pressable
      aria-checked={acik}
      aria-label={ad}
      onPress={degistir}
      role="switch"
      style={[DAIRE, acik && { backgroundColor: BEYAZ }]}
      testID={testID}
    >
      {children}
    </Pressable>
  )
}

const BEYAZ = '#ffffff'
const SIYAH = '#000000'

const SUTUN = { gap: space[3], position: 'absolute', right: space[4] } as const

const DAIRE = {
  alignItems: 'center',
  backgroundColor: 'rgba(0, 0, 0, 0.5)',
  borderColor: 'rgba(255, 255, 255, 0.4)',
  borderRadius: hitTarget / 2,
  borderWidth: 1,
  height: hitTarget,
  justifyContent: 'center',
  width: hitTarget,
} as const
