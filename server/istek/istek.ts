import { z } from 'zod'
import { DateField, metin, RateField } from '@/contract'
import { bugun, ISTEK_SURE_HATASI, type IstekKaydi, istekSonGunu, tlSayi } from '@/domain'
import { alanHatasi, bulunamadi, cakisma } from '../hata'
import { kurus, TutarField, tl } from '../kasa'
import { MuhurluIcerik, yenidenMuhurlendi } from '../kayit'
import type { Veritabani } from '../veritabani'
import { iso, siradakiAn } from '../zaman'

/** `deviceId` is the phone with which the customer's wish was met. */
export const ISTEK_SEMASI = `
  CREATE TABLE wanted_requests (
    id TEXT PRIMARY KEY, shopId TEXT NOT NULL REFERENCES shops (id), model TEXT NOT NULL,
    storageGb INTEGER, budget INTEGER, usdTry TEXT, expiresOn TEXT NOT NULL,
    createdAt TEXT NOT NULL, closedAt TEXT, status TEXT NOT NULL DEFAULT 'open', deviceId TEXT,
    keyVersion INTEGER NOT NULL, enc TEXT NOT NULL);
  CREATE INDEX wanted_shop ON wanted_requests (shopId, createdAt);
`

interface IstekSatiri extends Omit<IstekKaydi, 'budgetTry'> {
  /** In kuruş. */
  budget: number | null
  deviceId: string | null
}

export const ListeSorgusu = z.object({ durum: z.enum(['open', 'closed']).optional() })

const SUZGECLER = { open: "status = 'open'", closed: "status <> 'open'", hepsi: '1' } as const

/** The newest first. */
export const istekler = (
  db: Veritabani,
  shopId: string,
  { durum = 'hepsi' }: { durum?: keyof typeof SUZGECLER },
): IstekKaydi[] =>
  db
    .hepsi<Omit<IstekSatiri, 'deviceId'>>(
      `SELECT id, model, storageGb, budget, expiresOn, createdAt, closedAt, status, enc
       FROM wanted_requests WHERE shopId = ? AND ${SUZGECLER[durum]} ORDER BY createdAt DESC`,
      shopId,
    )
    .map(({ budget, ...istek }) => ({ ...istek, budgetTry: budget === null ? null : tl(budget) }))

export const IstekGovdesi = MuhurluIcerik.extend({
  id: z.guid(),
  model: metin(2, 80),
  storageGb: z.number().int().min(1).max(2048).nullable(),
  budgetTry: TutarField.refine((butce) => tlSayi(butce)?.gte(1), 'Bütçe en az 1 ₺.').nullable(),
  expiresOn: DateField,
  usdTry: RateField.nullable(),
})

export function istekYaz(
  db: Veritabani,
  shopId: string,
  govde: z.infer<typeof IstekGovdesi>,
  simdi: number,
): void {
  const { id, model, storageGb, budgetTry, usdTry, expiresOn, enc, keyVersion } = govde
  const budget = budgetTry === null ? null : kurus(budgetTry)
  const alanlar = { shopId, model, storageGb, budget, expiresOn }
  const muhur = { enc, keyVersion }
  if (yenidenMuhurlendi(db, 'wanted_requests', id, alanlar, muhur, BASKA_BILGIYLE)) return

  if (budget !== null && !usdTry) throw alanHatasi('usdTry', 'Bütçenin yanında dolar kuru gerekir.')
  sureDenetle(expiresOn, simdi)
  const createdAt = siradakiAn(db, shopId, simdi)
  db.ekle('wanted_requests', {
    id,
    ...alanlar,
    usdTry: budget === null ? null : usdTry,
    createdAt,
    ...muhur,
  })
}

const BASKA_BILGIYLE =
  'Bu istek ilk gönderdiğiniz bilgilerle yazılmış. İstek defterinden açın; yanlışsa kapatıp yeniden yazın.'

function sureDenetle(expiresOn: string, simdi: number): void {
  if (!istekSonGunu(expiresOn, bugun(simdi))) throw alanHatasi('expiresOn', ISTEK_SURE_HATASI)
}

function istekBul(db: Veritabani, shopId: string, id: string | undefined): IstekSatiri {
  const istek = db.tek<IstekSatiri>(
    'SELECT * FROM wanted_requests WHERE id = ? AND shopId = ?',
    id,
    shopId,
  )
  if (!istek) throw bulunamadi('Bu istek işletmenizde yok.')
  return istek
}

export const KapatmaGovdesi = z.object({
  status: z.enum(['found', 'canceled']),
  /** The phone that fits. */
  deviceId: z.guid().optional(),
})

/** Closes a request for good. The same closing again finds it closed. */
export function istekKapat(
  db: Veritabani,
  { shopId, id }: { shopId: string; id: string | undefined },
  { status, deviceId }: z.infer<typeof KapatmaGovdesi>,
  simdi: number,
): void {
  const istek = istekBul(db, shopId, id)
  if (istek.status !== 'open') {
    if (istek.status === status && istek.deviceId === (deviceId ?? null)) return
    throw kapanmis()
  }
  // It may have been sold by now, as a rule to this very customer.
  const kayitli = 'SELECT 1 FROM stock_devices WHERE id = ? AND shopId = ?'
  if (deviceId && !db.tek(kayitli, deviceId, shopId)) {
    throw bulunamadi('Bu cihaz işletmenizin kayıtlarında yok. Ekranı yenileyip yeniden deneyin.')
  }
  db.yaz(
    'UPDATE wanted_requests SET status = ?, closedAt = ?, deviceId = ? WHERE id = ?',
    status,
    iso(simdi),
    deviceId,
    istek.id,
  )
}

const kapanmis = () => cakisma('istek_kapali', 'Bu istek bu sırada kapatılmış. Son durumuna bakın.')

export const UzatmaGovdesi = z.object({ expiresOn: DateField })

export function istekUzat(
  db: Veritabani,
  { shopId, id }: { shopId: string; id: string | undefined },
  { expiresOn }: z.infer<typeof UzatmaGovdesi>,
  simdi: number,
): void {
  const istek = istekBul(db, shopId, id)
  if (istek.status !== 'open') throw kapanmis()
  sureDenetle(expiresOn, simdi)
  db.yaz('UPDATE wanted_requests SET expiresOn = ? WHERE id = ?', expiresOn, istek.id)
}
