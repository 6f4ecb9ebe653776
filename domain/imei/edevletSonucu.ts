import type { Registration } from '../fiyat/cihazDurumu'
import { katla } from '../temel/arama'

// What the register's words come to. A warning may turn out to be wrong; a clearance may not.

const KAYIP = /kayip|calint/
const KAPALI = /kapat|kapal|bildiri|ihbar|engel|kisit/
const KOPYA = /kopyalan|klon/
// "kaydı bulunmaktadır" says that there is a record.
const KAYITSIZ =
  /kayitli degil|kayitsiz|(?:kayit|kaydi|imei|numarasi) (?:yok|bulunma(?!kta)|bulunama)|kayit ?disi/

/**
 * The verdict of what the page calls the phone's state, and of all that it says of the phone. Only the state
 * can clear a phone, and only while every other word is understood.
 */
export function edevletSinifla(durum: string, sozler: readonly string[] = []): Registration | null {
  const suclama = suclamaBul([durum, ...sozler])
  if (suclama === 'closed_lost_stolen') return suclama
  const kayit = kayitSekli(cumleler(durum).join(' '))
  if (!kayit) return suclama
  return sozler.every((soz) => zararsizMi(soz, kayit)) ? kayit : null
}

function suclamaBul(sozler: readonly string[]): Registration | null {
  const soylenen = (metinler: readonly string[]) =>
    metinler
      .flatMap(cumleler)
      .filter((cumle) => !inkarMi(cumle) && !aciklamaMi(cumle))
      .join('\n')
  const yazi = soylenen(sozler)
  if (KAYIP.test(yazi) && KAPALI.test(yazi)) return 'closed_lost_stolen'
  if (KOPYA.test(yazi)) return 'other'
  const cevaplar = sozler.filter((soz) => !SORGU_OLMADI.test(katla(soz)))
  return KAYITSIZ.test(soylenen(cevaplar)) ? 'unregistered' : null
}

// --- Sentences that accuse nobody

/** "Kayıt bulunamadı, yeniden deneyin" speaks of the question, not of the phone. */
const SORGU_OLMADI =
  /(?:yeniden|tekrar) (?:dene|sorgula)|daha sonra|teknik|hata (?:olus|alin)|kontrol ed(?:in|ip|erek)/

const SORUN = /kayip|calinti|kacak|klon|kopya|kara liste|engel|kisit|kapat|kapali/
const INKAR =
  /^(?:(?:bu|imei|numarasi(?:nin)?|cihaz(?:in)?|telefon(?:un)?|icin|ait|hakkinda|uzerinde) )*(?:(?:kayip|calinti|kacak|(?:klon|kopya)\w*|kara|liste\w*|engel\w*|kisit\w*|kapat(?:il)?ma|kapali|ihbari?|bildirimi?|kaydi|kayit|tarihi|veya|ya|da|ve|herhangi|bir):? )+(?:yok(?:tur)?|hayir|degil(?:dir)?|(?:yer al|yapil|bulun)(?:muyor|(?:ma|ama)(?:di|mis(?:tir)?|maktadir)))$/
const EN_UZUN_INKAR = 200

/** "Kayıp ihbarı bulunmamaktadır", but not "kayıp ihbarıyla kapatılmıştır, itiraz hakkı yoktur". */
function inkarMi(cumle: string): boolean {
  return cumle.length <= EN_UZUN_INKAR && SORUN.test(cumle) && INKAR.test(cumle)
}

const OLMUS = /m[iu]st[iu]r\b|m[iu]s(?: olup|$)|(?:yer al|bulun|gorun)m[ae]kt[ae]dir$/
const OLURSA =
  /\b(?:halinde|durumunda|takdirde|ise|olup olmadi\w*)\b|[ae]bilir(?:siniz)?$|[iu]n[iu]z$/
const COGUL = /(?:telefon|cihaz|aygit|numara|kisi|abone)l[ae]r/
const GENIS_ZAMAN = /(?:[^dt][iu]r|[ae]r|m[ae]z|m[ae]kt[ae]dir|m[ae]lidir|zorunludur)$/

/** What holds for phones in general, or would hold if: "Kayıtsız telefonlar 120 gün sonra kapanır." */
function aciklamaMi(cumle: string): boolean {
  if (OLMUS.test(cumle)) return false
  return OLURSA.test(cumle) || (COGUL.test(cumle) && GENIS_ZAMAN.test(cumle))
}

const ANILAN_SORUN =
  /kayip|calinti|kacak|klonlan|kopyalanmis|kara liste|(?:engellen|kisitlan|kapatil)(?:di|mis)|(?:kullanim|iletisim|sebeke)\w* kapali|hizmet alama/

/** Whether a page's running text tells of a trouble, and doesn't just say what may be asked here. */
export function sorunAnar(metin: string): boolean {
  const yazi = katla(metin)
  return ANILAN_SORUN.test(yazi) && !/olup olmadi|sorgula/.test(yazi)
}

// --- Sentences that are understood

/** The words in which the register says how a phone came to be registered. */
const KAYIT_SOZU =
  /^(?:bu|imei|\d{15}|numara(?:si|li)?|cihaz|telefon|kaynak|durumu?|btk|tarafindan|yurt|(?:yurt)?disindan|bireysel|firma|kisi|ithal(?:at|atci)?|pasaport|yolcu|beraberi(?:nde)?|getirilen|ile|yolu(?:yla)?|olarak|uzerinden|kayit(?:li(?:dir)?)?|kaydi|(?:kayd)?edil(?:en|di|mis(?:tir)?)|yapil(?:an|di|mis(?:tir)?)|aktif|acik(?:tir)?|kullanim(?:a|da)?)$/

type KayitSekli = 'import_registered' | 'passport_registered'

/** Null when nothing is said of it; undefined when a word isn't understood: "askıda", "kara listede". */
function kayitSekli(yazi: string): KayitSekli | null | undefined {
  if (!kelimeler(yazi).every((kelime) => KAYIT_SOZU.test(kelime))) return undefined
  if (/pasaport|yolcu beraber/.test(yazi)) return 'passport_registered'
  return /ithal/.test(yazi) && /kayit/.test(yazi) ? 'import_registered' : null
}

/** The words of notes that go with any answer. However they are put together, none speaks against a phone. */
const NOT_SOZLERI = new Set(
  `06 120 ait alinmaktadir alinmistir almaktadir altyapisi amacli amaclidir asagida asagidadir
  ayrintili basari basariyla belge belgesi bilgi bilgilendirme bilgiler bilgileri bilgisi bir
  birligi btk bu cihazlar detayli devlet disindan e ederiz gecmez gelen gerceklestirildi
  gerceklestirilmistir getirilen goruntulenmektedir gun gunde hizmet icin icinde ile iletisim imei
  is isbirligi islem islemi isleminiz kapisi kaydedilir kaynak kurumu kurumundan numara numaraniz
  numaranizi numarasi numarasina numarasini ogrenebilirsiniz pasaport pasaportla resmi
  saglanmaktadir sonuc sonuclari sonucu sorgu sorguladiginiz sorgulama sorgulamasi sorgulanan
  sorgunuz sunulmaktadir tamamlandi tamamlanmistir tarafindan teknolojileri telefonlar tesekkur
  tuslayarak uzerinden ve verilmistir yeni yer yerine yurt`.split(/\s+/),
)

/** Whether this takes nothing back from a phone's registration, whose way may be known. */
export function zararsizMi(soz: string, kayit?: KayitSekli): boolean {
  return cumleler(soz).every((cumle) => {
    if (inkarMi(cumle) || kelimeler(cumle).every((kelime) => NOT_SOZLERI.has(kelime))) return true
    const sekil = kayitSekli(cumle)
    return sekil === null || (sekil !== undefined && (!kayit || sekil === kayit))
  })
}

// --- Text

/** The words of each sentence, with the colon behind a field's name. */
function cumleler(metin: string): string[] {
  return metin
    .split(/[\n.;!?·]/)
    .map((cumle) => katla(cumle.replace(/[^\p{L}\p{N}:]+/gu, ' ')))
    .filter(Boolean)
}

function kelimeler(yazi: string): string[] {
  return yazi.split(/[\s:]+/).filter(Boolean)
}
