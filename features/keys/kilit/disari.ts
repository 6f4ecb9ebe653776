import { dosyaPaylas, metinPaylas } from '@/platform/paylasim'
import { cekimIzniIste, dosyaSec, fotoCek, fotoSec, kameraIzniIste } from '@/platform/secici'
import { girisOturumu, tarayiciAc } from '@/platform/tarayici'

/** The ways to system screens outside the app. Coming back from them doesn't lock it. */
export const Disari = {
  /** The in-app browser; ends when it closes. */
  tarayici: tarayiciAc,
  /** A provider's sign-in page, until it leads back to the return address. */
  girisOturumu,
  /** The photo library. */
  galeri: fotoSec,
  /** For the app's own camera. */
  kameraIzni: kameraIzniIste,
  /** Asked before `kamera`: the system's question covers the app as well. */
  cekimIzni: cekimIzniIste,
  kamera: fotoCek,
  /** The document picker, for files of the given MIME types. */
  dosya: dosyaSec,
  /** The share sheet for a file; bytes go out through `paylas`. */
  dosyaPaylas,
  /** The share sheet for a text. */
  paylas: metinPaylas,
}
