import type { Registration } from '../fiyat/cihazDurumu'
import { katla } from '../temel/arama'
import { cumleler, GENEL, YOK, yalniz } from '../temel/cumle'
import { tekBosluk } from '../temel/metin'

// What the register's words come to. A phone is cleared only by an answer that is understood whole; nobody can
// list all that may be said against one.

/** The verdict of an answer, a field or a message a line. Null where somebody has to read it. */
export function edevletSinifla(metin: string): Registration | null {
  const sozler = soylenenler(metin)
  const iddialar = sozler.filter((soz) => !IDDIASIZ.test(soz)).join('\n')
  if (KAYIP.test(iddialar) && KAPALI.test(iddialar)) return 'closed_lost_stolen'
  if (KOPYA.test(iddialar)) return 'other'

  const bilinenler = sozler.filter(bilinenMi)
  const kayit = bilinenler.join('\n')
  if (sozler.some((soz) => KAYITSIZ.test(soz) && !GENEL.test(soz))) {
    // "Kayıt bulunamadı, yeniden deneyin" speaks of the question, "zimmet kaydı yok" of something else.
    return SORGU_OLMADI.test(katla(metin)) || /kayitli/.test(kayit) ? null : 'unregistered'
  }
  return bilinenler.length === sozler.length ? kayitSekli(kayit) : null
}

/** Whether all of this is known, and none of it speaks against a phone. */
export function anlasilirMi(metin: string): boolean {
  return soylenenler(metin).every(bilinenMi)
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
const bilinenMi = yalniz(`
  bu sorgulanan sorguladiginiz ait icin olan ve ile bir herhangi_bir
  imei(?:_1)? no numara(?:si|sinin|li|niz)? cihaz(?:i|in|iniz|inizin)? telefon(?:u|un|unuz|unuzun)? akilli cep mobil smartphone
  btk sistem(?:i|de|inde)? veri_tabani(?:nda)? kayitlarinda
  durum(?:u)? aciklama(?:si)? kaynak kaynagi tip(?:i)? tur(?:u)? sekli tarih(?:i|inde)? saati zamani
  kayit kaydi kayitli(?:dir)? evet var(?:dir)? mevcut(?:tur)? bulunmaktadir
  kayit_altina_alinmis(?:tir)? (?:kayit_|kaydi_)?(?:edilen|edilmis(?:tir)?|yapilmis(?:tir)?) kaydedilmis(?:tir)?
  kullanima_acik(?:tir)? kullanimda aktif(?:tir)?
  ithal(?:at|ati)? imalat uretim bireysel ticari pasaport(?:u|la)? yolcu beraberi(?:nde)?
  yurt_disindan getirilen yolu(?:yla)? uzerinden
  sorgu(?:lama)?(?:si)? sonuc sonucu isleminiz (?:basariyla_)?tamamlanmistir asagidadir bilgi(?:si|ler|leri|lendirme)? amaclidir
  hizmet bilgi_teknolojileri iletisim_kurumu(?:_baskanligi)? is_birligi e_devlet_kapisi altyapisi
  (?:tarafindan_)?(?:sunulmaktadir|verilmektedir)
  resmi_belge_yerine_gecmez hukuki_sonuc_dogurmaz`)

const SORUN =
  '(?:kayip|calinti|kacak|gumruk kacagi|klon(?:lama)?|kopya(?:lama)?|ikiz|mukerrer|sahte|(?:kara|gri) liste(?:de|sinde)?|(?:operator )?kili(?:t|di)|blokaj|engel(?:i|leme)?|kisit(?:i|lama|lamasi)?|kapa(?:t|til)?ma|ihbari?|bildirimi?|haciz|rehin|sikayet|yasak|tedbir)'
const ARA_SOZ =
  '(?:imei|cihaz|telefon|numara(?:si)?|durumu|kayit|kaydi(?:na)?|kayda|bilgisi|sorgusu|sonucu|tarihi|nedeni|olarak|ile ilgili|icin|ait|herhangi|bir|ya|da|veya|ve|mi)'

/** "Kayıp/çalıntı ihbarı bulunmamaktadır". But "kullanım izni yok" is no good news. */
const INKAR = new RegExp(`\\b${SORUN}(?: ${SORUN}| ${ARA_SOZ})* ${YOK}(?= |$)`, 'g')

/** What the answer says, without the troubles that it denies. */
function soylenenler(metin: string): string[] {
  return cumleler(metin).map((cumle) => tekBosluk(cumle.replace(INKAR, '')))
}

// --- What speaks against a phone

const KAYIP = /kayip|calint/
const KAPALI = /kapat|kapal|bildiri|ihbar|engel|kisit/
const KOPYA = /kopyalan|klon/
/** Of the phone itself. "Kaydı bulunmaktadır" says that there is a record. */
const KAYITSIZ =
  /kayitli (?:degil|bulunma(?!kta))|kayitsiz(?! degil)|kayit ?disi|(?:^|\b(?:imei|numara\w*|cihaz\w*|telefon\w*|ait|icin|bir|btk|sistem\w*) )(?:kayit|kaydi(?:na)?|kayda|kayitlar\w*) (?:yok|bulunma(?!kta)|bulunama|yer alma(?!kta)|rastlanma(?!kta))|\bimei(?: numarasi)?(?: btk)?(?: sistem\w*)? bulunama/
const SORGU_OLMADI = /(?:yeniden|tekrar) (?:dene|sorgula)|daha sonra|teknik/

/** Ends of sentences that claim nothing of a phone, or deny it. */
const IDDIASIZ = new RegExp(
  `${GENEL.source}|m[ae](?:d[iu]|m[iu]s(?:t[iu]r)?|m[ae]kt[ae]dir)$|kald[iu]r[iu]l\\w+$|\\b${YOK}$`,
)
