import { tekBosluk, varlikCoz } from '@/domain'
import { GSMARENA } from '../adresler'
import { KaynakBicimHatasi } from '../hata'
import { etiketsiz } from '../html'

// Small rules that all pages of the specification site share.

const ENGEL_ISARETI =
  /challenges\.cloudflare\.com|cf-turnstile|cf_chl_opt|<title>\s*Just a moment|Attention Required! \| Cloudflare/i

/** Whether the site answered with a test for robots in place of the page. */
function gsmEngelMi(html: string): boolean {
  return ENGEL_ISARETI.test(html)
}

export function bicimHatasi(mesaj: string): KaynakBicimHatasi {
  return new KaynakBicimHatasi('gsmarena', mesaj)
}

export function engelDenetle(html: string): void {
  if (gsmEngelMi(html)) throw bicimHatasi('Cloudflare engel sayfası')
}

/** The number by which the site knows a device or a maker: the end of its path. */
export function gsmKimlik(yol: string): number | null {
  const [, no] = /-(\d+)\.php$/.exec(yol) ?? []
  return no ? Number(no) : null
}

export function gsmAdres(yol: string): string {
  return yol.startsWith('http') ? yol : GSMARENA + yol
}

/** Names are cut off on the site, and sometimes within parentheses. */
export function parantezKapat(metin: string): string {
  const fazla = metin.split('(').length - metin.split(')').length
  return metin + ')'.repeat(Math.max(fazla, 0))
}

/** The text of a cell or heading. Only its own line breaks stay, and no empty line. */
export function hucreMetni(html: string): string {
  const satirlar = html.replace(/\s+/g, ' ').replace(/<br ?\/?>/gi, '\n')
  return varlikCoz(etiketsiz(satirlar, '')).split('\n').map(tekBosluk).filter(Boolean).join('\n')
}

// --- Dates, as precise as the site tells them: "2024", "2024-03" or "2024-03-07"

const AYLAR = [
  'january',
  'february',
  'march',
  'april',
  'may',
  'june',
  'july',
  'august',
  'september',
  'october',
  'november',
  'december',
]

/** "Sep" and "September" are "09". */
export function ayNo(ad: string): string | null {
  const sira = AYLAR.findIndex((ay) => ad.length >= 3 && ay.startsWith(ad.toLowerCase()))
  return sira < 0 ? null : String(sira + 1).padStart(2, '0')
}

const TARIH = /\b((?:19|20)\d\d)(?:,\s+([a-z]+)(?:\s+([12]\d|3[01]|0?[1-9])(?!\d))?)?/i

/** The first date of a text such as "2023, September 12". */
export function gsmTarih(metin: string): string | null {
  const [, yil, ayAdi = '', gun] = TARIH.exec(metin) ?? []
  const ay = ayNo(ayAdi)
  if (!yil || !ay) return yil ?? null
  return gun ? `${yil}-${ay}-${gun.padStart(2, '0')}` : `${yil}-${ay}`
}

/** The date behind a mark on the last line. */
export function isaretinTarihi(metin: string, isaret: RegExp): string | null {
  const [, kalan = ''] = metin.slice(metin.lastIndexOf('\n') + 1).split(isaret, 2)
  return gsmTarih(kalan)
}

const DURUMLAR = [
  [/^available/i, 'satista'],
  [/^coming soon/i, 'yakinda'],
  [/^discontinued/i, 'durduruldu'],
  [/^cancell?ed/i, 'iptal'],
  [/^rumou?red/i, 'soylenti'],
] as const

export type GsmDurumu = (typeof DURUMLAR)[number][1] | 'bilinmiyor'

export function gsmDurum(yazilan: string): {
  durum: GsmDurumu
  cikis: string | null
  beklenenCikis: string | null
} {
  const metin = yazilan.trim()
  const durum = DURUMLAR.find(([bas]) => bas.test(metin))?.[1] ?? 'bilinmiyor'
  return {
    durum,
    cikis: durum === 'satista' ? isaretinTarihi(metin, /released\s/i) : null,
    beklenenCikis: durum === 'yakinda' ? isaretinTarihi(metin, /release\s/i) : null,
  }
}

// --- Storage and prices

export interface GsmHafizasi {
  depolamaGb: number
  ramGb: number | null
}

const GB = { TB: 1024, GB: 1, MB: 1 / 1024 }
const HAFIZA = /^(\d+(?:\.\d+)?)\s*(GB|TB|MB)(?:\s+(\d+(?:\.\d+)?)\s*(GB|MB)\s+RAM)?/i

/** "128GB 8GB RAM, 256GB 12GB RAM" */
export function gsmHafizalar(metin: string): GsmHafizasi[] {
  const gb = (sayi: string, birim = 'GB') =>
    Number(sayi) * GB[birim.toUpperCase() as keyof typeof GB]
  const hafizalar = new Map<string, GsmHafizasi>()
  for (const parca of metin.split(',')) {
    const [, depolama, birim, ram, ramBirimi] = HAFIZA.exec(parca.trim()) ?? []
    if (!depolama || gb(depolama, birim) < 1) continue
    const hafiza = { depolamaGb: gb(depolama, birim), ramGb: ram ? gb(ram, ramBirimi) : null }
    hafizalar.set(`${hafiza.depolamaGb}/${hafiza.ramGb}`, hafiza)
  }
  return [...hafizalar.values()]
}

export interface GsmFiyati {
  /** "EUR" */
  para: string
  tutar: string
}

const PARA_ISARETLERI: Record<string, string> = { $: 'USD', '€': 'EUR', '£': 'GBP', '₹': 'INR' }
const TUTAR = String.raw`(\d[\d,]*(?:\.\d+)?)`
const FIYAT = new RegExp(`^(?:([$€£₹]) ?${TUTAR}|(?:About )?${TUTAR} ([A-Z]{3}))$`)

/** "$ 1,199.99 / € 1,449.00", the first amount of each currency. */
export function gsmFiyatlar(metin: string): GsmFiyati[] {
  const fiyatlar = new Map<string, GsmFiyati>()
  for (const parca of metin.split('/')) {
    const [, isaret, isaretli, kodlu, kod] = FIYAT.exec(tekBosluk(parca)) ?? []
    const para = isaret ? PARA_ISARETLERI[isaret] : kod
    const tutar = (isaretli ?? kodlu)?.replaceAll(',', '')
    if (para && tutar && !fiyatlar.has(para)) fiyatlar.set(para, { para, tutar })
  }
  return [...fiyatlar.values()]
}
