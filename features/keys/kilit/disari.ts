import { dosyaPaylas, metinPaylas } from '@/platform/paylasim'
import { dosyaSec, fotoCek, fotoSec, kameraIzniIste } from '@/platform/secici'
import { girisOturumu, tarayiciAc } from '@/platform/tarayici'
import { bildir } from './kilit'

/** Runs an action that leads out of the app, so that coming back from it doesn't lock the app. */
export function disarida<Sonuc>(ac: () => Sonuc): Sonuc {
  bildir({ tur: 'disari' })
  return ac()
}

const disariya =
  <Girdi extends unknown[], Sonuc>(ac: (...girdi: Girdi) => Sonuc) =>
  (...girdi: Girdi): Sonuc =>
    disarida(() => ac(...girdi))

/** The way to every system screen outside the app. */
export const Disari = {
  /** The in-app browser; ends when it closes. */
  tarayici: disariya(tarayiciAc),
  /** A provider's sign-in page, until it leads back to the return address. */
  girisOturumu: disariya(girisOturumu),
  /** The photo library; the factor from 0 to 1 is the quality. */
  galeri: disariya(fotoSec),
  /** Asked before `kamera`: the system's question covers the app as well. */
  kameraIzni: disariya(kameraIzniIste),
  kamera: disariya(fotoCek),
  /** The document picker, for files of the given MIME types. */
  dosya: disariya(dosyaSec),
  /** The share sheet for a file; bytes go out through `paylas`. */
  dosyaPaylas: disariya(dosyaPaylas),
  /** The share sheet for a text. */
  paylas: disariya(metinPaylas),
}
