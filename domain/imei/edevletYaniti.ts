import type { Registration } from '../fiyat/cihazDurumu'
import { katla } from '../temel/arama'
import {
  betiksiz,
  duzMetin,
  etiketler,
  ogeler,
  oznitelik,
  parcasiz,
  siniflar,
} from '../temel/htmlOku'
import { bekletiyorMu } from './edevletFormu'
import { edevletSinifla, sorunAnar, yalnizKayitMi, zararsizMi } from './edevletSonucu'

// What the state's register answered, read from a page that was made for people.

export interface EdevletAlani {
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
  const { mesajlar, hataVar } = mesajlariOku(kalan, alanlar.length > 0)
  const satirlar = [...alanlar.map(satir), ...mesajlar]

  const durumlar = alanlar.filter(({ ad }) => katla(ad).includes('durum'))
  const kaynaklar = alanlar.filter(({ ad }) => katla(ad).includes('kaynak'))
  const okunmali =
    yarimMi(sayfa) ||
    alanlar.some((alan) => !durumlar.includes(alan) && !alanZararsizMi(alan)) ||
    (alanlar.length > 0 && !mesajlar.every((mesaj) => zararsizMi(mesaj)))
  const kayit = durumlar.length ? [...durumlar, ...kaynaklar].map(({ deger }) => deger) : mesajlar
  const belirsiz = okunmali || (durumlar.length > 0 && !kayit.every(yalnizKayitMi))
  const oneri = edevletSinifla(belirsiz ? '' : kayit.join('\n'), [
    ...alanlar.filter(kayittanMi).map(satir),
    ...mesajlar,
  ])
  return {
    alanlar,
    mesajlar,
    metin: satirlar.join('\n') || null,
    durum: durumMetni(durumlar[0], kaynaklar[0]) ?? (mesajlar.join(' · ') || null),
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

/** Names that a maker gave. One of them may be "Klon". */
const ADLAR =
  /^(?:(?:ticari )?marka|(?:marka )?model(?: (?:adi|bilgileri|bilgisi))?|pazar(?:lama)? (?:adi|ismi)|(?:cihaz|urun|ticari) adi|uretici(?: (?:adi|firma))?)$/

/** But no phone is called "A2633 (ÇALINTI)". */
const ISARET = /kayip|calinti|kapa[lt]|iptal|klonlan|kopyalan|\bliste/

const adiMi = ({ ad, deger }: EdevletAlani) =>
  ADLAR.test(katla(ad.replace(/[^\p{L}\p{N}]+/gu, ' '))) && !ISARET.test(katla(deger))

/** Whether a field tells of the registration. A date or an empty one, such as "Kayıp ihbarı: -", doesn't. */
function kayittanMi(alan: EdevletAlani): boolean {
  const ad = katla(alan.ad)
  return !adiMi(alan) && !bosMu(alan) && (/durum/.test(ad) || !/marka|model|imei|tarih/.test(ad))
}

function alanZararsizMi(alan: EdevletAlani): boolean {
  return adiMi(alan) || bosMu(alan) || zararsizMi(satir(alan))
}

// --- Messages

const HATA_SINIFLARI = ['errorContainer', 'fieldError']
const MESAJ_SINIFLARI = [...HATA_SINIFLARI, 'warningContainer', 'infoContainer', 'successContainer']

const sinifli = (aranan: readonly string[]) => (etiket: string) =>
  siniflar(etiket).some((sinif) => aranan.includes(sinif))

/** What the page says beside its fields. Of its running text, only what tells of a trouble. */
function mesajlariOku(sayfa: string, alanVar: boolean): { mesajlar: string[]; hataVar: boolean } {
  const kutular = ogeler(sayfa, 'div|p|span|ul', sinifli(MESAJ_SINIFLARI)).map((kutu) => ({
    ...kutu,
    metin: duzMetin(kutu.ic),
  }))
  const kutusuz = parcasiz(sayfa, kutular)
  const sonuclar = ogeler(kutusuz, 'div|p|span|ul', sinifli(['resultContainer']))
  const serbestler = alanVar ? metinler(parcasiz(kutusuz, sonuclar)).filter(sorunAnar) : []
  const hepsi = [
    ...kutular.map(({ metin }) => metin),
    ...sonuclar.map(({ ic }) => duzMetin(dugmesiz(ic))),
    ...serbestler,
  ]
  return {
    mesajlar: [...new Set(hepsi.filter(Boolean))],
    hataVar: kutular.some(({ metin, etiket }) => metin && sinifli(HATA_SINIFLARI)(etiket)),
  }
}

/** Without the ways on from here: "Yeni sorgulama", "Kapat". */
function dugmesiz(html: string): string {
  const dugmeler = ogeler(html, 'a|button').filter(({ ic }) => {
    const yazi = duzMetin(ic)
    return /^(?:kapat|iptal)$/.test(katla(yazi)) || !sorunAnar(yazi)
  })
  return parcasiz(html, dugmeler)
}

const SATIR_ICI = 'a|b|i|u|em|strong|small|span|font|br|img'
const BLOK = new RegExp(`</?(?!(?:${SATIR_ICI})[\\s/>])[a-z][^>]*(?:>|$)`, 'i')

/** A page's running text, paragraph by paragraph, without its menus and links. */
function metinler(sayfa: string): string[] {
  const gezinme = ogeler(sayfa, 'header|footer|nav|aside|a|button|select')
  return parcasiz(sayfa, gezinme).split(BLOK).map(duzMetin)
}

// --- The security code

const SAYFA_KENARLARI = /<(header|footer)(?=[\s/>])[\s\S]*?(?:<\/\1\s*>|$)/gi

function kodIstiyorMu(sayfa: string): boolean {
  if (etiketler(sayfa).some((etiket) => /captcha/i.test(oznitelik(etiket, 'name') ?? '')))
    return true
  const yazi = katla(duzMetin(sayfa.replace(SAYFA_KENARLARI, ' ')))
  return /guvenlik (?:kodu|numara|resmi)/.test(yazi)
}
