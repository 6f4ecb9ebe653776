import { bugun, type OdemeYolu, satisFormu } from '@/domain'
import { alanHatasi, bulunamadi, cakisma } from '../hata'
import { hareketYaz, karsiHareketYaz, kurus, tl } from '../kasa'
import { zatenKayitli } from '../kayit'
import { stokHareketiYaz, urunBul } from '../stok'
import type { Veritabani } from '../veritabani'
import { iso, siradakiAn } from '../zaman'
import { fisHesabi } from './fisToplami'
import type { FisGovdesi, FisKalemi, FisOdemesi } from './govde'

/**
 * Receipts of the counter. `lines` and `payments` stay as they were sent, and `costs` holds what one of each
 * line cost the shop on that day. `cost` and `profit` cover the lines of which that is known. `userId` is no
 * foreign key: the work of a day counts even when its account is gone.
 */
export const FIS_SEMASI = `
  CREATE TABLE sale_receipts (
    id TEXT PRIMARY KEY, shopId TEXT NOT NULL REFERENCES shops (id), no INTEGER NOT NULL,
    userId TEXT NOT NULL, day TEXT NOT NULL, at TEXT NOT NULL,
    lines TEXT NOT NULL, costs TEXT NOT NULL, payments TEXT NOT NULL, discount INTEGER NOT NULL,
    total INTEGER NOT NULL, cost INTEGER NOT NULL, profit INTEGER NOT NULL,
    costKnown INTEGER NOT NULL, canceledAt TEXT, cancelReason TEXT,
    canceledBy TEXT REFERENCES users (id) ON DELETE SET NULL, UNIQUE (shopId, no));
  CREATE INDEX sale_receipts_day ON sale_receipts (shopId, day);
`

interface Kim {
  shopId: string
  userId: string
}

/** Sells at once what stands on the receipt: goods go out and money comes in, or nothing happens. */
export function fisKes(db: Veritabani, kim: Kim, govde: FisGovdesi, simdi: number): void {
  const fis = denetle(govde)
  if (zatenKayitli(db, 'sale_receipts', fis.id, alanlari(kim, fis), BASKA_BILGIYLE)) return
  const no = fisYaz(db, kim, fis, Date.parse(siradakiAn(db, kim.shopId, simdi)))
  for (const { method, amountTry } of fis.payments) {
    hareketYaz(
      db,
      {
        ...kim,
        dir: 'giris',
        amountTry,
        method,
        kategori: { ad: SATIS_KATEGORISI },
        source: 'fis',
        refNo: String(no),
        tekrarAnahtari: odemeAnahtari(fis.id, method),
      },
      simdi,
    )
  }
}

const alanlari = ({ shopId, userId }: Kim, fis: FisGovdesi) => ({
  shopId,
  userId,
  lines: JSON.stringify(fis.lines),
  payments: JSON.stringify(fis.payments),
  discount: kurus(fis.discountTry),
  total: kurus(fis.totalTry),
})

const BASKA_BILGIYLE =
  'Bu satışın fişi ilk yazdığınız haliyle kesilmiş. Fişlerden bakın; yanlışsa iptal edilip yeniden kesilir.'

export const SATIS_KATEGORISI = 'Aksesuar satışı'
export const IADE_KATEGORISI = 'Satış iadesi'

/** Writes the receipt and takes its goods out of stock; gives its number. The money is the caller's. */
export function fisYaz(db: Veritabani, kim: Kim, fis: FisGovdesi, an: number): number {
  const { shopId, userId } = kim
  const maliyetler = fis.lines.map(({ productId }) => {
    if (!productId) return null
    const { name, active, buy } = urunBul(db, shopId, productId)
    if (!active) throw cakisma('satista_degil', `${name}: satıştan kaldırılmış.`)
    return buy === null ? null : tl(buy)
  })
  for (const [productId, qty] of urunAdetleri(fis.lines)) {
    stokHareketiYaz(db, { productId, userId, kind: 'satis', qty: -qty }, an)
  }
  const no = siradakiNo(db, shopId)
  db.ekle('sale_receipts', {
    id: fis.id,
    ...alanlari(kim, fis),
    ...fisHesabi(fis, maliyetler),
    costs: JSON.stringify(maliyetler),
    no,
    at: iso(an),
    day: bugun(an),
  })
  return no
}

/** Each way of paying is a payment of its own, or the second would be taken for the first one again. */
export const odemeAnahtari = (fisId: string, yol: OdemeYolu) => `fis:${fisId}:${yol}`

/** The phone has checked the same before, against what it knew. */
function denetle(govde: FisGovdesi): FisGovdesi {
  const sepet = govde.lines.map(({ productId, name, qty, unitTry, discountTry }, sira) => ({
    anahtar: String(sira),
    urunId: productId,
    ad: name,
    adet: qty,
    birim: unitTry,
    indirim: discountTry,
  }))
  const odemeler = govde.payments.map(({ method, amountTry }) => ({
    yol: method,
    tutar: amountTry,
  }))
  const { hata, govde: okunan } = satisFormu(sepet, govde.discountTry, odemeler)
  if (hata) throw alanHatasi(hata.kod, hata.metin)
  if (kurus(okunan.totalTry) !== kurus(govde.totalTry)) {
    throw alanHatasi('totalTry', 'Fişin toplamı kalemlerini tutmuyor.')
  }
  return { ...okunan, id: govde.id }
}

const siradakiNo = (db: Veritabani, shopId: string) =>
  db.tek<{ no: number }>(
    'SELECT coalesce(max(no), 0) + 1 AS no FROM sale_receipts WHERE shopId = ?',
    shopId,
  )?.no ?? 1

function urunAdetleri(lines: readonly FisKalemi[]): Map<string, number> {
  const adetler = new Map<string, number>()
  for (const { productId, qty } of lines) {
    if (productId) adetler.set(productId, (adetler.get(productId) ?? 0) + qty)
  }
  return adetler
}

/** Takes the goods back and gives the money back out of today's cash register, the way it was paid. */
export function fisIptalEt(db: Veritabani, kim: Kim, iptal: FisIptali, simdi: number): void {
  for (const { method } of fisiGeriAl(db, kim, iptal, simdi)) {
    karsiHareketYaz(
      db,
      {
        ...kim,
        neyin: odemeAnahtari(iptal.id, method),
        kategori: { ad: IADE_KATEGORISI },
        source: 'fis',
        tekrarAnahtari: iadeAnahtari(iptal.id, method),
      },
      simdi,
    )
  }
}

export const iadeAnahtari = (fisId: string, yol: OdemeYolu) => `fis_iade:${fisId}:${yol}`

interface FisIptali {
  id: string
  reason: string
}

/** Marks the receipt and puts its goods back; gives what the customer gets back, which is the caller's. */
export function fisiGeriAl(
  db: Veritabani,
  { shopId, userId }: Kim,
  { id, reason }: FisIptali,
  an: number,
): FisOdemesi[] {
  const fis = db.tek<{ lines: string; payments: string; canceledAt: string | null }>(
    'SELECT lines, payments, canceledAt FROM sale_receipts WHERE id = ? AND shopId = ?',
    id,
    shopId,
  )
  if (!fis) throw fisYok()
  if (fis.canceledAt) throw cakisma('iptal_edilmis', 'Bu fiş zaten iptal edilmiş.')
  db.yaz(
    'UPDATE sale_receipts SET canceledAt = ?, cancelReason = ?, canceledBy = ? WHERE id = ?',
    iso(an),
    reason,
    userId,
    id,
  )
  for (const [productId, qty] of urunAdetleri(JSON.parse(fis.lines))) {
    stokHareketiYaz(db, { productId, userId, kind: 'iade', qty }, an)
  }
  return JSON.parse(fis.payments)
}

export const fisYok = () => bulunamadi('Bu fiş işletmenizde yok.')
