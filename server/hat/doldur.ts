import { randomUUID } from 'node:crypto'
import { ayKaydir, bugun, gunKaydir, type HatSatisIcerigi, hatAad } from '@/domain'
import { ornekKisi } from '../belge/doldur/kisiler'
import type { GecmisOdeme, Muhurleyici } from '../kasa'
import { kurus, tl } from '../kasa'
import { rastgele } from '../rastgele'
import type { Veritabani } from '../veritabani'
import { DAKIKA, GUN, iso, SAAT } from '../zaman'
import { hedefleriYaz } from './hedef'
import { hatKatalogu } from './katalog'
import { hatMutabakati, odemeEkle } from './mutabakat'
import { satisEkle } from './satis'
import { primTablosuYaz } from './tablo'

/** A year of lines: sold, paid for by the operators weeks later, and now and then taken back. */

interface HatGecmisi {
  shopId: string
  sahipId: string
  /** Who sells beside the owner. */
  personelId: string
  muhurle: Muhurleyici
}

interface Kampanya {
  operator: string
  tur: string
  /** How much of the trade it is. */
  pay: number
  /** In lira, a year ago. */
  prim: number
  personel: number
  /** After so many units of a month each brings half as much again. */
  kademe?: number
}

const KAMPANYALAR: readonly Kampanya[] = [
  { operator: 'Turkcell', tur: 'Numara taşıma', pay: 5, prim: 420, personel: 80, kademe: 12 },
  { operator: 'Turkcell', tur: 'Yeni hat (faturalı)', pay: 4, prim: 300, personel: 60 },
  { operator: 'Turkcell', tur: 'Ek paket', pay: 4, prim: 40, personel: 10 },
  { operator: 'Vodafone', tur: 'Numara taşıma', pay: 4, prim: 390, personel: 75, kademe: 8 },
  { operator: 'Vodafone', tur: 'Yeni hat (faturasız)', pay: 3, prim: 90, personel: 20 },
  { operator: 'Vodafone', tur: 'Cihazlı kampanya', pay: 2, prim: 650, personel: 120 },
  { operator: 'Türk Telekom', tur: 'Faturasızdan faturalıya', pay: 2, prim: 210, personel: 40 },
  { operator: 'Türk Telekom', tur: 'Yeni hat (faturasız)', pay: 2, prim: 85, personel: 20 },
]
/** The operator has just begun with it: this month's table doesn't have it yet. */
const YENI_KAMPANYA = { operator: 'Türk Telekom', tur: 'Ev interneti', pay: 1 }

/** What customers pay for in the shop, in lira. */
const SATIS_FIYATI: Readonly<Record<string, number>> = {
  'Yeni hat (faturasız)': 350,
  'Ek paket': 240,
}

const AY_SAYISI = 12
/** From Sunday on. */
const HAFTA = [0.4, 0.9, 0.8, 0.9, 1, 1.2, 1.6]
const GUNLUK = 2.6
const IPTAL_ORANI = 0.02
const KESINTI_ORANI = 0.04
const KESINTI_SEBEPLERI = ['Numara geri taşındı', 'Hat ilk faturada kapandı', 'Evrak reddedildi']

export function hatDoldur(
  db: Veritabani,
  { shopId, sahipId, personelId, muhurle }: HatGecmisi,
  simdi: number,
): void {
  const sans = rastgele('hatlar')
  const sec = <T>(liste: readonly T[]) => liste[Math.floor(sans() * liste.length)] as T
  const sonGun = bugun(simdi)
  const buAy = sonGun.slice(0, 7)
  const aylar = Array.from({ length: AY_SAYISI + 1 }, (_, sira) => ayKaydir(buAy, sira - AY_SAYISI))
  const katalog = hatKatalogu(db, shopId)
  const idleri = ({ operator, tur }: Pick<Kampanya, 'operator' | 'tur'>) => ({
    operatorId: katalog.operators.find(({ name }) => name === operator)?.id ?? '',
    kindId: katalog.kinds.find(({ name }) => name === tur)?.id ?? '',
  })
  const belgeler = gununSatisBelgeleri(db, shopId)

  /** Commissions go up by a little every month. */
  function tabloYaz(ay: string, sira: number): void {
    const lira = (tutar: number) => tl(Math.round((tutar * (1 + sira / 40)) / 5) * 500)
    const rows = KAMPANYALAR.map(({ prim, personel, kademe, ...kampanya }) => ({
      ...idleri(kampanya),
      shopTry: lira(prim),
      staffTry: lira(personel),
      tiers: kademe
        ? [{ afterQty: kademe, shopTry: lira(prim * 1.5), staffTry: lira(personel * 1.5) }]
        : [],
    }))
    primTablosuYaz(db, shopId, ay, rows)
    const hedef = { userId: null, metric: 'qty', operatorId: null, kindId: null } as const
    hedefleriYaz(db, shopId, ay, [
      { ...hedef, goal: '70' },
      { ...hedef, metric: 'try', goal: lira(18_000) },
      { ...hedef, userId: personelId, goal: '40' },
      { ...hedef, ...idleri({ operator: 'Turkcell', tur: 'Numara taşıma' }), goal: '20' },
    ])
  }

  function musteri(): HatSatisIcerigi | null {
    if (sans() < 0.2) return null
    const { fullName, phone } = ornekKisi(sans)
    return { numara: phone.replace(/\D/g, ''), ad: sans() < 0.8 ? fullName : null, not: null }
  }

  function sat(an: number): void {
    const gun = bugun(an)
    const kampanyalar = gun.startsWith(buAy) ? [...KAMPANYALAR, YENI_KAMPANYA] : KAMPANYALAR
    const kampanya = sec(kampanyalar.flatMap((biri) => Array(biri.pay).fill(biri) as Kampanya[]))
    const id = randomUUID()
    const icerik = musteri()
    satisEkle(db, {
      id,
      shopId,
      userId: sans() < 0.6 ? personelId : sahipId,
      ...idleri(kampanya),
      qty: sans() < 0.08 ? 2 : 1,
      at: iso(an),
      documentId: kampanya.tur === 'Cihazlı kampanya' ? belgeler.get(gun) : undefined,
      ...(icerik && muhurle(hatAad(shopId, id), icerik)),
    })
    if (sans() < IPTAL_ORANI) {
      db.yaz(
        'UPDATE line_sales SET canceledAt = ?, cancelReason = ? WHERE id = ?',
        iso(an + 3 * DAKIKA),
        'Yanlış işlem seçildi',
        id,
      )
    } else if (sans() < KESINTI_ORANI && kampanya !== YENI_KAMPANYA) {
      const kesinti = an + (20 + Math.floor(sans() * 60)) * GUN
      if (kesinti > simdi) return
      db.yaz(
        'UPDATE line_sales SET clawedAt = ?, clawMonth = ?, clawReason = ? WHERE id = ?',
        iso(kesinti),
        bugun(kesinti).slice(0, 7),
        sec(KESINTI_SEBEPLERI),
        id,
      )
    }
  }

  /** Staff are paid on the fifth. Operators pay on the twentieth, and one forgot its steps once. */
  function hesaplas(ay: string): void {
    const sonraki = ayKaydir(ay, 1)
    const { operators = [], staff } = hatMutabakati(db, { shopId, ay, goren: sahipId, sahip: true })
    const ode = (kime: { operatorId: string } | { userId: string }, tutar: string, gun: string) => {
      const at = `${gun}T09:00:00.000Z`
      if (kurus(tutar) <= 0 || at > iso(simdi)) return
      const note = 'operatorId' in kime ? `Ekstre ${ay}` : 'Havale'
      odemeEkle(db, { shopId, month: ay, at, ...kime, day: gun, amount: kurus(tutar), note })
    }
    for (const { userId, earned } of staff) ode({ userId }, earned, `${sonraki}-05`)
    for (const { operatorId, name, expected } of operators) {
      const eksik = name === 'Vodafone' && ay === ayKaydir(buAy, -3)
      ode({ operatorId }, eksik ? tl(kurus(expected) - 60_000) : expected, `${sonraki}-20`)
    }
  }

  db.islem(() => {
    for (const [sira, ay] of aylar.entries()) tabloYaz(ay, sira)
    for (let gun = `${aylar[0]}-01`; gun <= sonGun; gun = gunKaydir(gun, 1)) {
      const acilis = Date.parse(`${gun}T09:30:00+03:00`)
      const yogunluk = HAFTA[new Date(gun).getUTCDay()] ?? 1
      const adet = Math.floor(GUNLUK * yogunluk * (0.5 + sans()) + sans())
      const anlar = Array.from({ length: adet }, () => acilis + Math.floor(sans() * 10 * SAAT))
      for (const an of anlar.sort((a, b) => a - b)) if (an < simdi) sat(an)
    }
    for (const ay of aylar.slice(0, -1)) hesaplas(ay)
  })
}

/** One of each day, for the campaigns that a phone is sold with. */
const gununSatisBelgeleri = (db: Veritabani, shopId: string): ReadonlyMap<string, string> =>
  new Map(
    db
      .hepsi<{ id: string; createdAt: string }>(
        `SELECT id, createdAt FROM trade_papers
         WHERE shopId = ? AND kind = 'sale' AND status = 'issued' AND deviceCount IS NULL`,
        shopId,
      )
      .map(({ id, createdAt }) => [bugun(createdAt), id]),
  )

/** What customers paid in the shop for their lines, as it was entered into the cash book by hand. */
export const hatOdemeleri = (db: Veritabani, shopId: string): GecmisOdeme[] =>
  db
    .hepsi<{ at: string; userId: string; qty: number; tur: string }>(
      `SELECT at, userId, qty, name AS tur FROM line_sales s JOIN line_catalog k ON k.id = kindId
       WHERE s.shopId = ? AND canceledAt IS NULL`,
      shopId,
    )
    .flatMap(({ at, userId, qty, tur }) => {
      const fiyat = SATIS_FIYATI[tur]
      if (!fiyat) return []
      const an = Date.parse(at) + DAKIKA
      return [{ an, userId, dir: 'giris', amount: fiyat * qty * 100, kategori: 'Hat satışı' }]
    })
