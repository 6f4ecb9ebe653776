import { CameraView } from 'expo-camera'
import { type Ref, useImperativeHandle, useLayoutEffect, useRef } from 'react'
import { StyleSheet } from 'react-native'

export type KodTuru =
  'code128' | 'code39' | 'datamatrix' | 'ean13' | 'ean8' | 'qr' | 'upc_a' | 'upc_e'

export type Fotografci = {
  /** Takes a picture without a sound, compressed by a factor from 0 to 1, and gives its address. */
  cek: (kalite: number) => Promise<string>
}

export type KameraProps = {
  kodlar: readonly KodTuru[]
  /** Hears a code as often as the camera sees it. */
  okundu: (metin: string) => void
  fener?: boolean
  hazir?: () => void
  /** The phone has no camera to offer, or another app holds it. */
  acilamadi: () => void
  fotografci?: Ref<Fotografci>
}

/** The back camera's picture, which fills what it stands in. */
export function Kamera({ kodlar, okundu, fener, hazir, acilamadi, fotografci }: KameraProps) {
  const kamera = useRef<CameraView>(null)
  useImperativeHandle(fotografci, () => ({
    async cek(kalite) {
      if (!kamera.current) throw new Error('The camera is closed')
      return (await kamera.current.takePictureAsync({ quality: kalite, shutterSound: false })).uri
    },
  }))
  // In a browser the camera goes on calling the function that it was first given.
  const sonOkundu = useRef(okundu)
  useLayoutEffect(() => {
    sonOkundu.current = okundu
  })
  return (
    <CameraView
      animateShutter={false}
      barcodeScannerSettings={{ barcodeTypes: [...kodlar] }}
      enableTorch={fener}
      facing="back"
      key={kodlar.join()}
      onBarcodeScanned={({ data }) => sonOkundu.current(upcKodu(data))}
      onCameraReady={hazir}
      onMountError={acilamadi}
      ref={kamera}
      style={StyleSheet.absoluteFill}
    />
  )
}

/** iPhones read American product codes with a leading zero, which no other reader adds. */
function upcKodu(metin: string): string {
  return /^0\d{12}$/.test(metin) ? metin.slice(1) : metin
}
