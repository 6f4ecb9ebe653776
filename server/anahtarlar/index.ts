import type { Aile } from '../yollar'
import { GUN, SAAT } from '../zaman'
import { anahtarYollari } from './anahtar'
import { CIHAZ_SEMASI, cihazYollari } from './cihaz'
import { DOSYA_SEMASI, dosyaYollari, sahipsizDosyalariSil } from './dosya'
import { ORNEK_SEMASI, ornekYollari } from './ornekIsletme'
import { SURUM_SEMASI } from './surum'

export { uyeninCihazlariniKaldir } from './cihaz'
export {
  dosyalariBagla,
  dosyaSil,
  kaydinDosyalariniSil,
  muhurluDosya,
  muhurluDosyaYaz,
} from './dosya'
export { anahtarlariAc, sifrelemeKur, type TelefonKaydi, telefonKur } from './kurulum'
export { type IsletmeMuhru, isletmeMuhru } from './muhur'

/** A shop's keys, the phones that hold them, and the files sealed with them. */
export const anahtarAilesi: Aile = {
  sema: [SURUM_SEMASI, CIHAZ_SEMASI, ORNEK_SEMASI, DOSYA_SEMASI].join('\n'),
  isler: [{ ad: 'files.unnamed', her: GUN, sonra: 4 * SAAT, yap: sahipsizDosyalariSil }],
  yollar(yol) {
    cihazYollari(yol)
    anahtarYollari(yol)
    ornekYollari(yol)
    dosyaYollari(yol)
  },
}
