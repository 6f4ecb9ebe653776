import type { ZodType } from 'zod'
import { MarketListingRow, ModelColorsRow, ModelSpecsRow, NewPriceRow } from '@/contract'
import { type HafizaliModel, tlYaz } from '@/domain'
import { kurus } from '../kasa'
import type { Veritabani } from '../veritabani'
import { hafizaYaz } from './katalog'
import { sifirFiyatYaz } from './sifirFiyat'

/** What a collector brings, as it read it: nothing of it has been checked. */
interface Teslimat {
  rows?: readonly unknown[]
  listings?: readonly unknown[]
  specs?: readonly unknown[]
  modelColors?: readonly unknown[]
}

/**
 * Takes what a collector brings into the catalog. A row that isn't as it should be, or that names a
 * model nobody knows, costs only itself.
 */
export function teslimAl(db: Veritabani, teslimat: Teslimat): void {
  const fiyatlar = [
    ...gecerliler(NewPriceRow, teslimat.rows),
    ...gecerliler(MarketListingRow, teslimat.listings).map(({ marketplace: store, ...ilan }) => ({
      ...ilan,
      kind: 'market' as const,
      store,
    })),
  ]
  for (const fiyat of fiyatlar) {
    const amount = kurus(tlYaz(fiyat.priceTry))
    const catalogId = amount > 0 && satilanTelefon(db, fiyat)
    if (catalogId) sifirFiyatYaz(db, { ...fiyat, catalogId, amount })
  }
  for (const { brand, model, source, url, specs } of gecerliler(ModelSpecsRow, teslimat.specs)) {
    // A source that tells less doesn't take away what another one told.
    db.yaz(
      `UPDATE phone_models SET specs = ?, specSource = ?, specUrl = ?
       WHERE brand = ? AND model = ? AND (specSource = ? OR json_array_length(specs) <= ?)`,
      JSON.stringify(specs),
      source,
      url,
      brand,
      model,
      source,
      specs.length,
    )
  }
  for (const { brand, model, colors } of gecerliler(ModelColorsRow, teslimat.modelColors)) {
    // A page may show only some of a model's colours.
    db.yaz(
      `UPDATE phone_models SET colors = (SELECT json_group_array(DISTINCT value) FROM (
         SELECT value FROM json_each(colors) UNION ALL SELECT value FROM json_each(?)))
       WHERE brand = ? AND model = ?`,
      JSON.stringify(colors),
      brand,
      model,
    )
  }
}

function gecerliler<T>(sema: ZodType<T>, satirlar: readonly unknown[] = []): T[] {
  return satirlar.flatMap((satir) => sema.safeParse(satir).data ?? [])
}

/** The catalog entry of a phone that a store sells. It's on sale in Turkey from now on. */
function satilanTelefon(
  db: Veritabani,
  { brand, model, storageGb }: HafizaliModel,
): string | undefined {
  const kayit = db.tek<{ modelId: number; abroad: number; catalogId: string | null }>(
    `SELECT m.id AS modelId, abroad, c.id AS catalogId FROM phone_models m
     LEFT JOIN catalog c ON c.modelId = m.id AND storageGb = ? WHERE brand = ? AND model = ?`,
    storageGb,
    brand,
    model,
  )
  if (!kayit) return undefined
  const { modelId, abroad, catalogId } = kayit
  if (abroad) db.yaz('UPDATE phone_models SET abroad = 0 WHERE id = ?', modelId)
  return catalogId ?? hafizaYaz(db, modelId, storageGb)
}
