import type { Registration } from '../fiyat/cihazDurumu'
import { katla } from '../temel/arama'
import { betiksiz, duzMetin, etiketler, oznitelik, siniflar } from '../temel/htmlOku'
import { tekBosluk } from '../temel/metin'
import { DUGME, type Parca, RESIM, sayfaOku } from '../temel/sayfaOku'
import { bekletiyorMu } from './edevletFormu'
import {
  anlasilirMi,
  duyuruMu,
  edevletSinifla,
  sorguOlmadiMi,
  supheliMi,
  telefondanMi,
} from './edevletSonucu'
import { imeiFromText } from './imeiOku'

// What the state's register answered, read from a page that was made for people.

interface EdevletAlani {
  ad: string
  deger: string
}

export interface EdevletYaniti {
  alanlar: EdevletAlani[]
  mesajlar: string[]
  /** The whole answer for the screen, a field or a message a line. */
  metin: string | null
  /** The state of the registration in the portal's own words. */
  durum: string | null
  /** What the answer comes to; null when it can't be told with certainty. */
  oneri: Registration | null
  /** More than the state has to be read: something beside it isn't understood. */
  okunmali: boolean
  /** The portal reported an error and nothing else. */
  hata: boolean
  bekliyor: boolean
  kodIstedi: boolean
}

/** A security code that somebody has to read and type. */
export interface EdevletKodu {
  token: string
  /** The picture as a data address. */
  resim: string
  /** A code was sent and refused. */
  yanlis: boolean
}

/** What one query gave. */
export interface EdevletSonucu extends EdevletYaniti {
  /** The final page as it came; empty when a code is asked for. */
  ham: string
  imei: string
  an: string
  kod?: EdevletKodu
}

export function edevletYanitOku(html: string): EdevletYaniti {
  const sayfa = betiksiz(html)
  const { parcalar, yarim } = sayfaOku<Yer>(sayfa, { cevre: false }, yeri)
  const alanlar = alanlariOku(parcalar)
  const { mesajlar, hataVar, supheliVar } = mesajlariOku(parcalar, alanlar.length > 0)
  const satirlar = [...alanlar.map(satir), ...mesajlar]
  // Which phone is which, nobody can tell.
  const karisik = anilanTelefonlar(satirlar.filter((soz) => !IKINCI_IMEI.test(soz))).length > 1

  const durum = alanlar.find(({ ad }) => katla(ad).includes('durum'))
  const kaynak = alanlar.find(({ ad }) => katla(ad).includes('kaynak'))
  const anlatanlar = alanlar.filter((alan) => !adMi(alan) && !bosMu(alan))
  const digerleri = alanlar.filter((alan) => alan !== durum)
  const okunmali = karisik || hataVar || yarim || supheliVar || !digerleri.every(bilinenAlanMi)

  // Beside fields, a notice may be about anything: "Kayıp/Çalıntı İhbar Hattı: 112".
  const iddialar = mesajlar.filter(
    (soz) => alanlar.length === 0 || anlasilirMi(soz) || telefondanMi(soz),
  )
  const bulunan = edevletSinifla(
    [...anlatanlar.filter(suclayabilirMi).map(satir), ...iddialar].join('\n'),
  )
  const temiz = bulunan === 'import_registered' || bulunan === 'passport_registered'
  // An empty record may be all that the portal can show of a query that failed.
  const bos = bulunan === 'unregistered' && mesajlar.some(sorguOlmadiMi)
  const oneri = karisik || bos || (temiz && okunmali) ? null : bulunan
  return {
    alanlar,
    mesajlar,
    metin: satirlar.join('\n') || null,
    durum: durumMetni(durum, kaynak) ?? (mesajlar.join(' · ') || null),
    oneri,
    okunmali,
    hata: hataVar && alanlar.length === 0 && !oneri,
    bekliyor: satirlar.length === 0 && bekletiyorMu(sayfa),
    kodIstedi: kodIstiyorMu(sayfa),
  }
}

/** A phone's own second number. */
const IKINCI_IMEI = /^IMEI ?(?:No )?2\b/i

/** One digit less or more, and an IMEI has no check digit, or tells its software as well. */
const BASKA_BOY = /(?<![\d-])(?:\d[ -]?){14}(?:\d[ -]?\d)?(?![ -]?\d)/g

/** The phones that an answer names, each by the fourteen digits that all ways to write an IMEI begin with. */
export function anilanTelefonlar(satirlar: readonly string[]): string[] {
  const digerleri = satirlar
    .filter((satir) => /imei|cihaz|telefon/i.test(satir))
    .flatMap((satir) => satir.match(BASKA_BOY) ?? [])
  const numaralar = [...imeiFromText(satirlar).candidates, ...digerleri]
  return [...new Set(numaralar.map((no) => no.replace(/\D/g, '').slice(0, 14)))]
}

// --- Where on the page something stands

interface Yer {
  /** Around the answer: the page's edges, ways on from here, and what isn't shown. */
  cevre: boolean
  /** The box that the portal tells it in. */
  kutu?: { ad: string }
}

const GIZLI: Yer = { cevre: true }
const GIZLI_MI = /\shidden(?=[\s=/>])|display\s*:\s*none/i
const CEVRE = /^<(?:head|header|footer|nav|aside)(?=[\s>])/i
const SONUC = 'resultContainer'
const HATA = /^(?:errorContainer|fieldError)$/
const KUTU = /^(?:(?:error|warning|info|success|result)Container|fieldError)$/

function yeri(etiket: string, disi: Yer): Yer {
  if (disi === GIZLI || GIZLI_MI.test(etiket)) return GIZLI
  if (CEVRE.test(etiket) || DUGME.test(etiket)) return { ...disi, cevre: true }
  const ad = siniflar(etiket).find((sinif) => KUTU.test(sinif))
  return ad ? { ...disi, kutu: { ad } } : disi
}

// --- Fields

/** Lists come before tables. */
function alanlariOku(parcalar: readonly Parca<Yer>[]): EdevletAlani[] {
  return [true, false].flatMap((liste) =>
    parcalar.flatMap(({ ad, metin, tanim }) =>
      ad && metin && tanim === liste ? { ad: ad.replace(/ ?:$/, ''), deger: metin } : [],
    ),
  )
}

function satir({ ad, deger }: EdevletAlani): string {
  return `${ad}: ${deger}`
}

function durumMetni(durum?: EdevletAlani, kaynak?: EdevletAlani): string | null {
  if (!durum) return null
  return kaynak && /[\p{L}\p{N}]/u.test(kaynak.deger)
    ? `${durum.deger} (Kaynak: ${kaynak.deger})`
    : durum.deger
}

/** A lone hyphen is no value. A tick is one. */
function bosMu({ deger }: EdevletAlani): boolean {
  return /^[\p{Pd}\s]+$/u.test(deger)
}

function bilinenAlanMi(alan: EdevletAlani): boolean {
  return adMi(alan) || anlasilirMi(satir(alan)) || (bosMu(alan) && !supheliMi(alan.ad))
}

/** What somebody named, which may be called anything: "Pasaport". */
const ADLAR =
  /(?:^| )(?:marka|model(?: (?:adi|bilgileri|bilgisi))?|pazar(?:lama)? (?:adi|ismi)|(?:cihaz|urun|ticari) adi|(?:uretici|ithalatci)(?: (?:adi|firma))?|(?:seri|sorgu|islem) no|sim(?: kart)?(?: sayisi)?|isletim sistemi|tac|renk)$/

/** A remark is no name, "A2633 (ÇALINTI)", and neither is another field in the same cell. */
function adMi(alan: EdevletAlani): boolean {
  const { ad, deger } = alan
  const etiketler = [ad, ...deger.split(':').slice(0, -1)]
  return (
    !/[([][^\d)\]]*(?:[)\]]|$)/.test(deger) &&
    !supheliMi(satir(alan)) &&
    etiketler.every((etiket) => ADLAR.test(katla(etiket.replace(/[^\p{L}\p{N}]+/gu, ' '))))
  )
}

/** Whether a field may accuse the phone. The day of a report doesn't. */
function suclayabilirMi({ ad }: EdevletAlani): boolean {
  return /durum/.test(katla(ad)) || !/marka|model|imei|tarih/.test(katla(ad))
}

// --- Messages

/** What the page says beside its fields: the texts of its boxes, and whatever else may matter. */
function mesajlariOku(parcalar: readonly Parca<Yer>[], alanVar: boolean) {
  const sonucVar = parcalar.some(({ yer }) => yer.kutu?.ad === SONUC)
  // Any other page is no answer, whatever it says: "Hizmet geçici olarak kapalıdır."
  const yanitVar = alanVar || parcalar.some(({ yer }) => yer.kutu)
  const mesajlar = new Map<unknown, string>()
  let hataVar = false
  let supheliVar = false
  for (const { ad, metin, yer } of parcalar) {
    if (ad && metin) continue
    // Beside fields, the result's box is no message.
    const kutu = ad || (alanVar && yer.kutu?.ad === SONUC) ? undefined : yer.kutu
    const supheli = ad ? supheliMi(ad) : !gecerMi(metin, yer, alanVar && !sonucVar)
    if (kutu || (supheli && yanitVar)) {
      const soz = ad || metin.replaceAll(RESIM, '')
      mesajlar.set(kutu ?? soz, `${mesajlar.get(kutu ?? soz) ?? ''} ${soz}`)
    }
    hataVar ||= HATA.test(kutu?.ad ?? '')
    supheliVar ||= supheli
  }
  const metinler = Array.from(mesajlar.values(), tekBosluk).filter(Boolean)
  return { mesajlar: [...new Set(metinler)], hataVar, supheliVar }
}

/** Whether something that isn't a field leaves the phone its good name. The nearer to the answer, the stricter. */
function gecerMi(soz: string, { cevre, kutu }: Yer, kutusuz: boolean): boolean {
  if (cevre) return !supheliMi(soz, true) || HIZMET_ADI.test(katla(soz))
  if (kutu && kutu.ad !== 'infoContainer') return anlasilirMi(soz)
  // Pictures only adorn notices.
  return kutu || kutusuz ? duyuruMu(soz.replaceAll(RESIM, '')) : !supheliMi(soz)
}

/** Links lead to other services. */
const HIZMET_ADI = /^kayip ?\/ ?calinti ihbari?(?: bildirimi)?$/

// --- The security code

const SAYFA_KENARLARI = /<(header|footer)(?=[\s/>])[\s\S]*?(?:<\/\1\s*>|$)/gi

function kodIstiyorMu(sayfa: string): boolean {
  if (etiketler(sayfa).some((etiket) => /captcha/i.test(oznitelik(etiket, 'name') ?? '')))
    return true
  const yazi = katla(duzMetin(sayfa.replace(SAYFA_KENARLARI, ' ')))
  return /guvenlik (?:kodu|numara|resmi)/.test(yazi)
}
