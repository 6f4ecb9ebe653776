import { randomUUID } from 'node:crypto'
import type { BelgeKesimi, TakasKesimi, TopluKesim } from '@/domain'
import { yanlisNumaralariUnut } from '../eldeki'
import { alanHatasi, cakisma, SunucuHatasi } from '../hata'
import { yenidenKesileninKaporasi } from '../kapora/mahsup'
import { kurus, tl } from '../kasa'
import { zatenKayitli } from '../kayit'
import type { Veritabani } from '../veritabani'
import { type BelgeSatiri, kagidinBelgeleri } from './belge'
import { belgeYaz } from './belgeYaz'
import { garantiyiDevret } from './garanti'
import {
  type BelgeGovdesi,
  DuzAlanlar,
  type TakasGovdesi,
  type TelefonGovdesi,
  type TopluGovde,
} from './govde'
import { kagitBul } from './kagit'
import { type Kesen, kagitYaz } from './kagitYaz'

/**
 * Issuing. Call each of these inside one transaction: whatever refuses a phone, its lookup or a file
 * then takes the whole paper back, with its number. The moment of issue, `an`, is no other paper's of
 * the shop.
 */

export function belgeKes(
  db: Veritabani,
  kesen: Kesen,
  govde: BelgeGovdesi,
  an: string,
  swapId?: string,
): BelgeKesimi {
  const id = randomUUID()
  const ek = { id, amount: kurus(govde.priceTry), swapId }
  const kagit = kagitYaz(db, kesen, govde, ek, an)
  const { invoiceCheck, replaces } = govde
  const belge = { kagit, documentId: id, telefon: govde, replaces }
  const { deviceId } = belgeYaz(db, belge, { line: 1, docNo: kagit.docNo, invoiceCheck })
  if (replaces) {
    const degisen = { yeni: id, eski: replaces }
    yenidenKesildi(db, kesen, degisen, an)
    garantiyiDevret(db, degisen)
  }
  return {
    docId: id,
    docNo: kagit.docNo,
    retainUntil: kagit.retainUntil,
    ...(govde.kind === 'purchase' && { deviceId }),
  }
}

/** What follows once all phones of a paper stand on the one that takes its place. */
function yenidenKesildi(
  db: Veritabani,
  kesen: Kesen,
  degisen: { yeni: string; eski: string },
  an: string,
): void {
  yenidenKesileninKaporasi(db, kesen, degisen, an)
  yanlisNumaralariUnut(db, degisen)
}

/** Both documents or neither. */
export function takasKes(
  db: Veritabani,
  kesen: Kesen,
  { purchase, sale }: TakasGovdesi,
  [alisAni, satisAni]: readonly [string, string],
): TakasKesimi {
  const swapId = randomUUID()
  const alis = belgeKes(db, kesen, purchase, alisAni, swapId)
  const satis = belgeKes(db, kesen, sale, satisAni, swapId)
  return {
    swapId,
    diffTry: tl(kurus(sale.priceTry) - kurus(purchase.priceTry)),
    purchase: { docId: alis.docId, docNo: alis.docNo },
    sale: { docId: satis.docId, docNo: satis.docNo },
  }
}

/** The same batch again answers with the one that was issued: its content was signed and stays. */
export function topluKes(db: Veritabani, kesen: Kesen, govde: TopluGovde, an: string): TopluKesim {
  const { batchId: id, kind, lines, customerTcBidx, replaces, batchEnc: encPayload } = govde
  const { shopId } = kesen
  const amount = lines.reduce((toplam, { priceTry }) => toplam + kurus(priceTry), 0)
  const alanlar = { shopId, kind, amount, deviceCount: lines.length, customerTcBidx }
  if (zatenKayitli(db, 'trade_papers', id, alanlar, BASKA_BILGIYLE)) {
    const kesilenler = kagidinBelgeleri(db, id)
    // Other phones may well cost the same.
    if (!lines.every((telefon, sira) => ayniTelefon(telefon, kesilenler[sira]))) {
      throw cakisma('baska_bilgiyle_kayitli', BASKA_BILGIYLE)
    }
  } else {
    const ayri = new Set(lines.map(({ imeiBidx }) => imeiBidx))
    if (ayri.size < lines.length) throw alanHatasi('lines', 'Aynı cihaz iki kez eklenmiş.')
    const ek = { id, amount, deviceCount: lines.length, encPayload }
    const kagit = kagitYaz(db, kesen, govde, ek, an)
    lines.forEach((telefon, sira) => {
      const line = sira + 1
      const belge = { kagit, documentId: randomUUID(), telefon, replaces }
      const yeri = { line, docNo: `${kagit.docNo}-${line}`, invoiceCheck: 'none' } as const
      hangiCihaz(line, () => belgeYaz(db, belge, yeri))
    })
    if (replaces) yenidenKesildi(db, kesen, { yeni: id, eski: replaces }, an)
  }
  const kagit = kagitBul(db, { shopId, id, tur: 'toplu' })
  return {
    batchId: id,
    docNo: kagit.docNo,
    totalTry: tl(kagit.amount),
    retainUntil: kagit.retainUntil,
    lines: kagidinBelgeleri(db, id).map(({ deviceId }) =>
      kind === 'purchase' && deviceId ? { deviceId } : {},
    ),
  }
}

const BASKA_BILGIYLE =
  'Bu toplu belge ilk gönderdiğiniz bilgilerle kesilmiş. Belgeler listesinden açın; yanlışsa iptal edip yenisini kesin.'

function ayniTelefon(telefon: TelefonGovdesi, kesilen: BelgeSatiri | undefined): boolean {
  if (!kesilen) return false
  const { networkResult, invoiceCheck, ...alanlar } = JSON.parse(kesilen.fields)
  return (
    telefon.imeiBidx === kesilen.imeiBidx &&
    kurus(telefon.priceTry) === kesilen.amount &&
    JSON.stringify(DuzAlanlar.parse(telefon)) === JSON.stringify(alanlar)
  )
}

/** Among fifty phones the refused one has to be named. */
function hangiCihaz(line: number, yaz: () => void): void {
  try {
    yaz()
  } catch (hata) {
    if (!(hata instanceof SunucuHatasi)) throw hata
    throw new SunucuHatasi(hata.durum, hata.kod, `${line}. cihaz: ${hata.message}`)
  }
}
