import { z } from 'zod'
import { MoneyField, metin } from '@/contract'
import { barkodMu, EN_COK_STOK, type Kimlik, katla, type StokUrunu, tekBosluk } from '@/domain'
import { alanHatasi, bulunamadi, cakisma } from '../hata'
import { kurus, tl } from '../kasa'
import { zatenKayitli } from '../kayit'
import type { Veritabani } from '../veritabani'
import { stokHareketiYaz } from './hareket'
import { kategoriler } from './kategori'

/** `qty` is the sum of the product's moves. `sortName` is the name without the marks of Turkish letters. */
export const URUN_SEMASI = `
  CREATE TABLE stock_products (
    id TEXT PRIMARY KEY, shopId TEXT NOT NULL REFERENCES shops (id),
    categoryId TEXT NOT NULL REFERENCES stock_categories (id), name TEXT NOT NULL,
    sortName TEXT NOT NULL, barcode TEXT, sell INTEGER NOT NULL, buy INTEGER,
    minQty INTEGER NOT NULL, qty INTEGER NOT NULL DEFAULT 0, active INTEGER NOT NULL DEFAULT 1);
  CREATE INDEX stock_products_list ON stock_products (shopId, active DESC, sortName);
`

const adet = z.number().int().min(0).max(EN_COK_STOK)

/** With `qty` it is a new product, and with `active` it changes one. */
export const UrunGovdesi = z
  .object({
    id: z.guid(),
    categoryId: z.guid(),
    name: metin(2, 80).transform(tekBosluk),
    barcode: z.string().refine(barkodMu, 'Barkod 4–32 harf ya da rakam olmalı.').nullable(),
    sellTry: MoneyField,
    buyTry: MoneyField.nullable(),
    minQty: adet,
    qty: adet.optional(),
    active: z.boolean().optional(),
  })
  .refine(({ qty, active }) => (qty === undefined) !== (active === undefined), {
    path: ['qty'],
    error: 'Yeni üründe adet, değişen üründe satış durumu gönderilir.',
  })

interface UrunSatiri extends Omit<StokUrunu, 'sellTry' | 'buyTry' | 'active'> {
  /** In kuruş. */
  sell: number
  buy: number | null
  active: number
}

const ALANLAR = 'id, categoryId, name, barcode, sell, buy, minQty, qty, active'

/** A product of the shop, as other records use it. */
export function urunBul(db: Veritabani, shopId: string, id: string | undefined): UrunSatiri {
  const urun = db.tek<UrunSatiri>(
    `SELECT ${ALANLAR} FROM stock_products WHERE id = ? AND shopId = ?`,
    id,
    shopId,
  )
  if (!urun) throw bulunamadi('Bu ürün işletmenizin stokunda yok.')
  return urun
}

/** What a product cost is for the owner alone. */
export const urunOku = (
  { sell, buy, active, ...urun }: UrunSatiri,
  maliyetli: boolean,
): StokUrunu => ({
  ...urun,
  sellTry: tl(sell),
  buyTry: maliyetli && buy !== null ? tl(buy) : null,
  active: Boolean(active),
})

/** By name; those that were taken off sale come last. */
export const urunler = (db: Veritabani, shopId: string, maliyetli: boolean): StokUrunu[] =>
  db
    .hepsi<UrunSatiri>(
      `SELECT ${ALANLAR} FROM stock_products WHERE shopId = ? ORDER BY active DESC, sortName`,
      shopId,
    )
    .map((satir) => urunOku(satir, maliyetli))

export function urunYaz(
  db: Veritabani,
  { shopId, userId }: { shopId: string; userId: string },
  { id, sellTry, buyTry, qty, active, ...govde }: z.infer<typeof UrunGovdesi>,
  simdi: number,
): Kimlik {
  if (!kategoriler(db, shopId).some((kategori) => kategori.id === govde.categoryId)) {
    throw alanHatasi('categoryId', 'Kategori seçin.')
  }
  const alanlar = {
    ...govde,
    sortName: katla(govde.name),
    sell: kurus(sellTry),
    buy: buyTry === null ? null : kurus(buyTry),
  }
  if (qty === undefined) {
    urunBul(db, shopId, id)
    const sutunlar = Object.keys(alanlar).map((ad) => `${ad} = ?`)
    db.yaz(
      `UPDATE stock_products SET ${sutunlar.join(', ')}, active = ? WHERE id = ?`,
      ...Object.values(alanlar),
      active,
      id,
    )
    return { id }
  }
  if (zatenKayitli(db, 'stock_products', id, { shopId, ...alanlar }, BASKA_BILGIYLE)) {
    const acilis = db.tek<{ qty: number }>('SELECT qty FROM stock_moves WHERE id = ?', id)
    if ((acilis?.qty ?? 0) === qty) return { id }
    throw cakisma('baska_bilgiyle_kayitli', BASKA_BILGIYLE)
  }
  db.ekle('stock_products', { id, shopId, ...alanlar })
  if (qty > 0) {
    // Under the product's own id it can be told from what came in later.
    const acilis = { id, productId: id, userId, kind: 'giris', qty, unitCost: alanlar.buy } as const
    stokHareketiYaz(db, acilis, simdi)
  }
  return { id }
}

const BASKA_BILGIYLE =
  'Bu ürün ilk yazdığınız bilgilerle eklenmiş. Stok listesinden açıp düzenleyin.'
