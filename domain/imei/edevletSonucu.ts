import type { Registration } from '../fiyat/cihazDurumu'
import { katla } from '../temel/arama'
import { tekBosluk } from '../temel/metin'
import { olumsuzMu } from '../temel/olumsuz'

// What the register's words come to. A warning may turn out to be wrong; a clearance may not: it takes the
// words that give it, and none beside them that could take it back.

const KAYIP = /kayip|calint/
const KAPALI = /kapat|kapal|bildiri|ihbar|engel|kisit/
const KOPYA = /kopyalan|klon/
// "kaydı bulunmaktadır" says that there is a record.
const KAYITSIZ =
  /kayitli (?:degil|bulunma(?!kta))|kayitsiz|(?:kayit|kaydi(?:na)?|kayda|kayitlar\w*|imei|numarasi) (?:yok|bulunma(?!kta)|bulunama|yer alma(?!kta)|rastlanma(?!kta))|kayit ?disi/

/** The verdict of what the page calls the phone's state, and of all that it says of the phone. */
export function edevletSinifla(durum: string, sozler: readonly string[] = []): Registration | null {
  const suclama = suclamaBul([durum, ...sozler])
  const kayit = kayitSekli(durum)
  if (suclama || !kayit) return suclama
  return [durum, ...sozler].every((soz) => zararsizMi(soz, kayit)) ? kayit : null
}

function suclamaBul(sozler: readonly string[]): Registration | null {
  const soylenen = (metinler: readonly string[]) =>
    metinler
      .flatMap(cumleler)
      .filter((cumle) => ![inkarMi, varsayimMi, genelMi, ricaMi].some((masum) => masum(cumle)))
      .join('\n')
  const yazi = soylenen(sozler)
  if (KAYIP.test(yazi) && KAPALI.test(yazi)) return 'closed_lost_stolen'
  if (KOPYA.test(yazi)) return 'other'
  const cevaplar = sozler.filter((soz) => !SORGU_OLMADI.test(katla(soz)))
  return KAYITSIZ.test(soylenen(cevaplar)) ? 'unregistered' : null
}

type KayitSekli = 'import_registered' | 'passport_registered'

/** All words for a phone that is simply registered. Beside any other, somebody has to read the answer. */
const KAYIT_SOZLERI = new Set(
  `bu sorgulanan sorguladiginiz ait imei no numara numarasi numarasinin numarali cihaz cihazi cihazin telefon
  telefonu telefonun btk sistem sistemi sistemde sisteminde veri tabani tabaninda kayitlarinda
  kayitli kayitlidir kayit kaydi var vardir mevcut mevcuttur bulunmaktadir altina alinmis alinmistir edilen
  edilmis edilmistir yapilmis yapilmistir kaydedilmis kaydedilmistir kullanima kullanimda acik aciktir aktif aktiftir
  ithal ithalat ithalati imalat uretim bireysel ticari pasaport pasaportu pasaportla yolcu beraberi beraberinde
  yurt disindan getirilen yolu yoluyla ile uzerinden`.split(/\s+/),
)

const kayitMi = (cumle: string) =>
  cumle.split(' ').every((soz) => KAYIT_SOZLERI.has(soz) || /^\d+$/.test(soz))

/** How the phone came to be registered, if this says that it is. */
function kayitSekli(soz: string): KayitSekli | null {
  const yazi = cumleler(soz).filter(kayitMi).join(' ')
  if (!/kayit|kayd|getirilen/.test(yazi)) return null
  if (/pasaport|yolcu/.test(yazi)) return 'passport_registered'
  return /ithal/.test(yazi) ? 'import_registered' : null
}

/** Whether this says nothing but that the phone is registered. */
export function yalnizKayitMi(soz: string): boolean {
  return cumleler(soz).every((cumle) => kayitMi(cumle) || inkarMi(cumle))
}

// --- Sentences that accuse nobody

/** "Kayıt bulunamadı, yeniden deneyin" speaks of the question, not of the phone. */
const SORGU_OLMADI =
  /(?:yeniden|tekrar) (?:dene|sorgula)|daha sonra|teknik|hata (?:olus|alin)|kontrol ed(?:in|ip|erek)/

const INKAR =
  /^(?:(?:bu|sorgulanan|sorguladiginiz|ilgili|soz konusu|\d{15}|imei|numara\w*|cihaz\w*|telefon\w*|icin|ait|hakkinda|uzerinde) )*(?:(?:kayip|calinti|kacak|(?:klon|kopya)\w*|kara|liste\w*|engel\w*|kisit\w*|kapat(?:il)?ma|kapali|ihbari?|bildirimi?|kaydi(?:na)?|kayit|tarihi|tabi|veya|ya|da|ve|herhangi|bir):? )+(?:yok(?:tur)?|hayir|degil(?:dir)?|(?:yer al|yapil|bulun|rastlan)(?:muyor|(?:ma|ama)(?:di|mis(?:tir)?|maktadir)))$/
const EN_UZUN_INKAR = 200

/** "Kayıp ihbarı bulunmamaktadır", but not "kayıp ihbarıyla kapatılmıştır, itiraz hakkı yoktur". */
function inkarMi(cumle: string): boolean {
  return cumle.length <= EN_UZUN_INKAR && SORUN.test(cumle) && INKAR.test(cumle)
}

const OLMUS = /m[iu]st[iu]r\b|m[iu]s(?: olup|$)|(?:yer al|bulun|gorun)m[ae]kt[ae]dir$/
const OLURSA =
  /(?:l[iu]|s[iu]z|var|yok|degil) ise |\b(?:halinde|durumunda|takdirde) |(?:yor|(?<!\bbu)r|il|k)s[ae]\b|\bolup olmadi\w*(?: \w+)? (?:ogren|sorgula|kontrol)|\bihbar\w*(?: \w+){0,5} (?:araya|buluna|yapa)bilirsiniz/

/** What would hold if, and what people can do there: "Modeli farklı ise satın almayınız." */
const varsayimMi = (cumle: string) => OLURSA.test(cumle) && !OLMUS.test(cumle)

const COGUL = /(?:telefon|cihaz|aygit|numara|kisi|abone)l[ae]r/
const GENIS_ZAMAN = /(?:[^dt][iu]r|[ae]r|m[ae]z|m[ae]kt[ae]dir|m[ae]lidir|zorunludur)$/
const BU_TELEFON = /\b(?:bu|sorgulanan|sorguladiginiz|ilgili) (?:imei|cihaz|telefon|numara)|\d{15}/

/** What holds for phones in general: "Kayıtsız telefonlar 120 gün sonra kapanır." */
const genelMi = (cumle: string) =>
  COGUL.test(cumle) && GENIS_ZAMAN.test(cumle) && !BU_TELEFON.test(cumle) && !OLMUS.test(cumle)

/** "Kayıp ihbarı için 155'i arayınız" */
const ricaMi = (cumle: string) =>
  /(?<!m[iu]s ol)[ae]bilir$|[iu]n[iu]z$/.test(cumle) && !OLMUS.test(cumle)

// --- Sentences that take something back

const kokler = (liste: string) => new RegExp(`\\b(?:${liste.trim().replace(/\s+/g, '|')})`)

/** Beginnings of words that speak against a phone. */
const SORUN = kokler(`
  kayip calin zayi gasp hirsiz dolandir kacak klon kopya(?!la[yr]) cokla taklit replika (?<!beyaz.)liste(?!len)
  black.?list stolen kapa[lnt] iptal fes[ih] terkin engel kisit yasa[gk] blok[el] block barred aski pasif kilit
  muhur emanet mahrum tedbir haci?z rehin ihbar sikayet suc suphe sahte sorun bozuk hurda imha savci sorustur
  mahkeme emniyet polis karakol jandarma taki[bp] aran(?:an|iyor|makta) bekl(?:em|ey|en|iy) incelen? asama surec
  gecici sinirli eski(?!se) onceden mukerrer birden.fazla baska(?!nlig) farkli degis esles hat.ile acil.arama
  satin.alma[my] kes(?:il|ik) dondur durdur sonlan sil(?:in|m) cikar dusur kaldir redd (?<!yurt.)disi\\b
  (?<!yurt.)disinda`)

/** Whatever happened to a phone may have closed it: "imha edilmiştir". */
const OLAY = /\w(?<!\bgu)(?:m[iu]s(?:t[iu]r)?|[iu]?[ln]d[iu])\b/

/** What happens to every phone and every question. */
const OLAGAN =
  /\b(?:kaydedil|getiril|uretil|acil|tamamlan|sorgulan|dogrulan|gerceklestiril|goruntulen|hazirlan|guncellen|oden|(?:kayit|kaydi|ithal|tescil|sorgu\w*|islem\w*)(?: altina)?(?: [\d ]+ tarihinde)? (?:edil|yapil|alin))(?:m[iu]s(?:t[iu]r)?|d[iu])\b/g

function geriAlirMi(cumle: string): boolean {
  if (inkarMi(cumle) || varsayimMi(cumle)) return false
  const kalan = cumle.replace(OLAGAN, ' ')
  return SORUN.test(kalan) || olumsuzMu(kalan) || OLAY.test(kalan)
}

/** Whether this takes nothing back from a phone's registration, whose way may be known. */
export function zararsizMi(soz: string, kayit?: KayitSekli): boolean {
  const sekil = kayitSekli(soz)
  return !cumleler(soz).some(geriAlirMi) && (!kayit || !sekil || sekil === kayit)
}

/** Whether a page's running text tells of a trouble with this phone. */
export function sorunAnar(metin: string): boolean {
  return cumleler(metin).some((cumle) => geriAlirMi(cumle) && !genelMi(cumle))
}

// --- Text

/** The words of each sentence, with the colon behind a field's name. */
function cumleler(metin: string): string[] {
  return metin
    .split(/[\n;!?·]|\.(?!\d)/)
    .flatMap((cumle) => katla(cumle).split(/(?<=\bkayitli(?:dir)?)(?:,| olup| ve) /))
    .map((cumle) => tekBosluk(cumle.replace(/[^\p{L}\p{N}:]+/gu, ' ')))
    .filter(Boolean)
}
