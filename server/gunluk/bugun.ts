import { type BugunSayilari, bugun, type Izin, sabitGiderSayilari } from '@/domain'
import { bildir } from '../bildirim'
import { kaporaSayilari } from '../kapora'
import { sabitGiderler } from '../kasa'
import { servisSayilari } from '../servis'
import { defterinVadeleri } from '../veresiye'
import type { Veritabani } from '../veritabani'
import { type Uyelik, uyelikBul } from '../yetki'

/** An area whose work comes due adds its group here, for whoever may see it. */
export function gununIsi(
  db: Veritabani,
  shopId: string,
  izinler: Uyelik['izinler'],
  simdi: number,
): BugunSayilari {
  const gun = bugun(simdi)
  return {
    ...(izinler.has('service.manage') && { service: servisSayilari(db, shopId, simdi) }),
    ...(izinler.has('credit.use') && {
      credit: defterinVadeleri(db, shopId, 'veresiye', gun),
    }),
    ...(izinler.has('supplier.use') && {
      supplier: defterinVadeleri(db, shopId, 'toptanci', gun),
    }),
    ...(izinler.has('reserve.use') && { reserve: kaporaSayilari(db, shopId, gun) }),
    ...(izinler.has('stock.cash') && {
      recurring: sabitGiderSayilari(sabitGiderler(db, shopId, gun), gun),
    }),
  }
}

export function sabahBildirimleri(db: Veritabani, simdi: number): void {
  const uyeler = db.hepsi<{ shopId: string; userId: string }>(
    `SELECT m.shopId, m.userId FROM members m JOIN shop_modules s ON s.shopId = m.shopId
     WHERE s.moduleId = 'daily' AND m.active = 1 ORDER BY m.shopId`,
  )
  for (const { shopId: shop, userId } of uyeler) {
    const izinler = uyelikBul(db, shop, userId)?.izinler ?? new Set<Izin>()
    const veri = pushVerisi(gununIsi(db, shop, izinler, simdi))
    if (veri)
      bildir(db, { shop, kind: 'daily.today', veri, kime: (uye) => uye.userId === userId }, simdi)
  }
}

/** Null on a day without work. Deposits have a push of their own. */
function pushVerisi({ service, credit, supplier, recurring }: BugunSayilari) {
  const paralar = { credit, supplier, recurring }
  const gruplar = Object.entries(paralar).flatMap(([ad, grup]) =>
    grup && grup.late + grup.today > 0
      ? [[ad, { ...grup, late_try: grup.lateTry, today_try: grup.todayTry }]]
      : [],
  )
  const servis = service && Object.values(service).some(Boolean) ? [['service', service]] : []
  const dolu = [...servis, ...gruplar]
  return dolu.length > 0 ? Object.fromEntries(dolu) : null
}
