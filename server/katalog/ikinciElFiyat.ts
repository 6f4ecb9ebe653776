import type { IkinciElSatiri } from '@/domain'
import { sonKur } from '../fiyat/kur/kurKaydi'
import { ikinciElEndeksi } from '../fiyat/model/ikinciEl'
import { tl } from '../kasa'
import { GUN, iso } from '../zaman'
import { katalogOku } from './katalog'
import { saklanan } from './saklanan'

const SATIS_GUNU = 30

interface Satis {
  catalogId: string
  shop: string
  amount: number
  usdTry: string
  at: string
}

/** What used phones sell for, of those that enough shops sold lately. */
export const ikinciElSatirlari = saklanan((db, simdi): IkinciElSatiri[] => {
  const satislar = Map.groupBy(
    db.hepsi<Satis>(
      `SELECT catalogId, shopId AS shop, amount, usdTry, at FROM phone_trades
       WHERE kind = 'sale' AND at > ?
         AND coalesce(condition ->> 'device_kind', 'used') = 'used' ORDER BY at`,
      iso(simdi - SATIS_GUNU * GUN),
    ),
    ({ catalogId }) => catalogId,
  )
  const kur = sonKur(db)?.usdTry ?? null
  return katalogOku(db, simdi).telefonlar.flatMap(({ bilgi, ...telefon }) => {
    const satilan = satislar.get(telefon.catalogId) ?? []
    const gozlemler = satilan.map(({ amount, ...satis }) => ({ ...satis, priceTry: tl(amount) }))
    const endeks = ikinciElEndeksi(gozlemler, kur)
    const lastAt = satilan.at(-1)?.at
    if (!endeks.ok || !lastAt) return []
    const { ok, ...fiyat } = endeks
    return [{ ...telefon, ...fiyat, lastAt, releaseDate: bilgi.releaseDate }]
  })
})
