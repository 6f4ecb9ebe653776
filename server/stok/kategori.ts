import { randomUUID } from 'node:crypto'
import { z } from 'zod'
import { metin } from '@/contract'
import { BASLANGIC_KATEGORILER, type Kimlik, katla, type StokKategorisi } from '@/domain'
import { alanHatasi, bulunamadi } from '../hata'
import type { Veritabani } from '../veritabani'

export const KATEGORI_SEMASI = `
  CREATE TABLE stock_categories (
    position INTEGER PRIMARY KEY, id TEXT NOT NULL UNIQUE,
    shopId TEXT NOT NULL REFERENCES shops (id), name TEXT NOT NULL,
    active INTEGER NOT NULL DEFAULT 1);
  CREATE INDEX stock_categories_shop ON stock_categories (shopId);
`

/** With an id it changes a category. */
export const KategoriGovdesi = z.object({
  id: z.guid().optional(),
  name: metin(2, 40),
  active: z.boolean().default(true),
})

/** All of a shop's, closed ones too, in the order in which they were made. */
export function kategoriler(db: Veritabani, shopId: string): StokKategorisi[] {
  const mevcut = kategorileriOku(db, shopId)
  if (mevcut.length > 0) return mevcut
  db.islem(() => {
    for (const name of BASLANGIC_KATEGORILER) kategoriEkle(db, shopId, name)
  })
  return kategorileriOku(db, shopId)
}

const kategorileriOku = (db: Veritabani, shopId: string): StokKategorisi[] =>
  db
    .hepsi<Omit<StokKategorisi, 'active'> & { active: number }>(
      'SELECT id, name, active FROM stock_categories WHERE shopId = ? ORDER BY position',
      shopId,
    )
    .map((kategori) => ({ ...kategori, active: Boolean(kategori.active) }))

function kategoriEkle(db: Veritabani, shopId: string, name: string): Kimlik {
  const id = randomUUID()
  db.ekle('stock_categories', { id, shopId, name })
  return { id }
}

export function kategoriYaz(
  db: Veritabani,
  shopId: string,
  { id, name, active }: z.infer<typeof KategoriGovdesi>,
): Kimlik {
  const digeri = kategoriler(db, shopId).find((aday) => katla(aday.name) === katla(name))
  if (digeri && digeri.id !== id) {
    throw alanHatasi('name', `“${digeri.name}” kategorisi zaten var; kapalıysa yeniden açın.`)
  }
  if (!id) return kategoriEkle(db, shopId, name)
  const degisen = db.yaz(
    'UPDATE stock_categories SET name = ?, active = ? WHERE id = ? AND shopId = ?',
    name,
    active,
    id,
    shopId,
  )
  if (!degisen) throw bulunamadi('Bu kategori işletmenizde yok.')
  return { id }
}
