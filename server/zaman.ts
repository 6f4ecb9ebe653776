import { ayKaydir, gunBasi, gunKaydir } from '@/domain'
import type { Veritabani } from './veritabani'

/** Instants travel and are stored in one form, so that they also compare as text. */
export const iso = (an: number) => new Date(an).toISOString()

export const DAKIKA = 60_000
export const SAAT = 60 * DAKIKA
export const GUN = 24 * SAAT

/** From one moment up to, but without, another. */
export interface Donem {
  from: string
  to: string
}

export const gunDonemi = (gun: string): Donem => ({
  from: gunBasi(gun),
  to: gunBasi(gunKaydir(gun, 1)),
})

export const ayDonemi = (ay: string): Donem => ({
  from: gunBasi(`${ay}-01`),
  to: gunBasi(`${ayKaydir(ay, 1)}-01`),
})

/**
 * The creation time of a shop's next record. Lists are cut into pages by it alone, so no two
 * records of a shop may share one.
 */
export function siradakiAn(db: Veritabani, shopId: string, simdi: number): string {
  const sira = db.tek<{ an: number }>(
    'UPDATE shops SET lastRecordAt = max(lastRecordAt + 1, ?) WHERE id = ? RETURNING lastRecordAt AS an',
    simdi,
    shopId,
  )
  if (!sira) throw new Error(`No such shop: ${shopId}`)
  return iso(sira.an)
}
