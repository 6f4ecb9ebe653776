import { randomUUID } from 'node:crypto'
import { Decimal } from 'decimal.js'
import { ayKaydir, bugun, gunKaydir, type OdemeYolu, type TlTutar, tlYaz } from '@/domain'
import { type GecmisOdeme, kurus } from '../kasa'
import { rastgele } from '../rastgele'
import { type RaftakiUrun, rafiDoldur, stokDoldur, urunBul } from '../stok'
import type { Veritabani } from '../veritabani'
import { DAKIKA, GUN, SAAT } from '../zaman'
import {
  fisiGeriAl,
  fisYaz,
  IADE_KATEGORISI,
  iadeAnahtari,
  odemeAnahtari,
  SATIS_KATEGORISI,
} from './fis'
import { araToplam } from './fisToplami'
import type { FisGovdesi, FisKalemi, FisOdemesi } from './govde'

/** A year at the counter: shelves that empty and are filled again, and the receipts. */

interface SatisGecmisi {
  shopId: string
  sahipId: string
  /** Who sells beside the owner. */
  personelId: string
}

const AY_SAYISI = 12
/** From Sunday on. */
const HAFTA = [0.5, 0.9, 0.8, 0.9, 1, 1.2, 1.6]
const GUNLUK_FIS = 7
const ERKEN_FIS = 4
const IPTAL_ORANI = 0.015
const YOLLAR: readonly OdemeYolu[] = ['nakit', 'nakit', 'kart', 'kart', 'kart', 'havale']
/** Sold, though no shelf holds them, in lira. */
const HIZMETLER = [
  ['Ekran koruyucu takma', 50],
  ['Veri aktarımı', 200],
  ['Hesap kurulumu', 150],
] as const

export function satisDoldur(db: Veritabani, gecmis: SatisGecmisi, simdi: number): void {
  const { shopId, sahipId, personelId } = gecmis
  const sans = rastgele('satis')
  const sec = <T>(liste: readonly T[]) => liste[Math.floor(sans() * liste.length)] as T
  const sonGun = bugun(simdi)
  const ilkGun = `${ayKaydir(sonGun.slice(0, 7), -AY_SAYISI)}-01`
  const sahip = { shopId, userId: sahipId }

  /** Nobody haggles over what costs next to nothing. */
  const indirimSec = (fiyat: TlTutar) => tlYaz(Number(fiyat) > 100 && sans() < 0.05 ? 20 : 0)

  function kalemSec(urunler: readonly RaftakiUrun[]): FisKalemi[] {
    const secilen = new Set(Array.from({ length: sec([1, 1, 1, 2, 2, 3]) }, () => sec(urunler)))
    const kalemler = [...secilen]
      .filter(({ id }) => urunBul(db, shopId, id).qty > 0)
      .map(({ id: productId, name, sellTry: unitTry }) => {
        return { productId, name, qty: 1, unitTry, discountTry: indirimSec(unitTry) }
      })
    if (kalemler.length && sans() < 0.85) return kalemler
    const [name, ucret] = sec(HIZMETLER)
    const hizmet = { productId: null, name, qty: 1, unitTry: tlYaz(ucret), discountTry: '0.00' }
    return [...kalemler, hizmet]
  }

  function odemeSec(toplam: Decimal): FisOdemesi[] {
    const method = sec(YOLLAR)
    if (method !== 'nakit' || toplam.lt(500) || sans() < 0.8) {
      return [{ method, amountTry: tlYaz(toplam) }]
    }
    return [
      { method: 'nakit', amountTry: '200.00' },
      { method: 'kart', amountTry: tlYaz(toplam.minus(200)) },
    ]
  }

  function fisUydur(urunler: readonly RaftakiUrun[]): FisGovdesi {
    const lines = kalemSec(urunler)
    const ara = araToplam(lines)
    // A round price for who buys more.
    const indirim = ara.gt(1000) && sans() < 0.3 ? ara.mod(100) : new Decimal(0)
    const toplam = ara.minus(indirim)
    return {
      id: randomUUID(),
      lines,
      discountTry: tlYaz(indirim),
      payments: odemeSec(toplam),
      totalTry: tlYaz(toplam),
    }
  }

  function gununAnlari(gun: string): number[] {
    const acilis = Date.parse(`${gun}T09:30:00+03:00`)
    const yogunluk = HAFTA[new Date(gun).getUTCDay()] ?? 1
    const adet = Math.round(GUNLUK_FIS * yogunluk * (0.5 + sans()))
    const anlar = Array.from({ length: adet }, () => acilis + Math.floor(sans() * 10 * SAAT))
    const gecen = anlar.sort((a, b) => a - b).filter((an) => an < simdi)
    if (gun < sonGun || gecen.length >= ERKEN_FIS) return gecen
    // At any hour something has been sold today: some customers come early.
    const geceYarisi = Date.parse(`${gun}T00:00:00+03:00`)
    const ara = Math.min(simdi - geceYarisi, SAAT) / (ERKEN_FIS + 1)
    return Array.from({ length: ERKEN_FIS }, (_, sira) => simdi - (ERKEN_FIS - sira) * ara)
  }

  db.islem(() => {
    const raf = stokDoldur(db, sahip, Date.parse(`${ilkGun}T09:00:00+03:00`))
    // Whatever is asked for more often lies in it more often.
    const urunler = raf.flatMap((urun) => Array<RaftakiUrun>(urun.ragbet).fill(urun))
    for (let gun = ilkGun; gun <= sonGun; gun = gunKaydir(gun, 1)) {
      const anlar = gununAnlari(gun)
      const sabah = Math.min(Date.parse(`${gun}T09:00:00+03:00`), anlar[0] ?? simdi)
      rafiDoldur(db, sahip, raf, sabah)
      for (const an of anlar) {
        const fis = fisUydur(urunler)
        fisYaz(db, { shopId, userId: sans() < 0.6 ? personelId : sahipId }, fis, an)
        if (sans() < IPTAL_ORANI && an < simdi - GUN) {
          fisiGeriAl(db, sahip, { id: fis.id, reason: 'Müşteri vazgeçti' }, an + DAKIKA)
        }
      }
    }
  })
}

interface OdenenFis {
  id: string
  no: number
  at: string
  userId: string
  payments: string
  canceledAt: string | null
  canceledBy: string
}

/** What the receipts brought in, and what went back, for the cash book of a shop that is set up with a past. */
export const satisOdemeleri = (db: Veritabani, shopId: string): GecmisOdeme[] =>
  db
    .hepsi<OdenenFis>(
      `SELECT id, no, at, userId, payments, canceledAt, canceledBy FROM sale_receipts
       WHERE shopId = ? ORDER BY no`,
      shopId,
    )
    .flatMap(({ id, no, at, userId, payments, canceledAt, canceledBy }) =>
      (JSON.parse(payments) as FisOdemesi[]).flatMap(({ method, amountTry }): GecmisOdeme[] => {
        const ortak = {
          method,
          amount: kurus(amountTry),
          source: 'fis',
          refNo: String(no),
        } as const
        const satis: GecmisOdeme = {
          ...ortak,
          dir: 'giris',
          kategori: SATIS_KATEGORISI,
          an: Date.parse(at),
          userId,
          repeatKey: odemeAnahtari(id, method),
        }
        if (!canceledAt) return [satis]
        const iade: GecmisOdeme = {
          ...ortak,
          dir: 'cikis',
          kategori: IADE_KATEGORISI,
          an: Date.parse(canceledAt),
          userId: canceledBy,
          repeatKey: iadeAnahtari(id, method),
        }
        return [satis, iade]
      }),
    )
