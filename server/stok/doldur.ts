import { randomUUID } from 'node:crypto'
import { type TlTutar, tlYaz } from '@/domain'
import { tl } from '../kasa'
import { rastgele } from '../rastgele'
import type { Veritabani } from '../veritabani'
import { kategoriler } from './kategori'
import { malGirisiYaz, sayimYaz } from './sayim'
import { urunBul, urunYaz } from './urun'

/** The shelves of a shop that is set up with a past. */

/** By category: name, price and cost in lira, and how often it is asked for. */
const RAFLAR: Readonly<Record<string, readonly (readonly [string, number, number, number])[]>> = {
  Kılıf: [
    ['Silikon kılıf, iPhone 13', 250, 70, 8],
    ['Silikon kılıf, iPhone 14', 250, 70, 6],
    ['Silikon kılıf, iPhone 15', 280, 80, 8],
    ['Şeffaf kılıf, Samsung A54', 180, 45, 7],
    ['Şeffaf kılıf, Samsung A34', 180, 45, 5],
    ['Şeffaf kılıf, Redmi Note 13', 170, 40, 6],
    ['MagSafe kılıf, iPhone 15 Pro', 650, 260, 3],
    ['Cüzdanlı kılıf, Samsung S23', 420, 160, 2],
    ['Darbe emici kılıf, iPhone 12', 350, 120, 2],
  ],
  'Ekran koruyucu': [
    ['Temperli cam, iPhone 13 / 14', 200, 35, 10],
    ['Temperli cam, iPhone 15', 220, 40, 8],
    ['Temperli cam, Samsung A54', 180, 30, 8],
    ['Hayalet ekran, iPhone 15', 350, 90, 4],
    ['Nano ekran koruyucu, universal', 250, 55, 5],
    ['Kamera lens koruyucu, iPhone 15 Pro', 190, 40, 3],
  ],
  'Şarj aleti': [
    ['20 W hızlı şarj başlığı, USB-C', 650, 290, 6],
    ['25 W hızlı şarj başlığı, Samsung', 750, 380, 4],
    ['Araç şarjı, çift çıkışlı', 380, 140, 3],
    ['Kablosuz şarj standı, 15 W', 900, 420, 2],
  ],
  Kablo: [
    ['USB-C – Lightning kablo, 1 m', 350, 110, 9],
    ['USB-C – USB-C kablo, 1 m', 250, 70, 9],
    ['USB-A – USB-C kablo, 2 m', 220, 60, 6],
    ['Örgülü Lightning kablo, 2 m', 420, 150, 3],
  ],
  Kulaklık: [
    ['Kablosuz kulaklık, gürültü önleyici', 1450, 780, 3],
    ['Kablolu kulaklık, USB-C', 280, 95, 5],
    ['Kablolu kulaklık, 3,5 mm', 150, 40, 4],
  ],
  Powerbank: [
    ['Powerbank 10.000 mAh', 850, 430, 3],
    ['Powerbank 20.000 mAh, hızlı şarj', 1350, 760, 2],
  ],
  'Hafıza kartı': [
    ['microSD 64 GB', 320, 170, 2],
    ['microSD 128 GB', 520, 300, 2],
  ],
  'Yedek parça': [
    ['Batarya, iPhone 11', 950, 420, 0],
    ['Batarya, iPhone 13', 1250, 610, 0],
    ['Ekran, iPhone 11 (kopya)', 2200, 1150, 0],
    ['Ekran, Samsung A54 (servis)', 4200, 2900, 0],
    ['Şarj soketi, USB-C', 350, 60, 0],
    ['Arka cam, iPhone 13', 900, 280, 0],
  ],
  Diğer: [
    ['Telefon tutucu, araç içi', 320, 110, 4],
    ['SIM iğnesi', 20, 2, 1],
    ['Selfie çubuğu, tripodlu', 480, 190, 1],
  ],
}

/** Nobody wrote down what it was bought for. */
const ALISSIZ = 'SIM iğnesi'
const PARCA_ADEDI = 4
/** A full shelf lasts for some weeks. */
const RAF_KATI = 6

export interface RaftakiUrun {
  id: string
  name: string
  sellTry: TlTutar
  /** How often customers ask for it. */
  ragbet: number
}

interface Sahip {
  shopId: string
  /** The owner. */
  userId: string
}

export function stokDoldur(db: Veritabani, sahip: Sahip, an: number): RaftakiUrun[] {
  const sans = rastgele('stok')
  const adlar = new Map(kategoriler(db, sahip.shopId).map(({ id, name }) => [name, id]))
  return Object.entries(RAFLAR).flatMap(([kategori, urunler]) =>
    urunler.map(([name, satis, alis, ragbet]) => {
      const id = randomUUID()
      const sellTry = tlYaz(satis)
      const govde = {
        id,
        categoryId: adlar.get(kategori) ?? '',
        name,
        barcode: `869${String(Math.floor(sans() * 1e10)).padStart(10, '0')}`,
        sellTry,
        buyTry: name === ALISSIZ ? null : tlYaz(alis),
        minQty: Math.ceil(ragbet / 2),
        qty: ragbet * RAF_KATI || PARCA_ADEDI,
      }
      urunYaz(db, sahip, govde, an)
      return { id, name, sellTry, ragbet }
    }),
  )
}

/** Fills up what has run out, and now and then finds that something is missing. */
export function rafiDoldur(
  db: Veritabani,
  { shopId, userId }: Sahip,
  raf: readonly RaftakiUrun[],
  an: number,
): void {
  for (const { id: productId, ragbet } of raf) {
    const { qty, minQty, buy } = urunBul(db, shopId, productId)
    if (ragbet === 0 || qty >= minQty / 2) continue
    const yer = { shopId, userId, productId }
    if (qty === 1) sayimYaz(db, yer, { counted: 0, reason: 'Rafta bulunamadı' }, an)
    const unitCost = buy === null ? null : tl(buy)
    malGirisiYaz(db, yer, { qty: ragbet * RAF_KATI, unitCost }, an)
  }
}
