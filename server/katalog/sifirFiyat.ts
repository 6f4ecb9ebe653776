import type { HafizaliModel, NewPriceRef, SifirIlani, SifirSatiri, SifirTeklifi } from '@/domain'
import { tl } from '../kasa'
import type { Veritabani } from '../veritabani'
import { iso, SAAT } from '../zaman'
import { type KatalogTelefonu, katalogOku } from './katalog'
import { saklanan } from './saklanan'

// What new phones cost: at stores, with the sellers of marketplaces, and with their makers.

/** One price a seller and colour, in kuruş. The store itself sells where no seller is named. */
export const SIFIR_FIYAT_SEMASI = `
  CREATE TABLE new_prices (
    catalogId TEXT NOT NULL REFERENCES catalog (id), kind TEXT NOT NULL, store TEXT NOT NULL,
    seller TEXT NOT NULL DEFAULT '', color TEXT NOT NULL DEFAULT '', amount INTEGER NOT NULL,
    url TEXT, observedAt TEXT NOT NULL, PRIMARY KEY (catalogId, kind, store, seller, color));
`

export interface GorulenFiyat {
  catalogId: string
  kind: 'market' | 'official'
  store: string
  seller?: string | null
  color?: string | null
  amount: number
  url?: string | null
  observedAt: string
}

/** A price that was seen again takes the place of the one before it. */
export function sifirFiyatYaz(db: Veritabani, fiyat: GorulenFiyat): void {
  db.yaz(
    `INSERT INTO new_prices (catalogId, kind, store, seller, color, amount, url, observedAt)
     VALUES (?, ?, ?, ?, ?, ?, ?, ?)
     ON CONFLICT DO UPDATE SET amount = excluded.amount, url = excluded.url,
       observedAt = excluded.observedAt WHERE excluded.observedAt >= observedAt`,
    fiyat.catalogId,
    fiyat.kind,
    fiyat.store,
    fiyat.seller ?? '',
    fiyat.color ?? '',
    fiyat.amount,
    fiyat.url,
    fiyat.observedAt,
  )
}

/** A price that nobody saw for longer is no longer today's. */
const GUNCEL_SAAT = 48

/** The first price of a phone's list, read alone: it is asked for at every keystroke. */
export function sifirFiyati(db: Veritabani, catalogId: string, simdi: number): NewPriceRef | null {
  const satir = db.tek<Omit<NewPriceRef, 'priceTry'> & { amount: number }>(
    `SELECT kind AS source, store, amount, observedAt FROM new_prices WHERE catalogId = ?
     ORDER BY kind = 'official', observedAt < ?, amount LIMIT 1`,
    catalogId,
    iso(simdi - GUNCEL_SAAT * SAAT),
  )
  if (!satir) return null
  const { amount, ...fiyat } = satir
  return { ...fiyat, priceTry: tl(amount) }
}

type Fiyat = SifirIlani & { catalogId: string; kind: GorulenFiyat['kind'] }

/** Cheapest first. */
const fiyatlar = saklanan((db, simdi): Map<string, Fiyat[]> => {
  const enEski = iso(simdi - GUNCEL_SAAT * SAAT)
  const satirlar = db.hepsi<Required<GorulenFiyat>>('SELECT * FROM new_prices ORDER BY amount')
  return Map.groupBy(
    satirlar.map(({ amount, seller, color, ...fiyat }) => ({
      ...fiyat,
      seller: seller || null,
      color: color || null,
      priceTry: tl(amount),
      fresh: fiyat.observedAt >= enEski,
    })),
    ({ catalogId }) => catalogId,
  )
})

/** The new prices of every phone that has one, by its catalog id. */
export const sifirSatirlari = saklanan((db, simdi): Map<string, SifirSatiri> => {
  const hepsi = fiyatlar(db, simdi)
  return new Map(
    katalogOku(db, simdi).telefonlar.flatMap((telefon) => {
      const bulunan = hepsi.get(telefon.catalogId)
      return bulunan ? [[telefon.catalogId, sifirSatiri(telefon, bulunan)] as const] : []
    }),
  )
})

function sifirSatiri(
  { brand, model, storageGb, bilgi }: KatalogTelefonu,
  bulunan: readonly Fiyat[],
): SifirSatiri {
  const pazar = bulunan.filter(({ kind }) => kind === 'market')
  const guncel = pazar.filter(({ fresh }) => fresh)
  const eski = pazar.filter(({ fresh }) => !fresh)
  const resmi = bulunan.find(({ kind }) => kind === 'official')
  return {
    brand,
    model,
    storageGb,
    // Yesterday's bargain must not stand before what stores ask today.
    offers: ilkler(guncel.length > 0 ? guncel : eski, ({ store }) => store).map(teklif),
    official: resmi
      ? {
          store: resmi.store,
          priceTry: resmi.priceTry,
          observedAt: resmi.observedAt,
          url: resmi.url,
        }
      : null,
    colors: ilkler([...guncel, ...eski], ({ color }) => color).flatMap((fiyat) =>
      fiyat.color ? [{ ...teklif(fiyat), color: fiyat.color }] : [],
    ),
    modelColors: bilgi.colors,
    releaseDate: bilgi.releaseDate,
  }
}

function ilkler<T>(liste: readonly T[], anahtari: (oge: T) => unknown): T[] {
  return [...Map.groupBy(liste, anahtari).values()].flatMap(([ilk]) => ilk ?? [])
}

const teklif = ({ store, priceTry, observedAt, fresh, url, color }: Fiyat): SifirTeklifi => ({
  store,
  priceTry,
  observedAt,
  fresh,
  url,
  color,
})

/** Everybody who sells a phone new, cheapest first. */
export function sifirIlanlari(db: Veritabani, aranan: HafizaliModel, simdi: number): SifirIlani[] {
  const telefon = katalogOku(db, simdi).telefonlar.find(
    ({ brand, model, storageGb }) =>
      brand === aranan.brand && model === aranan.model && storageGb === aranan.storageGb,
  )
  const bulunan = (telefon && fiyatlar(db, simdi).get(telefon.catalogId)) ?? []
  const pazar = bulunan.filter(({ kind }) => kind === 'market')
  return pazar
    .filter((fiyat) => fiyat.seller || !pazar.some((ilan) => ilan.seller && ayniIlan(ilan, fiyat)))
    .map((fiyat) => ({ ...teklif(fiyat), seller: fiyat.seller }))
}

/** Where one source names the seller of a marketplace, another may know the marketplace only. */
const ayniIlan = (a: Fiyat, b: Fiyat) =>
  a.store === b.store && a.priceTry === b.priceTry && a.color === b.color
