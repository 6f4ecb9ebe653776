import { randomUUID } from 'node:crypto'
import { z } from 'zod'
import { metin } from '@/contract'
import { type HatKatalogu, type HatKaydi, type Kimlik, katla } from '@/domain'
import { alanHatasi, bulunamadi } from '../hata'
import type { Veritabani } from '../veritabani'

/** The operators that a shop sells for, and the kinds of its sales. */

export const HAT_KATALOG_SEMASI = `
  CREATE TABLE line_catalog (
    position INTEGER PRIMARY KEY, id TEXT NOT NULL UNIQUE,
    shopId TEXT NOT NULL REFERENCES shops (id), kind TEXT NOT NULL, name TEXT NOT NULL,
    active INTEGER NOT NULL DEFAULT 1);
  CREATE INDEX line_catalog_shop ON line_catalog (shopId);
`

const BASLANGIC_OPERATORLER = ['Turkcell', 'Vodafone', 'Türk Telekom']
const BASLANGIC_ISLEM_TURLERI = [
  'Yeni hat (faturalı)',
  'Yeni hat (faturasız)',
  'Numara taşıma',
  'Faturasızdan faturalıya',
  'Cihazlı kampanya',
  'Ek paket',
  'Ev interneti',
]

/** With an id it changes an entry, which stays what it is. */
export const HatKatalogGovdesi = z.object({
  kind: z.enum(['operator', 'kind']),
  id: z.guid().optional(),
  name: metin(2, 60),
  active: z.boolean().default(true),
})
type HatKatalogGovdesi = z.infer<typeof HatKatalogGovdesi>

type Listeler = Pick<HatKatalogu, 'operators' | 'kinds'>

/** Closed ones too, in the order in which they were made. */
export function hatKatalogu(db: Veritabani, shopId: string): Listeler {
  const mevcut = listeleriOku(db, shopId)
  if (mevcut.operators.length > 0) return mevcut
  db.islem(() => {
    for (const name of BASLANGIC_OPERATORLER) ekle(db, shopId, 'operator', name)
    for (const name of BASLANGIC_ISLEM_TURLERI) ekle(db, shopId, 'kind', name)
  })
  return listeleriOku(db, shopId)
}

function listeleriOku(db: Veritabani, shopId: string): Listeler {
  const satirlar = db.hepsi<Omit<HatKaydi, 'active'> & { kind: string; active: number }>(
    'SELECT id, kind, name, active FROM line_catalog WHERE shopId = ? ORDER BY position',
    shopId,
  )
  const turu = (aranan: HatKatalogGovdesi['kind']) =>
    satirlar
      .filter(({ kind }) => kind === aranan)
      .map(({ id, name, active }) => ({ id, name, active: Boolean(active) }))
  return { operators: turu('operator'), kinds: turu('kind') }
}

function ekle(db: Veritabani, shopId: string, kind: string, name: string): Kimlik {
  const id = randomUUID()
  db.ekle('line_catalog', { id, shopId, kind, name })
  return { id }
}

export function hatKatalogYaz(
  db: Veritabani,
  shopId: string,
  { kind, id, name, active }: HatKatalogGovdesi,
): Kimlik {
  const { operators, kinds } = hatKatalogu(db, shopId)
  const liste = kind === 'operator' ? operators : kinds
  const ayniAdli = liste.find((digeri) => katla(digeri.name) === katla(name))
  if (ayniAdli && ayniAdli.id !== id) {
    throw alanHatasi('name', `“${ayniAdli.name}” listede var; kapalıysa yeniden açın.`)
  }
  if (!id) return ekle(db, shopId, kind, name)
  if (!liste.some((digeri) => digeri.id === id)) throw bulunamadi('Bu kayıt işletmenizde yok.')
  db.yaz('UPDATE line_catalog SET name = ?, active = ? WHERE id = ?', name, active, id)
  return { id }
}
