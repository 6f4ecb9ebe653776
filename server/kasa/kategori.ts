import { randomUUID } from 'node:crypto'
import { z } from 'zod'
import { metin } from '@/contract'
import {
  BASLANGIC_KASA_CIKIS,
  BASLANGIC_KASA_GIRIS,
  type KasaKategorisi,
  type KasaYonu,
  katla,
} from '@/domain'
import { alanHatasi, bulunamadi } from '../hata'
import type { Veritabani } from '../veritabani'

export const KATEGORI_SEMASI = `
  CREATE TABLE cash_categories (
    position INTEGER PRIMARY KEY, id TEXT NOT NULL UNIQUE,
    shopId TEXT NOT NULL REFERENCES shops (id), dir TEXT NOT NULL, name TEXT NOT NULL,
    active INTEGER NOT NULL DEFAULT 1);
  CREATE INDEX cash_categories_shop ON cash_categories (shopId);
`

export const YonField = z.enum(['giris', 'cikis'])

/** With an id it changes a category. A category keeps its direction. */
export const KategoriGovdesi = z.object({
  id: z.guid().optional(),
  dir: YonField,
  name: metin(2, 40),
  active: z.boolean().default(true),
})

/** All of a shop's, closed ones too, in the order in which they were made. */
export function kategoriler(db: Veritabani, shopId: string): KasaKategorisi[] {
  const mevcut = kategorileriOku(db, shopId)
  if (mevcut.length > 0) return mevcut
  db.islem(() => {
    for (const name of BASLANGIC_KASA_GIRIS) kategoriEkle(db, shopId, 'giris', name)
    for (const name of BASLANGIC_KASA_CIKIS) kategoriEkle(db, shopId, 'cikis', name)
  })
  return kategorileriOku(db, shopId)
}

const kategorileriOku = (db: Veritabani, shopId: string): KasaKategorisi[] =>
  db
    .hepsi<Omit<KasaKategorisi, 'active'> & { active: number }>(
      'SELECT id, dir, name, active FROM cash_categories WHERE shopId = ? ORDER BY position',
      shopId,
    )
    .map((kategori) => ({ ...kategori, active: Boolean(kategori.active) }))

function kategoriEkle(db: Veritabani, shopId: string, dir: KasaYonu, name: string): KasaKategorisi {
  const id = randomUUID()
  db.ekle('cash_categories', { id, shopId, dir, name })
  return { id, dir, name, active: true }
}

/** The category of this name. Records that post money rely on theirs, so a missing one is made. */
export function adiylaKategori(
  db: Veritabani,
  shopId: string,
  dir: KasaYonu,
  ad: string,
): KasaKategorisi {
  return ayniAdli(db, shopId, dir, ad) ?? kategoriEkle(db, shopId, dir, ad)
}

const ayniAdli = (db: Veritabani, shopId: string, dir: KasaYonu, ad: string) =>
  kategoriler(db, shopId).find((digeri) => digeri.dir === dir && katla(digeri.name) === katla(ad))

export function kategoriYaz(
  db: Veritabani,
  shopId: string,
  { id, dir, name, active }: z.infer<typeof KategoriGovdesi>,
): { id: string } {
  const digeri = ayniAdli(db, shopId, dir, name)
  if (digeri && digeri.id !== id) {
    throw alanHatasi('name', `“${digeri.name}” kategorisi zaten var; kapalıysa yeniden açın.`)
  }
  if (!id) return { id: kategoriEkle(db, shopId, dir, name).id }
  const degisen = db.yaz(
    'UPDATE cash_categories SET name = ?, active = ? WHERE id = ? AND shopId = ? AND dir = ?',
    name,
    active,
    id,
    shopId,
    dir,
  )
  if (!degisen) throw bulunamadi('Bu kategori işletmenizde yok.')
  return { id }
}
