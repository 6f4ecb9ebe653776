import { Decimal } from 'decimal.js'
import type { BelgeKosulu } from '../belge/cevaplar'
import { katla, metindeGecer } from '../temel/arama'
import { type TlTutar, todayIstanbul } from '../temel/bicim'
import { arananRakamlar } from '../temel/kisi'
import { adSirasi } from '../temel/siralama'

// The phones that a shop has on hand: grouped by brand, searched and sorted, alike on every screen.

/** What is known of one phone on hand. */
export interface StokCihazOzeti {
  /** As `markaAdi` names it. */
  marka: string
  model: string | null
  storageGb: number | null
  renk: string | null
  /** Whom the shop bought it from. */
  kimden: string | null
  kimdenTelefon: string | null
}

/** "Elinizde, 12 gündür". What was bought last evening hasn't been there for a whole day yet. */
export function elindeMetni(
  { daysInStock, acquiredAt }: { daysInStock: number; acquiredAt: string },
  bugun: string,
): string {
  if (daysInStock > 0) return `Elinizde, ${daysInStock} gündür`
  return `Elinizde, ${todayIstanbul(acquiredAt) === bugun ? 'bugün' : 'dün'} alındı`
}

type Garantili = Partial<
  Pick<BelgeKosulu, 'deviceKind' | 'warrantyType' | 'warrantyMonthsLeft'>
> & { acquiredAt: string | null }

/**
 * A phone on hand as it is today: what its maker's warranty had left was noted when it came in. That of a new
 * phone begins with its sale.
 */
export function bugunkuGarantiyle<Cihaz extends Garantili>(cihaz: Cihaz, bugun: string): Cihaz {
  const { deviceKind, warrantyMonthsLeft: yazilan, acquiredAt } = cihaz
  if (!yazilan || !acquiredAt || (deviceKind && deviceKind !== 'used')) return cihaz
  const warrantyMonthsLeft = Math.max(yazilan - gecenAy(todayIstanbul(acquiredAt), bugun), 0)
  return { ...cihaz, warrantyMonthsLeft, ...(!warrantyMonthsLeft && { warrantyType: 'none' }) }
}

/** Whole months from one day to another. */
function gecenAy(ilk: string, son: string): number {
  const [ilkAy = 0, sonAy = 0] = [ilk, son].map(
    (gun) => 12 * Number(gun.slice(0, 4)) + Number(gun.slice(5, 7)),
  )
  return sonAy - ilkAy - Number(son.slice(8) < ilk.slice(8))
}

// --- Brands

/** Holds the phones of which no brand is known. */
export const DIGER_MARKA = 'Diğer'

/** Stands for all brands where one is chosen. */
export const TUM_MARKALAR = 'Tümü'

export interface MarkaGrubu {
  marka: string
  adet: number
}

type Markali = { marka: string | null }

/** The brand as the catalog writes it. `bilinenler` are the catalog's brands in their order. */
export function markaAdi({ marka }: Markali, bilinenler: readonly string[] = []): string {
  const yazilan = marka?.trim()
  if (!yazilan) return DIGER_MARKA
  // Most are written right already, and folding every brand for each of many phones takes long.
  if (bilinenler.includes(yazilan)) return yazilan
  const katli = katla(yazilan)
  return bilinenler.find((bilinen) => katla(bilinen) === katli) ?? yazilan
}

/** In the catalog's order; then the brands that it lacks, the largest first. */
export function markaGruplari(
  cihazlar: readonly Markali[],
  bilinenler: readonly string[] = [],
): MarkaGrubu[] {
  const adetler = new Map<string, number>()
  for (const cihaz of cihazlar) {
    const marka = markaAdi(cihaz, bilinenler)
    adetler.set(marka, (adetler.get(marka) ?? 0) + 1)
  }
  const yeri = (marka: string) => {
    if (marka === DIGER_MARKA) return bilinenler.length + 1
    const sira = bilinenler.indexOf(marka)
    return sira < 0 ? bilinenler.length : sira
  }
  return Array.from(adetler, ([marka, adet]) => ({ marka, adet })).sort(
    (a, b) => yeri(a.marka) - yeri(b.marka) || b.adet - a.adet || adSirasi(a.marka, b.marka),
  )
}

// --- Search

interface KatliCihaz {
  metin: string
  /** The seller's number without its beginning, which is typed in many ways. */
  telefon: string
}

const ulkeKodsuz = (numara: string) => numara.replace(/^(?:90|0)/, '')

function cihazKatla(cihaz: StokCihazOzeti): KatliCihaz {
  const { marka, model, storageGb, renk, kimden, kimdenTelefon } = cihaz
  const hafiza = storageGb ? `${storageGb} gb ${storageGb}gb` : null
  return {
    metin: katla([marka, model, hafiza, renk, kimden].filter(Boolean).join(' ')),
    telefon: ulkeKodsuz(kimdenTelefon?.replace(/\D/g, '') ?? ''),
  }
}

const NUMARA_PARCASI = /^\d{3,}$/

function eslesen(sorgu: string): (cihaz: KatliCihaz) => boolean {
  const kelimeler = katla(sorgu)
    .split(' ')
    .map((kelime) => ({ kelime, numara: ulkeKodsuz(kelime) }))
  const yazilanNumara = ulkeKodsuz(arananRakamlar(sorgu) ?? '')
  const numaradan = (telefon: string, numara: string) =>
    NUMARA_PARCASI.test(numara) && telefon.includes(numara)
  return ({ metin, telefon }) =>
    numaradan(telefon, yazilanNumara) ||
    kelimeler.every(
      ({ kelime, numara }) => metindeGecer(metin, kelime) || numaradan(telefon, numara),
    )
}

/** Whether each typed word names the phone, its storage, its colour or who sold it to the shop. */
export function stokEslesir(cihaz: StokCihazOzeti, sorgu: string): boolean {
  return eslesen(sorgu)(cihazKatla(cihaz))
}

interface StokDizini<T> {
  /** What `stokEslesir` lets through or a part of an IMEI finds, in the list's own order. */
  suz(sorgu: string): T[]
}

type Imeili = { imei1: string; imei2: string | null }

/** Digits of an IMEI; fewer would find too many. */
const IMEI_PARCASI = /^\d{4,}$/

/**
 * Folds a list once, so that each key press only compares. Build it where the list changes, not where
 * the typed text does.
 */
export function stokDizini<T>(
  cihazlar: readonly T[],
  ozet: (cihaz: T) => StokCihazOzeti,
  /** Null where this phone can't open the record. */
  kayit: (cihaz: T) => Imeili | null,
): StokDizini<T> {
  const katlilar = cihazlar.map((cihaz) => ({ cihaz, katli: cihazKatla(ozet(cihaz)) }))
  return {
    suz(sorgu) {
      const eslesir = eslesen(sorgu)
      const rakamlar = sorgu.replace(/\s/g, '')
      const imeiyle = (cihaz: T) => {
        const { imei1, imei2 } = kayit(cihaz) ?? {}
        return imei1?.includes(rakamlar) || imei2?.includes(rakamlar)
      }
      const imeiMi = IMEI_PARCASI.test(rakamlar)
      return katlilar
        .filter(({ cihaz, katli }) => eslesir(katli) || (imeiMi && imeiyle(cihaz)))
        .map(({ cihaz }) => cihaz)
    },
  }
}

// --- Order

export const STOK_SIRALARI = [
  { id: 'yeni', ad: 'En yeni' },
  { id: 'eski', ad: 'En eski' },
  { id: 'model', ad: 'Model' },
  { id: 'fiyat_artan', ad: 'Fiyat ↑' },
  { id: 'fiyat_azalan', ad: 'Fiyat ↓' },
] as const
export type StokSirasi = (typeof STOK_SIRALARI)[number]['id']

type SiraAnahtari = Pick<StokCihazOzeti, 'marka' | 'model' | 'storageGb'> & {
  /** When the phone came into stock, as an ISO time. */
  tarih: string
  /** What the shop paid. */
  fiyat: TlTutar | null
}

type Karsilastirma = (a: SiraAnahtari, b: SiraAnahtari) => number

const yeniOnce: Karsilastirma = (a, b) => (a.tarih === b.tarih ? 0 : a.tarih < b.tarih ? 1 : -1)

/** Phones without a price come last, whichever way the others go. */
const fiyatSirasi =
  (yon: 1 | -1): Karsilastirma =>
  (a, b) => {
    if (a.fiyat === null || b.fiyat === null) {
      return Number(a.fiyat === null) - Number(b.fiyat === null) || yeniOnce(a, b)
    }
    return yon * new Decimal(a.fiyat).cmp(b.fiyat) || yeniOnce(a, b)
  }

const tamAd = ({ marka, model }: SiraAnahtari) => [marka, model].filter(Boolean).join(' ')

const SIRALAR: Readonly<Record<StokSirasi, Karsilastirma>> = {
  yeni: yeniOnce,
  eski: (a, b) => yeniOnce(b, a),
  model: (a, b) =>
    adSirasi(tamAd(a), tamAd(b)) || (a.storageGb ?? 0) - (b.storageGb ?? 0) || yeniOnce(a, b),
  fiyat_artan: fiyatSirasi(1),
  fiyat_azalan: fiyatSirasi(-1),
}

export function stokSirala<T>(
  cihazlar: readonly T[],
  sira: StokSirasi,
  anahtar: (cihaz: T) => SiraAnahtari,
): T[] {
  return cihazlar
    .map((cihaz) => ({ cihaz, anahtar: anahtar(cihaz) }))
    .sort((a, b) => SIRALAR[sira](a.anahtar, b.anahtar))
    .map(({ cihaz }) => cihaz)
}
