import { z } from 'zod'
import { encPayloadB64 } from '@/contract'
import { cakisma } from './hata'
import type { Veritabani } from './veritabani'

/** What a phone has sealed of a record, and the version of the key that opens it. */
export const MuhurluIcerik = z.object({
  keyVersion: z.number().int().min(1).max(0xffff),
  enc: encPayloadB64(16 * 1024),
})
export type MuhurluIcerik = z.infer<typeof MuhurluIcerik>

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

/** The same, and the record takes its content as it was sealed last: a name may have been corrected. */
export function yenidenMuhurlendi(
  db: Veritabani,
  tablo: string,
  id: string,
  alanlar: Alanlar,
  { enc, keyVersion }: MuhurluIcerik,
  mesaj: string,
): boolean {
  if (!zatenKayitli(db, tablo, id, alanlar, mesaj)) return false
  db.yaz(`UPDATE ${tablo} SET enc = ?, keyVersion = ? WHERE id = ?`, enc, keyVersion, id)
  return true
}
