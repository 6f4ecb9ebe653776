import { randomUUID } from 'node:crypto'
import {
  type TlTutar,
  type ToptanciIcerigi,
  tlYaz,
  toptanciAad,
  toptanciHareketAad,
  type VadeSecimi,
  type VeresiyeTuru,
  vadeGunu,
} from '@/domain'
import { type Muhurleyici, tl } from '../kasa'
import { hesabaYaz, hesapAc, hesapBul } from '../veresiye'
import type { Veritabani } from '../veritabani'
import { GUN } from '../zaman'
import { odemeAnahtari } from './kasa'

interface Toptanci extends ToptanciIcerigi {
  satar: string
}

const TOPTANCILAR: readonly Toptanci[] = [
  {
    ad: 'Ege Aksesuar',
    yetkili: 'Selim Ak',
    telefon: '+905301112233',
    not: null,
    satar: 'Kılıf ve ekran koruyucu, 3 koli',
  },
  {
    ad: 'Başkent Yedek Parça',
    yetkili: 'Nalan Usta',
    telefon: '0312 555 44 33',
    not: 'Cumartesi 13.00’e kadar',
    satar: 'Ekran ve batarya',
  },
  {
    ad: 'Doğu Telefon Toptan',
    yetkili: null,
    telefon: '+905302223344',
    not: null,
    satar: 'Sıfır telefon, 4 adet',
  },
  {
    ad: 'Kule Elektronik',
    yetkili: 'Barış Tan',
    telefon: '(0312) 444 30 20',
    not: null,
    satar: 'Şarj aleti ve kablo',
  },
  { ad: 'Yıldız Ses', yetkili: null, telefon: null, not: null, satar: 'Kulaklık ve hoparlör' },
]

/** What the shop still owes: late, due today, due soon, whenever, and nothing. */
const ACIK_ALISLAR: readonly { gunOnce: number; vade: VadeSecimi; lira: number }[][] = [
  [{ gunOnce: 9, vade: '7', lira: 18_400 }],
  [{ gunOnce: 7, vade: '7', lira: 9250 }],
  [
    { gunOnce: 12, vade: '30', lira: 64_000 },
    { gunOnce: 2, vade: '15', lira: 31_500 },
  ],
  [{ gunOnce: 20, vade: 'yok', lira: 4750 }],
  [],
]

interface Hareket {
  kind: VeresiyeTuru
  amountTry: TlTutar
  an: number
  vade?: VadeSecimi
  /** The payment's move in the cash book. */
  kasadaki?: string
}

interface ToptanciGecmisi {
  shopId: string
  muhurle: Muhurleyici
}

/**
 * Wholesalers who were paid what the cash book says they were: it has to be filled first. So both agree.
 */
export function toptanciDoldur(
  db: Veritabani,
  { shopId, muhurle }: ToptanciGecmisi,
  simdi: number,
): void {
  const odemeler = kasadakiOdemeler(db, shopId)

  function hesapDoldur({ satar, ...icerik }: Toptanci, sira: number): void {
    const hareketler: Hareket[] = [
      ...odemeler.filter((_, i) => i % TOPTANCILAR.length === sira).flatMap(alisiylaOdeme),
      ...(ACIK_ALISLAR[sira] ?? []).map(({ gunOnce, vade, lira }) => {
        return { kind: 'debt', amountTry: tlYaz(lira), an: simdi - gunOnce * GUN, vade } as const
      }),
    ].sort((a, b) => a.an - b.an)

    const id = randomUUID()
    const yeri = { shopId, defter: 'toptanci', id } as const
    const muhurlu = muhurle(toptanciAad(shopId, id), icerik)
    hesapAc(db, yeri, { id, ...muhurlu }, hareketler[0]?.an ?? simdi)
    for (const { kind, amountTry, an, vade = 'yok', kasadaki } of hareketler) {
      const hareketId = randomUUID()
      const hareket = { id: hareketId, kind, amountTry, dueOn: vadeGunu(vade, an) || null }
      const not = kind === 'debt' && muhurle(toptanciHareketAad(shopId, hareketId), { not: satar })
      hesabaYaz(db, hesapBul(db, yeri), { ...hareket, ...(not || {}) }, an)
      if (kasadaki) kasadakiniBagla(db, hareketId, kasadaki)
    }
  }
  db.islem(() => TOPTANCILAR.forEach(hesapDoldur))
}

const kasadakiOdemeler = (db: Veritabani, shopId: string) =>
  db.hepsi<{ id: string; at: string; amount: number }>(
    `SELECT m.id, at, amount FROM cash_moves m JOIN cash_categories c ON c.id = categoryId
     WHERE m.shopId = ? AND name = 'Tedarikçi ödemesi' AND source IS NULL AND canceledAt IS NULL
     ORDER BY at`,
    shopId,
  )

/** Paid some days after the goods had come. */
function alisiylaOdeme({ id, at, amount }: { id: string; at: string; amount: number }): Hareket[] {
  const an = Date.parse(at)
  const amountTry = tl(amount)
  return [
    { kind: 'debt', amountTry, an: an - 12 * GUN, vade: '15' },
    { kind: 'payment', amountTry, an, kasadaki: id },
  ]
}

function kasadakiniBagla(db: Veritabani, hareketId: string, kasadaki: string): void {
  db.yaz(
    "UPDATE cash_moves SET source = 'tedarikci', repeatKey = ? WHERE id = ?",
    odemeAnahtari(hareketId),
    kasadaki,
  )
  db.yaz('UPDATE ledger_moves SET cashMoveId = ? WHERE id = ?', kasadaki, hareketId)
}
