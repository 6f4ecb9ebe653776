import { katla } from '../temel/arama'
import { ALINAMADI, cumleler, ESKI, GENEL, YOK, yalniz } from '../temel/cumle'
import { tekBosluk } from '../temel/metin'

// What the tax authority's words come to. An invoice is only found when the whole answer is understood: what
// else may be wrong with one, nobody can list.

export type GibSonucu = 'bulundu' | 'iptal' | 'bulunamadi' | 'kod_yanlis' | 'bilinmiyor'

const HATALI = /hatal|yanlis|gecersiz|uyusm|dogru gir|eslesm|suresi dol/

export function gibSinifla(metin: string): GibSonucu {
  const yazi = katla(metin)
  if (/guvenlik kod(?!u dogru(?! gir))/.test(yazi) && HATALI.test(yazi)) return 'kod_yanlis'

  const sozler = soylenenler(metin)
  if (sozler.some((soz) => IPTAL.test(soz) && !GENEL.test(soz))) return 'iptal'
  const bilinenler = sozler.filter(bilinenMi)
  const bulundu = bilinenler.some((soz) => KAYITLI.test(soz))
  const bulunamadi = bilinenler.some((soz) => KAYITSIZ.test(soz))
  if (bulundu === bulunamadi || sozler.some((soz) => ALINAMADI.test(soz))) return 'bilinmiyor'
  if (bulunamadi) return 'bulunamadi'
  return bilinenler.length === sozler.length ? 'bulundu' : 'bilinmiyor'
}

/** A seller may be called anything, "GERİ KAZANIM ELEKTRONİK", but is written in capitals. */
const SATICI_ADI =
  /(?:(?!OLUP)(?:\p{Ll}?[-("“\p{Lu}\d][\p{L}\d.’'()"”&/+-]{0,40}|ve|&)\s+){1,15}(?=tarafından|firması|şirketi|ünvanlı|unvanlı)/gu

const SATICIDAN = /tarafından|firması|şirketi|[üu]nvanlı/

/** But no sentence that only happens to stand before one. */
function saticisiz(metin: string): string {
  // Phones take long to look for a name from each letter on, and most lines have none.
  if (!SATICIDAN.test(metin)) return metin
  return metin.replace(SATICI_ADI, (ad) =>
    SUCLU.test(katla(ad)) || /[dt][iu]r\./.test(katla(ad)) ? ad : '',
  )
}

// --- What speaks against an invoice

const SUCLU =
  /\b(?:iptal|gecersiz|hukumsuz|sahte|naylon|mukerrer|terkin|usulsuz|yaniltici|supheli|reddedil|silin|aski(?:da|ya)|geri (?:cek|al)|iade edil|itiraz (?:var|edil)|uyusm|eslesm|tutari farkli|gecerli(?:lig| deg)|kullanilama|ozel esas|taslak|hatali (?:fatura|belge))|\b(?:farkli|hatali|yanlis|uyumsuz)(?:d[iu]r)?$/
/** The last one takes back what was said before it. */
const FATURADAN =
  /\b(?:bu|sorgulanan) (?:fatura|belge)|^(?:fatura|belge)(?:n[iu]z)? .*(?<!meli|mali|mekte|makta)[dt][iu]r$|^(?!.*\b(?:sayfa|site|uygulama|gelistiril|hazirlan)).*m[iu]st[iu]r$|^(?:ancak|fakat|ama) .*(?<!m[ae]kt[ae])(?:[dt][iu]r|[iu]yor)$/

/** What is denied, but not of the site or of all invoices: "Fatura tarihi tutmuyor." */
const OLMAYAN = new RegExp(
  `^(?!.*\\b(?:site|sayfa|uygulama|hizmet|sorgu(?!lanan)|guvenlik(?!.*fatura)|gerekm|anlamina)|.*l[ae]r\\b).*(?:\\b${YOK}|m[iu]yor|m[ae](?:d[iu]|m[iu]s|m[ae]kt[ae]dir)|m[iu]s)$`,
)

/** Whether something beside an answer may be about this invoice, and no good news. */
export function supheliMi(metin: string): boolean {
  return soylenenler(metin).some((soz) => {
    const kalan = soz.replace(/\biptal edilen (?:fatura|belge)l[ae]r(?! (?:aras|liste))/, '')
    return bilinenMi(soz)
      ? KAYITSIZ.test(soz)
      : [SUCLU, FATURADAN, OLMAYAN, ESKI].some((desen) => desen.test(kalan))
  })
}

/** The sentences of an answer, without a cancellation that they deny. */
function soylenenler(metin: string): string[] {
  return cumleler(saticisiz(metin)).map((soz) => tekBosluk(soz.replace(IPTAL_DEGIL, '')))
}

// --- Cancelled

const IPTAL_DEGIL = new RegExp(
  `iptal(?: (?:edilmis|durumu|kaydi|bilgisi|islemi|talebi|tarihi|olarak|ve|veya|itiraz))* (?:(?:edilip )?edilme(?:di|mis|mekte)\\w*|${YOK})(?= |$)`,
  'g',
)
/** In any form, but of the invoice: "işleminiz iptal edildi" speaks of the query. */
const IPTAL = /(?<!\b(?:islem|sorgu|oturum)\w* )\biptal/

// --- Found, or not

const KAYITLI = /\b(?:kayitlidir|ulastirilmistir)$/
const KAYITSIZ = new RegExp(
  `\\b(?:${YOK}|gecmemis(?:tir)?|(?:ulastirilma|ulasma|iletilme)mis(?:tir)?)$`,
)

/** No sentence can be made of these that speaks against an invoice, or of anything but one. */
const bilinenMi = yalniz(`
  sorgulanan sorguladiginiz bu fatura(?:niz|si|nin|ya|_no|_numarasi|_durumu)? belge(?:niz|si|nin|ye)? e arsiv
  (?:(?:vkn|tckn|t_c_kimlik|vergi(?:_kimlik)?)_)?(?:no|l[iu]|numarali)_saticinin(?=_.*fatura)
  numarali no tutarli tl ait icin iliskin dair uygun herhangi_bir bir girilen girdiginiz
  bilgi(?:ler|lere|lerine)? kriterlere gore tarafindan saticisi_tarafindan firmasina tarihinde duzenlen(?:en|mis)
  guvenlik_kodu_dogru(?:dur|lanmistir)? kayit kaydi kayda kayitli(?:dir)? mevcut henuz basariyla elektronik_ortamda bilgilerinize_sunulur ve
  gelir_idaresi baskanlig(?:i|ina|imiz|imiza|imizda) gib sistem(?:e|de|i|ine|inde|imizde|lerinde)?
  kayitlar(?:inda|imizda) ulastirilmistir gecmemis(?:tir)? (?:ulastirilma|ulasma|iletilme)mis(?:tir)?
  ${YOK.replaceAll(' ', '_')}`)
