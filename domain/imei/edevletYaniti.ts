import type { Registration } from '../fiyat/cihazDurumu'
import { katla } from '../temel/arama'
import { cumleler } from '../temel/cumle'
import {
  betiksiz,
  duzMetin,
  etiketler,
  type Oge,
  ogeler,
  oznitelik,
  paragraflar,
  parcasiz,
  siniflar,
} from '../temel/htmlOku'
import { bekletiyorMu } from './edevletFormu'
import { anlasilirMi, edevletSinifla } from './edevletSonucu'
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
  const { alanlar, kalan } = alanlariAyir(gizlisiz(sayfa))
  const { mesajlar, parcalar, iddialar, hataVar } = mesajlariOku(kalan, alanlar.length > 0)
  const satirlar = [...alanlar.map(satir), ...mesajlar]
  // Which phone is which, nobody can tell.
  const karisik = imeiFromText(satirlar).candidates.length > 1

  const durum = alanlar.find(({ ad }) => katla(ad).includes('durum'))
  const kaynak = alanlar.find(({ ad }) => katla(ad).includes('kaynak'))
  const anlatanlar = alanlar.filter((alan) => !bosMu(alan) && !adMi(alan))
  const digerleri = anlatanlar.filter((alan) => alan !== durum).map(satir)
  const okunmali =
    karisik || hataVar || yarimMi(sayfa) || ![...digerleri, ...parcalar].every(anlasilirMi)

  const bulunan = edevletSinifla(
    [...anlatanlar.filter(suclayabilirMi).map(satir), ...iddialar].join('\n'),
  )
  const temiz = bulunan === 'import_registered' || bulunan === 'passport_registered'
  const oneri = karisik || (temiz && okunmali) ? null : bulunan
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

/** The line was lost on the way, and with it what may have stood further down. */
function yarimMi(sayfa: string): boolean {
  return ['html', 'body', 'table', 'dl'].some(
    (ad) => etiketler(sayfa, ad).length > 0 && ogeler(sayfa, ad).length === 0,
  )
}

/** A hidden box that holds fields is one that the page's script is about to show. */
function gizlisiz(sayfa: string): string {
  const gizliler = ogeler(sayfa, 'div|p|span|ul|section', (etiket) =>
    /display\s*:\s*none/i.test(oznitelik(etiket, 'style') ?? ''),
  )
  return parcasiz(
    sayfa,
    gizliler.filter(({ ic }) => !/<(?:dd|td)[\s>]/i.test(ic)),
  )
}

// --- Fields

interface Cift {
  ad: string
  deger: string
  bas: number
  son: number
}

/** The named values, and the page without them. */
function alanlariAyir(sayfa: string): { alanlar: EdevletAlani[]; kalan: string } {
  const ciftler = [...tanimlar(sayfa), ...tabloSatirlari(sayfa)]
  const alanlar = ciftler.flatMap((cift) => {
    const ad = duzMetin(cift.ad).replace(/ ?:$/, '')
    const deger = duzMetin(cift.deger)
    return ad && deger ? { ad, deger } : []
  })
  return {
    alanlar,
    kalan: parcasiz(
      sayfa,
      ciftler.sort((a, b) => a.bas - b.bas),
    ),
  }
}

function tanimlar(sayfa: string): Cift[] {
  const ogeleri = ogeler(sayfa, 'dt|dd')
  return ogeleri.flatMap((oge, sira) => {
    const sonraki = ogeleri[sira + 1]
    if (oge.ad !== 'dt' || sonraki?.ad !== 'dd') return []
    if (sayfa.slice(oge.son, sonraki.bas).trim()) return []
    return { ad: oge.ic, deger: sonraki.ic, bas: oge.bas, son: sonraki.son }
  })
}

function tabloSatirlari(sayfa: string): Cift[] {
  return ogeler(sayfa, 'tr').flatMap(({ ic, bas, son }) => {
    const [baslik, hucre, ...digerleri] = ogeler(ic, 'th|td')
    if (!baslik || hucre?.ad !== 'td' || digerleri.length > 0) return []
    return { ad: baslik.ic, deger: hucre.ic, bas, son }
  })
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

/** What somebody named, which may be called anything: "Klon". */
const ADLAR =
  /^(?:(?:ticari )?marka|(?:marka )?model(?: (?:adi|bilgileri|bilgisi))?|pazar(?:lama)? (?:adi|ismi)|(?:cihaz|urun|ticari) adi|(?:uretici|ithalatci)(?: (?:adi|firma))?|(?:seri|sorgu|islem) no|tac|renk)$/

const adEtiketiMi = (etiket: string) => ADLAR.test(katla(etiket.replace(/[^\p{L}\p{N}]+/gu, ' ')))

/** A remark is no name, "A2633 (ÇALINTI)", and neither is a field that stands in the same cell. */
function adMi({ ad, deger }: EdevletAlani): boolean {
  const not = /[([][^\d)\]]*(?:[)\]]|$)|kayip|calinti|kapa[lt]/.test(katla(deger))
  const icindekiler = deger.split(':').slice(0, -1)
  return (
    !not && [ad, ...icindekiler.map((soz) => soz.split(/[,;]/).at(-1) ?? '')].every(adEtiketiMi)
  )
}

/** Whether a field may accuse the phone. The day of a report doesn't. */
function suclayabilirMi({ ad }: EdevletAlani): boolean {
  return /durum/.test(katla(ad)) || !/marka|model|imei|tarih/.test(katla(ad))
}

// --- Messages

const HATA_SINIFLARI = ['errorContainer', 'fieldError']
const MESAJ_SINIFLARI = [...HATA_SINIFLARI, 'warningContainer', 'infoContainer', 'successContainer']

const sinifli = (aranan: readonly string[]) => (etiket: string) =>
  siniflar(etiket).some((sinif) => aranan.includes(sinif))

/** What the page says beside its fields, whole and in its parts. */
function mesajlariOku(sayfa: string, alanVar: boolean) {
  const kutular = ogeler(sayfa, 'div|p|span|ul', sinifli(MESAJ_SINIFLARI))
  const kutusuz = parcasiz(sayfa, kutular)
  const sonuclar = ogeler(kutusuz, 'div|p|span|ul', sinifli(['resultContainer']))
  // Beside fields, the rest is only worth reading where it isn't understood.
  const kalanlar = alanVar ? kalanSozler(kutusuz, sonuclar).filter((soz) => !anlasilirMi(soz)) : []
  const okunanlar = alanVar ? kutular : [...kutular, ...sonuclar]
  const mesajlar = [...okunanlar.map(({ ic }) => duzMetin(ic)), ...kalanlar].filter(Boolean)
  return {
    mesajlar: [...new Set(mesajlar)],
    parcalar: [...okunanlar.flatMap(({ ic }) => paragraflar(ic)), ...kalanlar],
    // Beside fields, a notice may be about anything: "Kayıp/Çalıntı İhbar Hattı: 112".
    iddialar: mesajlar.filter((soz) => !alanVar || anlasilirMi(soz) || telefondanMi(soz)),
    hataVar: kutular.some(({ etiket, ic }) => duzMetin(ic) && sinifli(HATA_SINIFLARI)(etiket)),
  }
}

/** What the result's box says beside the fields, and what the page around it tells of this phone. */
function kalanSozler(sayfa: string, sonuclar: readonly Oge[]): string[] {
  const cevresi = paragraflar(baglantisiz(parcasiz(sayfa, sonuclar)))
  return [
    ...sonuclar.flatMap(({ ic }) => paragraflar(baglantisiz(ic))),
    ...(sonuclar.length > 0 ? cevresi.filter(telefondanMi) : cevresi),
  ]
}

const KENARLAR = ['header', 'footer', 'nav']

/** Without the page's edges and the ways on from here: "Yeni sorgulama". */
function baglantisiz(html: string): string {
  const gezinme = ogeler(html, 'header|footer|nav|aside|select|a|button')
  return parcasiz(
    html,
    gezinme.filter(({ ad, ic }) => KENARLAR.includes(ad) || !telefondanMi(duzMetin(ic))),
  )
}

/** Names this phone, or tells what has become of it: "kapatılmıştır". */
function telefondanMi(metin: string): boolean {
  return cumleler(metin).some((soz) =>
    /\b(?:bu|sorgulanan|sorguladiginiz) (?:imei|cihaz|telefon|numara)|(?:m[iu]st[iu]r|kapali(?:dir)?)$/.test(
      soz,
    ),
  )
}

// --- The security code

const SAYFA_KENARLARI = /<(header|footer)(?=[\s/>])[\s\S]*?(?:<\/\1\s*>|$)/gi

function kodIstiyorMu(sayfa: string): boolean {
  if (etiketler(sayfa).some((etiket) => /captcha/i.test(oznitelik(etiket, 'name') ?? '')))
    return true
  const yazi = katla(duzMetin(sayfa.replace(SAYFA_KENARLARI, ' ')))
  return /guvenlik (?:kodu|numara|resmi)/.test(yazi)
}
