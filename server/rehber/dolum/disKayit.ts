import { kayitMi, normalizeTrPhoneAny, tekBosluk } from '@/domain'
import { cleanEmails } from './eposta'
import { resolveIlIlce } from './ilIlce'
import { varnocuMu } from './telefoncu'

/** Turns what a scan of the map service brought home into places, and counts what it leaves out. */

export interface DisYer {
  /** The place's id at the source. */
  sourceId: string
  name: string
  category: string | null
  categories: string[]
  il: string | null
  ilce: string | null
  mahalle: string | null
  address: string | null
  postalCode: string | null
  lat: number
  lng: number
  phone: string | null
  website: string | null
  emails: string[]
  ownerName: string | null
  rating: number | null
  reviewCount: number | null
  openHours: Record<string, string[]> | null
  mapsUrl: string | null
  status: string | null
}

type AtlamaNedeni =
  'bozuk_satir' | 'kimlik_yok' | 'ad_yok' | 'konum_yok' | 'turkiye_disi' | 'varnocu_degil'

export type DisYerSonucu =
  { ok: true; place: DisYer } | { ok: false; reason: Exclude<AtlamaNedeni, 'bozuk_satir'> }

/** One line of clean text, or null for anything else. */
export function temizMetin(deger: unknown, enUzun: number): string | null {
  if (typeof deger !== 'string') return null
  // Other programs turn "İ" into an "i" followed by a separate dot.
  return tekBosluk(deger.normalize('NFC').replaceAll('i\u0307', 'i')).slice(0, enUzun) || null
}

const kayit = (deger: unknown): Record<string, unknown> => (kayitMi(deger) ? deger : {})
const liste = (deger: unknown): unknown[] => (Array.isArray(deger) ? deger : [])
const sonluSayi = (deger: unknown) =>
  typeof deger === 'number' && Number.isFinite(deger) ? deger : null

function webAdresi(deger: unknown, enUzun: number): string | null {
  const adres = temizMetin(deger, enUzun)
  return adres && /^https?:\/\//i.test(adres) ? adres : null
}

// --- A whole export

export interface OkunanTarama {
  rows: DisYer[]
  skip: Partial<Record<AtlamaNedeni, number>>
}

/** Reads one JSON list, or a record on each line. */
export function readScrape(metin: string): OkunanTarama {
  const rows: DisYer[] = []
  const skip: OkunanTarama['skip'] = {}
  const atla = (neden: AtlamaNedeni) => {
    skip[neden] = (skip[neden] ?? 0) + 1
  }
  const gorulen = new Set<string>()
  for (const ham of hamKayitlar(metin, () => atla('bozuk_satir'))) {
    const id = temizMetin(kayit(ham).place_id, 200)
    // The first record of a place decides, also when it is no good.
    if (id && gorulen.has(id)) continue
    if (id) gorulen.add(id)
    const sonuc = placeFromScraper(ham)
    if (sonuc.ok) rows.push(sonuc.place)
    else atla(sonuc.reason)
  }
  return { rows, skip }
}

/** A broken list fails as a whole; a broken line costs only itself. */
export function hamKayitlar(metin: string, bozuk: () => void): unknown[] {
  const duz = metin.trim()
  if (duz.startsWith('[')) return JSON.parse(duz)
  return duz.split('\n').flatMap((satir) => {
    if (!satir.trim()) return []
    try {
      return [JSON.parse(satir)]
    } catch {
      bozuk()
      return []
    }
  })
}

// --- One record

export function placeFromScraper(ham: unknown): DisYerSonucu {
  const disKayit = kayit(ham)
  const sourceId = temizMetin(disKayit.place_id, 200)
  if (!sourceId) return { ok: false, reason: 'kimlik_yok' }
  const name = temizMetin(disKayit.title, 200)
  if (!name) return { ok: false, reason: 'ad_yok' }
  const konum = konumOku(disKayit)
  if (!konum) return { ok: false, reason: 'konum_yok' }
  const adres = kayit(disKayit.complete_address)
  const ulke = temizMetin(adres.country, 10)
  if (ulke && ulke !== 'TR') return { ok: false, reason: 'turkiye_disi' }
  const categories = liste(disKayit.categories)
    .map((tur) => temizMetin(tur, 120))
    .filter((tur) => tur !== null)
    .slice(0, 12)
  const category = temizMetin(disKayit.category, 120) ?? categories[0] ?? null
  if (!varnocuMu({ name, category, categories }).ok) return { ok: false, reason: 'varnocu_degil' }

  const address = temizMetin(disKayit.address, 500)
  const place = {
    sourceId,
    name,
    category,
    categories,
    ...resolveIlIlce(temizMetin(adres.state, 80), temizMetin(adres.city, 80), address),
    mahalle: temizMetin(adres.borough, 120),
    address,
    postalCode: temizMetin(adres.postal_code, 10),
    ...konum,
    phone: normalizeTrPhoneAny(temizMetin(disKayit.phone, 40)),
    website: webAdresi(disKayit.web_site, 500),
    emails: cleanEmails(liste(disKayit.emails)),
    ownerName: sahipAdi(kayit(disKayit.owner).name, name),
    rating: puanOku(disKayit.review_rating),
    reviewCount: adetOku(disKayit.review_count),
    openHours: saatleriOku(disKayit.open_hours),
    mapsUrl: webAdresi(disKayit.link, 1000),
    status: temizMetin(disKayit.status, 80),
  }
  return { ok: true, place }
}

const altiHane = (derece: number) => Math.round(derece * 1_000_000) / 1_000_000

function konumOku(disKayit: Record<string, unknown>) {
  const lat = sonluSayi(disKayit.latitude)
  // Some exports misspell it.
  const lng = sonluSayi(disKayit.longitude) ?? sonluSayi(disKayit.longtitude)
  if (lat === null || lng === null || Math.abs(lat) > 90 || Math.abs(lng) > 180) return null
  return { lat: altiHane(lat), lng: altiHane(lng) }
}

const SAHIP_EKI = /\s*\((?:sah[iİ]b[iİ]|owner)\)$/iu

/** Often it is only the shop's own name again. */
function sahipAdi(yazilan: unknown, isletmeAdi: string): string | null {
  const ad = temizMetin(yazilan, 200)?.replace(SAHIP_EKI, '').trim()
  const kucuk = (metin: string) => metin.toLocaleLowerCase('tr')
  return ad && kucuk(ad) !== kucuk(isletmeAdi) ? ad : null
}

function puanOku(deger: unknown): number | null {
  const puan = sonluSayi(deger)
  return puan !== null && puan >= 0 && puan <= 5 ? Math.round(puan * 10) / 10 : null
}

function adetOku(deger: unknown): number | null {
  const adet = sonluSayi(deger)
  return adet !== null && adet >= 0 ? Math.trunc(adet) : null
}

function saatleriOku(deger: unknown): Record<string, string[]> | null {
  const gunler = Object.entries(kayit(deger)).flatMap(([gun, saatler]) =>
    Array.isArray(saatler)
      ? [[gun.slice(0, 20), saatler.slice(0, 4).map((saat) => `${saat}`.slice(0, 40))] as const]
      : [],
  )
  return gunler.length > 0 ? Object.fromEntries(gunler) : null
}
