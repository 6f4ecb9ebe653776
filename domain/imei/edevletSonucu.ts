import type { Registration } from '../fiyat/cihazDurumu'
import { ALINAMADI, cumleler, ESKI, GENEL, YOK, yalniz } from '../temel/cumle'
import { tekBosluk } from '../temel/metin'

// What the register's words come to. A phone is cleared only by an answer that is understood whole; nobody can
// list all that may be said against one.

/** The verdict of an answer, a field or a message a line. Null where somebody has to read it. */
export function edevletSinifla(metin: string): Registration | null {
  const sozler = soylenenler(metin)
  // "Bulunamadı" may be all that became of the question. Then mere names accuse nobody: "Çalıntı İhbar Bildirimi".
  const olmadi = cumleler(metin).some((soz) => SORGU_OLMADI.test(soz) && !TELEFON.test(soz))
  const iddialar = sozler
    .filter((soz) => !IDDIASIZ.test(soz) && (!olmadi || iddiaMi(soz)))
    .join('\n')
  if (KAYIP.test(iddialar) && KAPALI.test(iddialar)) {
    return sozler.some((soz) => KALKMIS.test(soz)) ? null : 'closed_lost_stolen'
  }
  if (KOPYA.test(iddialar)) return 'other'

  const kayit = sozler.filter(bilinenMi).join('\n')
  const kayitsizlar = sozler.filter((soz) => KAYITSIZ.test(soz) && !GENEL.test(soz))
  if (kayitsizlar.length === 0) return sozler.every(bilinenMi) ? kayitSekli(kayit) : null

  // "Zimmet kaydı yok" speaks of something else.
  const supheli = /bulunama/.test(kayitsizlar.join()) && !sozler.every(yokluguBilinenMi)
  return olmadi || supheli || /kayitli/.test(kayit) ? null : 'unregistered'
}

/** Whether all of this is known, and none of it speaks against a phone. */
export function anlasilirMi(metin: string): boolean {
  return soylenenler(metin).every(bilinenMi)
}

/** Whether this is known, or what such pages tell everybody. */
export function duyuruMu(metin: string): boolean {
  return soylenenler(metin).every(
    (soz) => bilinenMi(soz) || (DUYURU.test(soz) && !supheliSozMu(soz)),
  )
}

/** Whether a notice beside the answer says that there is none, and not what the phone or its owner can't do. */
export function sorguOlmadiMi(metin: string): boolean {
  return cumleler(metin).some(
    (soz) => ALINAMADI.test(soz) && !GENEL.test(soz) && !TELEFON.test(soz),
  )
}

/** Whether something around an answer may be about this phone, and no good news. The page's edges tell of all sorts. */
export function supheliMi(metin: string, kenarda = false): boolean {
  return soylenenler(metin).some((soz) => !bilinenMi(soz) && supheliSozMu(soz, kenarda))
}

function supheliSozMu(soz: string, kenarda = false): boolean {
  const suclu = SUCLU.test(soz) || BOLUNMUS.test(soz.replaceAll(' ', ''))
  return (
    suclu ||
    TELEFON.test(soz) ||
    (!kenarda && [OLMUS, SUREN, ESKI].some((desen) => desen.test(soz)))
  )
}

/** But not the mere label "Kayıt türü". */
const KAYITLI =
  /kayitli|getirilen|kaydedil|(?:yoluyla|ile) kayit|kay(?:it|di) (?:altina|edil|yapil|var|mevcut|bulun)/

function kayitSekli(yazi: string): Registration | null {
  const pasaportlu = /pasaport|yolcu/.test(yazi)
  const ithal = /ithal/.test(yazi)
  if (pasaportlu === ithal || !KAYITLI.test(yazi)) return null
  return pasaportlu ? 'passport_registered' : 'import_registered'
}

// --- What is known to be good

/** No sentence can be made of these that speaks against a phone. "_" stands for a blank. */
const SOZLER = `
  bu sorgulanan sorguladiginiz ait(?:tir)? icin olan ve ile bir herhangi_bir
  imei(?:_?[12])? no numara(?:si|sini|sinin|li|niz|ya|sina)? girilen girdiginiz akilli cep mobil smartphone
  cihaz(?:i|in|iniz|inizin|dir)? telefon(?:u|un|unuz|unuzun)?
  btk sistem(?:i|de|inde)? veri_taban(?:i|inda|indan)? kayitlar(?:inda|da)
  durum(?:u|unu)? aciklama(?:si)? kaynak kaynagi tip(?:i)? tur(?:u)? sekli tarih(?:i|inde)? saati zamani
  kayit kaydi kayitli(?:dir)? evet var(?:dir)? mevcut(?:tur)? bulunmaktadir
  kayit_altina_alinmis(?:tir)? (?:kayit_|kaydi_)?(?:edilen|edilmis(?:tir)?|yapilmis(?:tir)?) kaydedil(?:en|mis(?:tir)?)
  (?:kullanima|haberlesme(?:ye|_durumu)?)_acik(?:tir)? kullanimda aktif(?:tir)?
  ithal(?:at|ati)? imalat uretim bireysel ticari pasaport(?:u|la)? yolcu beraberi(?:nde)?
  yurt_disindan getirilen yolu(?:yla)? uzerinden
  sorgu(?:lama)?(?:si)? sonuc(?:u|lar|lari)? isleminiz (?:basari(?:yla|_ile)_)?(?:tamamlan|gerceklestiril|yapil)(?:di|mistir) kullanarak ogrenebilirsiniz
  asagida(?:dir|ki_gibidir|_yer_almaktadir|_gosterilmektedir|_sunulmustur)
  bilgi(?:si|ler|leri|lendirme)? amac(?:lidir|li|iyla)
  hizmet(?:i)? bilgi_teknolojileri iletisim_kurumu(?:_baskanlig(?:i|ina|inca))? is_?birligi e_devlet_kapisi altyapisi
  tarafindan (?:sunul|veril|saglan|yapil|alin)maktadir verilmektedir
  resmi_belge_(?:yerine_gecmez|niteligi(?:nde_degildir|_tasima(?:z|maktadir))) hukuki_sonuc_dogurmaz
  (?:detayli|ayrintili|daha_fazla)_bilgi_(?:almak_)?icin lutfen 112 (?:(?:internet|web)_)?(?:site|sayfa|adres)(?:si|i)ni ziyaret_ediniz tiklayiniz`

const bilinenMi = yalniz(SOZLER)
const yokluguBilinenMi = yalniz(`${SOZLER} kayda (?:bulunama|rastlanma)(?:di|mis(?:tir)?|maktadir)`)

const SORUN =
  '(?:kayip|calinti|kacak|gumruk kacagi|klon(?:lama)?|kopya(?:lama)?|ikiz|mukerrer|sahte|(?:kara|gri) liste(?:de|sinde)?|(?:operator )?kili(?:t|di)|blokaj|engel(?:i|leme)?|kisit(?:i|lama|lamasi)?|kapa(?:t|til)?ma|ihbar(?:i|inda)?|bildirimi?|haciz|rehin|sikayet|yasak|tedbir)'
const ARA_SOZ =
  '(?:imei|(?:cihaz|telefon)(?:[iu]n[iu]z[iu])?|numara(?:si)?|durumu|kayit|kaydi(?:na)?|kayda|bilgisi|sorgusu(?! yapil)|sonucu|tarihi|nedeni|olarak|ile ilgili|icin|ait|herhangi|bir|ya|da|veya|ve|mi)'

/**
 * Troubles that are denied, or only talked about: "kayıp/çalıntı ihbarı bulunmamaktadır", "çalıntı olup olmadığını",
 * "ihbar hattı". But "kullanım izni yok" is no good news. A visit that ends closes no phone.
 */
const INKAR = new RegExp(
  `\\b${SORUN}(?: ${SORUN}| ${ARA_SOZ})* (?:${YOK}|(?:yapmak|bulunmak|bildirmek) icin|(?:hatti|merkezi)(?:ni|ne)?|(?:olmasi )?(?:durumunda|halinde)(?= .*[iu]n[iu]z$))(?= |$)|\\b(?:oturum|cerez)\\w* .*$`,
  'g',
)

/**
 * What holds for phones in general: "Kayıt dışı cihazlar 120 gün sonra kapatılır". But "çalıntı cihazlar veri tabanında
 * yer almaktadır" tells where this one stands.
 */
const KURAL =
  /^(?!.*(?:\b(?:bu|var|evet)\b|n[iu]z\b|[dt][iu]r |sorgulanan|kapali|(?<!\bgun ic|[dt][iu]g)[iu]nd[ae] (?:\w+ )?\w+(?<!m[ae]z)$)).*\b(?:cihaz|telefon)lar(?:in)?(?! (?:ile|gibi|icin|\w+[iu]nd[ae]|listesi)\b) .*(?:(?<![dt])[iu]r|[ae]r|m[ae]z|(?<!m[ae])m[ae]kt[ae]dir|[ae]c[ae]kt[iu]r|(?:zorunlu|yasak)[dt][iu]r)$/

/** What might happen one day: "Telefonunuz kaybolursa savcılığa başvurun." */
const OLURSA = /\b\w+(?:[aeiu]r|[iu]y)s[ae](?:n[iu]z)?\b/g

/** About the query and its site, or advice. */
const DUYURU =
  /\b(?:sorgu(?!lanan)|sonuc|bilgi|hizmet|sayfa|site|veriler).*(?:(?<!m[ae]m[ae]kt[ae])[dt][iu]r|[ae]bil[iu]r|tamamland[iu]| m[iu](?:s[iu]n[iu]z|yd[iu])?)$|\b(?:belge|nitelig|resmi|hukuki).*m[ae]z$|bil[iu]rs[iu]n[iu]z$|\b(?:icin\b|112\b|sorgula).*(?<!m[ae]y)[iu]n[iu]z$|numarasidir$/

/** What the answer says of this phone, without the troubles that it denies. */
function soylenenler(metin: string): string[] {
  return cumleler(metin)
    .filter((cumle) => !KURAL.test(cumle))
    .map((cumle) => tekBosluk(cumle.replace(OLURSA, '').replace(INKAR, '')))
}

// --- What speaks against a phone

const KAYIP = /kayip|calint/
const KAPALI = /kapat|kapal|bildiri|ihbar|engel|kisit/
/** Of a report. Whether all of them were taken back, somebody has to read. */
const KALKMIS =
  /\b(?:ihbar|bildirim).*(?:kald[iu]r[iu]l|geri (?:al[iu]n|cekil))(?:d[iu]|m[iu]s(?:t[iu]r)?)$/
const KOPYA = /kopyalan|klon/
/** Of the phone itself. "Kaydı bulunmaktadır" says that there is a record. */
const KAYITSIZ =
  /kayitli (?:degil|bulunma(?!kta))|kayitsiz(?! degil)|kayit ?disi|(?:^|\b(?:imei|numara\w*|cihaz\w*|telefon\w*|ait|icin|bir|btk|sistem\w*) )(?:kayit|kaydi(?:na)?|kayda|kayitlar\w*|veri tabaninda) (?:yok|bulunma(?!kta)|bulunama|yer alma(?!kta)|rastlanma(?!kta))|\bimei(?: numarasi)?(?: btk)?(?: sistem\w*)? bulunama/
const SORGU_OLMADI = new RegExp(
  `${ALINAMADI.source}|(?:yeniden|tekrar) (?:dene|sorgula)|daha sonra`,
)

/** How words begin that no page needs beside good news. */
const SUCLU =
  /\b(?:kay(?:ip|b[eiou])|cal[iu]n[admt]|hirsiz|gasp|klon(?:[li]| (?:imei|cihaz|telefon)|$)|kopyalan|ikiz|mukerrer|sahte|gecersiz|kaca[kg]|(?:kara|gri) liste|liste(?:de|sinde)|blok(?:e|aj|lan)|engel(?:i|len|lid)|kisitl|kapali|kapa(?:til|tma\b|nmi|nac)|kesil|aski(?:da|ya)|pasif|kilitl|muhurl|haciz|rehin|tedbir|ihbar|supheli|yasakl|zimmet|kayitsiz|kayit ?disi|iptal(?:i| ed)|silin|aran(?:an|iyor|makta)|riskli|olumsuz|stolen|blacklist|(?:al|sat|kullan|guven)m[ae]yin)/

/** Letters set apart: "K A Y I P". */
const BOLUNMUS = /kayip|calinti|klonlan/

/** Claims something of this phone. */
const TELEFON =
  /\b(?:bu|sorgulanan|sorguladiginiz) (?:imei|cihaz|telefon|numara)|\b(?:imei|cihaz|telefon|kayit|kaydi)(?!l[ae]r)\w*\b.*(?:m[ae]z|m[iu]yor|(?<!numarasi|kodu|kimligi|gerekli|gerekmekte|zorunlu|gibi)d[iu]r)(?: |$)/
/** Tells what has become of something: "kapatılmıştır". Of the site itself, it may. */
const OLMUS =
  /^(?!(?:bu )?(?:e devlet|site|sayfa|hizmet|(?:imei )?sorgulama )(?!.*\b(?:imei|cihaz|telefon))).*(?:m[iu]st[iu]r|degil(?:dir)?)(?: |$)|(?:\w{3}m[iu]s|(?:kapali|var|bulunmakta)(?:dir)?|mevcut(?:tur)?|evet|hayir|yok)$/

/** What goes on or is to come, and a phone that is only described. Of the site, its queries, or of many, it says nothing. */
const SUREN =
  /^(?!(?!.*\b(?:imei|cihaz|telefon)).*\b(?:e devlet|site|sayfa|hizmet|sorgu|sonuc(?!lan))|.*l[ae]r(?:[iu](?:m[iu]z|n[iu]z)?)?\b).*(?:[iu]yor|[ae]c[ae]kt[iu]r|(?<!gerek)m[ae]kt[ae]dir|(?:m[iu]s|[ae]n) (?:cihaz|telefon|imei))$/

export function telefondanMi(metin: string): boolean {
  return cumleler(metin).some(iddiaMi)
}

const iddiaMi = (soz: string) => TELEFON.test(soz) || OLMUS.test(soz)

/** Ends of sentences that claim nothing of a phone, or deny it. */
const IDDIASIZ = new RegExp(
  `${GENEL.source}|m[ae](?:d[iu]|m[iu]s(?:t[iu]r)?|m[ae]kt[ae]dir)$|kald[iu]r[iu]l\\w+$|\\b${YOK}$`,
)
