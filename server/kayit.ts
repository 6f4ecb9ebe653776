import { cakisma } from './hata'
import type { Veritabani } from './veritabani'

type Alanlar = Record<string, string | number | null>

/**
 * One id is one record. A phone that couldn't learn whether its record was saved sends it again: with
 * the same plain fields it is the same record, with others it is refused. The table and the fields'
 * names come from the code, never from a request.
 */
export function zatenKayitli(
  db: Veritabani,
  tablo: string,
  id: string,
  alanlar: Alanlar,
  mesaj: string,
): boolean {
  const eski = db.tek<Alanlar>(`SELECT * FROM ${tablo} WHERE id = ?`, id)
  if (!eski) return false
  if (Object.entries(alanlar).every(([ad, deger]) => eski[ad] === deger)) return true
  throw cakisma('baska_bilgiyle_kayitli', mesaj)
}
