import { type BugunSayilari, bugun, sabitGiderSayilari } from '@/domain'
import { bildir } from '../bildirim'
import { sabitGiderler } from '../kasa'
import { servisSayilari } from '../servis'
import type { Veritabani } from '../veritabani'
import { type Uyelik, uyelikBul } from '../yetki'
import type { Aile } from '../yollar'
import { GUN, SAAT } from '../zaman'

/** What is late or due in a shop today: on its home, and in the push of the morning. */
export const gunlukAilesi: Aile = {
  sema: '',
  yollar(yol) {
    yol.isletme(
      'GET',
      '/daily/today',
      { modul: 'daily' },
      ({ db, simdi, isletmeId, izinler }): BugunSayilari => gununIsi(db, isletmeId, izinler, simdi),
    )
  },
  isler: [{ ad: 'daily.today', her: GUN, sonra: 9 * SAAT, yap: sabahBildirimleri }],
}

/** An area whose work comes due adds its group here, for whoever may see it. */
function gununIsi(
  db: Veritabani,
  shopId: string,
  izinler: Uyelik['izinler'],
  simdi: number,
): BugunSayilari {
  const gun = bugun(simdi)
  return {
    ...(izinler.has('service.manage') && { service: servisSayilari(db, shopId, simdi) }),
    ...(izinler.has('stock.cash') && {
      recurring: sabitGiderSayilari(sabitGiderler(db, shopId, gun), gun),
    }),
  }
}

function sabahBildirimleri(db: Veritabani, simdi: number): void {
  const uyeler = db.hepsi<{ shopId: string; userId: string }>(
    `SELECT m.shopId, m.userId FROM members m JOIN shop_modules s ON s.shopId = m.shopId
     WHERE s.moduleId = 'daily' AND m.active = 1 ORDER BY m.shopId`,
  )
  for (const { shopId: shop, userId } of uyeler) {
    const izinler = uyelikBul(db, shop, userId)?.izinler ?? new Set<string>()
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
