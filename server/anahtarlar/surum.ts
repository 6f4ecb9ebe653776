import type { RenewRecoveryBody } from '@/contract'
import type { Veritabani } from '../veritabani'
import { iso } from '../zaman'

/** A shop's keys by version, each wrapped under a key that only the recovery phrase gives. */
export const SURUM_SEMASI = `
  CREATE TABLE key_versions (
    shopId TEXT NOT NULL REFERENCES shops (id), keyVersion INTEGER NOT NULL,
    recoveryWrapped TEXT NOT NULL, recoverySalt TEXT NOT NULL, createdAt TEXT NOT NULL,
    lostAt TEXT, PRIMARY KEY (shopId, keyVersion));
`

type KurtarmaKaydi = RenewRecoveryBody['items'][number]

interface Surum extends KurtarmaKaydi {
  createdAt: string
  /** When a reset gave the key up. */
  lostAt: string | null
}

/** All versions there ever were, the oldest first. New records are sealed under the active one. */
export const surumler = (db: Veritabani, shopId: string) =>
  db
    .hepsi<Surum>('SELECT * FROM key_versions WHERE shopId = ? ORDER BY keyVersion', shopId)
    .map((surum, sira, hepsi) => ({ ...surum, active: sira === hepsi.length - 1 }))

export const gecerliSurumler = (db: Veritabani, shopId: string) =>
  surumler(db, shopId)
    .filter(({ lostAt }) => !lostAt)
    .map(({ keyVersion }) => keyVersion)

export const siradakiSurum = (db: Veritabani, shopId: string) =>
  (surumler(db, shopId).at(-1)?.keyVersion ?? 0) + 1

export function surumEkle(
  db: Veritabani,
  shopId: string,
  { keyVersion, recoveryWrapped, recoverySalt }: KurtarmaKaydi,
  simdi: number,
): void {
  const kayit = { shopId, keyVersion, recoveryWrapped, recoverySalt, createdAt: iso(simdi) }
  db.ekle('key_versions', kayit)
}
