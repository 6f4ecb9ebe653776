import { z } from 'zod'
import { bugun, type GunSonuAyari, gunKaydir, gunSonuBos, kasaSaati } from '@/domain'
import { bildir } from '../bildirim'
import type { Veritabani } from '../veritabani'
import type { Uyelik } from '../yetki'
import { gunSonu } from './ozet'

/** The news of the evening, at the owner's hour. `toldDay` is the last day that it told of. */
export const AKSAM_SEMASI = `
  CREATE TABLE daily_settings (
    shopId TEXT PRIMARY KEY REFERENCES shops (id), enabled INTEGER NOT NULL,
    sendHour INTEGER NOT NULL, toldDay TEXT NOT NULL);
`

export const AyarGovdesi = z.object({
  enabled: z.boolean(),
  sendHour: z.number().int().min(0).max(23),
})

interface AksamAyari extends GunSonuAyari {
  toldDay: string
}

function ayarBul(db: Veritabani, shopId: string): AksamAyari {
  const ayar = db.tek<Omit<AksamAyari, 'enabled'> & { enabled: number }>(
    'SELECT enabled, sendHour, toldDay FROM daily_settings WHERE shopId = ?',
    shopId,
  )
  return ayar
    ? { ...ayar, enabled: Boolean(ayar.enabled) }
    : { enabled: true, sendHour: 21, toldDay: '' }
}

function ayarYaz(db: Veritabani, shopId: string, degisen: Partial<AksamAyari>): void {
  const { enabled, sendHour, toldDay } = { ...ayarBul(db, shopId), ...degisen }
  db.yaz(
    'INSERT OR REPLACE INTO daily_settings VALUES (?, ?, ?, ?)',
    shopId,
    enabled,
    sendHour,
    toldDay,
  )
}

export function aksamAyari(db: Veritabani, shopId: string): GunSonuAyari {
  const { enabled, sendHour } = ayarBul(db, shopId)
  return { enabled, sendHour }
}

export function aksamAyariYaz(db: Veritabani, shopId: string, ayar: GunSonuAyari): GunSonuAyari {
  ayarYaz(db, shopId, ayar)
  return aksamAyari(db, shopId)
}

const OGLE = 12

/**
 * Runs at every full hour. Each day is told of once, however its hour is moved meanwhile: one that has
 * passed already today brings the news at the next full hour. Before noon the day that ended is yesterday.
 */
export function aksamBildirimleri(db: Veritabani, simdi: number): void {
  const saat = Number(kasaSaati(simdi).slice(0, 2))
  const dukkanlar = db.hepsi<{ shopId: string }>(
    `SELECT shopId FROM shop_modules WHERE moduleId = 'daily' ORDER BY shopId`,
  )
  for (const { shopId } of dukkanlar) {
    const { enabled, sendHour, toldDay } = ayarBul(db, shopId)
    const day = gunKaydir(bugun(simdi), sendHour < OGLE ? -1 : 0)
    if (!enabled || saat < sendHour || toldDay >= day) continue
    ayarYaz(db, shopId, { toldDay: day })
    gunuAnlat(db, shopId, day, simdi)
  }
}

/** Nobody hears of a day on which nothing happened. */
function gunuAnlat(db: Veritabani, shop: string, day: string, simdi: number): void {
  const gun = gunSonu(db, shop, day)
  if (gunSonuBos(gun)) return
  const belgeler = ({ count, totalTry }: typeof gun.sales) => ({ count, total_try: totalTry })
  const veri = {
    purchases: belgeler(gun.purchases),
    sales: belgeler(gun.sales),
    cash_net_try: gun.cashNetTry,
    service_delivered: gun.serviceDelivered,
    staff_jobs: gun.staff.map(({ jobs }) => jobs),
    day,
  }
  const kime = ({ izinler }: Pick<Uyelik, 'izinler'>) => izinler.has('daily.view')
  bildir(db, { shop, kind: 'daily.summary', veri, kime }, simdi)
}
