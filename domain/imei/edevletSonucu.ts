import type { Registration } from '../fiyat/cihazDurumu'
import { katla } from '../temel/arama'

// What the register's words come to.

const KAYIP = /kayip|calint/
const KAPALI = /kapat|kapal|bildiri|ihbar|engel|kisit/
const KOPYA = /kopyalan|klon/
// "kaydı bulunmaktadır" says that there is a record.
const KAYITSIZ =
  /kayitli degil|kayitsiz|(?:kayit|kaydi|imei|numarasi) (?:yok|bulunma(?!kta)|bulunama)|kayit ?disi/
const INKAR =
  /(?:kayip|calinti|ihbari|bildirimi|kaydi|cihaz|(?:klon|kopya)\w{0,20}):? (?:yok(?:tur)?|hayir|bulunmuyor|bulun(?:ma|ama)(?:di|mis(?:tir)?|maktadir))$/

/**
 * Reads the verdict from what the page calls the phone's state, and from all else that it says. A warning
 * may turn out to be wrong; a clearance may not: only the state can clear a phone, and only while nothing
 * else speaks against it.
 */
export function edevletSinifla(durum: string, digerleri = ''): Registration | null {
  const yazi = cumleler(`${durum}\n${digerleri}`)
    .filter((cumle) => !inkarMi(cumle))
    .join('\n')
  if (KAYIP.test(yazi) && KAPALI.test(yazi)) return 'closed_lost_stolen'
  const uyari = KOPYA.test(yazi) ? 'other' : KAYITSIZ.test(yazi) ? 'unregistered' : null
  const kayit = kayitSekli(durum)
  if (!kayit) return uyari
  return uyari || KAYIP.test(yazi) || KAPALI.test(yazi) ? null : kayit
}

/** "Kayıp ihbarı bulunmamaktadır", but not "kayıp ihbarıyla kapatılmıştır, itiraz hakkı yoktur". */
function inkarMi(cumle: string): boolean {
  const sorun = KAYIP.test(cumle) || KOPYA.test(cumle)
  return sorun && INKAR.test(cumle) && !/kapat|kapal|engel|kisit/.test(cumle)
}

/** The words in which the register says how a phone came to be registered. */
const ANLASILAN =
  /^(?:bu|imei|\d{15}|numara(?:si|li)?|cihaz|telefon|kaynak|btk|tarafindan|yurt|(?:yurt)?disindan|bireysel|firma|kisi|ithal(?:at|atci)?|pasaport|yolcu|beraberi(?:nde)?|getirilen|ile|yolu(?:yla)?|olarak|uzerinden|kayit(?:li(?:dir)?)?|kaydi|(?:kayd)?edil(?:en|di|mis(?:tir)?)|yapil(?:an|di|mis(?:tir)?))$/

/** A single word that isn't understood may turn the meaning round: "askıda", "kara listede". */
function kayitSekli(durum: string): 'import_registered' | 'passport_registered' | null {
  const kelimeler = cumleler(durum)
    .join(' ')
    .split(/[\s:]+/)
  if (!kelimeler.every((kelime) => ANLASILAN.test(kelime))) return null
  const yazi = kelimeler.join(' ')
  if (/pasaport|yolcu beraber/.test(yazi)) return 'passport_registered'
  return /ithal/.test(yazi) && /kayit/.test(yazi) ? 'import_registered' : null
}

/** The words of each sentence, with the colon behind a field's name. */
function cumleler(metin: string): string[] {
  return metin
    .split(/[\n.;!?·]/)
    .map((cumle) => katla(cumle.replace(/[^\p{L}\p{N}:]+/gu, ' ')))
    .filter(Boolean)
}
