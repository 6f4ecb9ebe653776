import { z } from 'zod'
import { gun, MoneyField, muhurlu } from '@/contract'
import {
  bugun,
  fmtTry,
  type OdemeYolu,
  type VeresiyeTuru,
  veresiyeHareketFormu,
  veresiyeIptalEdilebilir,
} from '@/domain'
import { alanHatasi, bulunamadi, cakisma } from '../hata'
import { kurus, tl } from '../kasa'
import { zatenKayitli } from '../kayit'
import type { Veritabani } from '../veritabani'
import { iso } from '../zaman'
import { type HesapSatiri, hesabinToplami } from './hesap'

/** What is written into an account, and taken back. */

export const HAREKET_ALANLARI = {
  id: z.guid(),
  kind: z.enum(['debt', 'payment']),
  amountTry: MoneyField,
  dueOn: gun('Vade geçersiz.').nullable(),
}
export const HareketGovdesi = muhurlu(2048, HAREKET_ALANLARI)

type YeniHareket = z.infer<typeof HareketGovdesi> & {
  /** How a payment is to be posted to the cash book with it. */
  cashMethod?: OdemeYolu
}

export interface HareketSatiri {
  id: string
  accountId: string
  kind: VeresiyeTuru
  amount: number
  canceledAt: string | null
  cancelReason: string | null
  cashMoveId: string | null
}

const BASKA_BILGIYLE =
  'Bu hareket ilk yazdığınız bilgilerle kaydedilmiş. Yanlışsa listeden iptal edip yeniden yazın.'

/**
 * Writes a debt or a payment. Null when it had been written already: whatever has become of its money since, it
 * isn't paid twice. Two phones may take money at the same moment: what the second one was told of the balance
 * doesn't count.
 */
export function hesabaYaz(
  db: Veritabani,
  hesap: HesapSatiri,
  { id, kind, amountTry, dueOn: vade, cashMethod, enc, keyVersion }: YeniHareket,
  simdi: number,
): HareketSatiri | null {
  const dueOn = kind === 'debt' ? vade : null
  const alanlar = {
    accountId: hesap.id,
    kind,
    amount: kurus(amountTry),
    dueOn,
    cashMethod: cashMethod ?? null,
  }
  if (zatenKayitli(db, 'ledger_moves', id, alanlar, BASKA_BILGIYLE)) {
    db.yaz('UPDATE ledger_moves SET enc = ?, keyVersion = ? WHERE id = ?', enc, keyVersion, id)
    return null
  }
  yazilirMi(hesap)
  const form = { tur: kind, tutar: amountTry, vade: dueOn ?? '', not: '' }
  const { hatalar } = veresiyeHareketFormu(form, bugun(simdi), bakiyesi(db, hesap, simdi))
  if (hatalar.tutar) throw alanHatasi('amountTry', hatalar.tutar)
  if (hatalar.vade) throw alanHatasi('dueOn', hatalar.vade)
  db.ekle('ledger_moves', { id, ...alanlar, createdAt: iso(simdi), enc, keyVersion })
  hesapDegisti(db, hesap, simdi)
  return hareketBul(db, hesap, id)
}

function bakiyesi(db: Veritabani, { id }: HesapSatiri, simdi: number) {
  const { borc, odenen } = hesabinToplami(db, id, bugun(simdi))
  return tl(borc - odenen)
}

function yazilirMi({ ledger, archivedAt }: HesapSatiri): void {
  if (ledger === 'toptanci' && archivedAt) {
    throw cakisma('hesap_kapali', 'Bu toptancı kapatılmış. Yazmak için önce yeniden açın.')
  }
}

/** A customer's closed account opens again, or the new debt would be missing from the list. */
function hesapDegisti(db: Veritabani, { id }: HesapSatiri, simdi: number): void {
  db.yaz(
    `UPDATE ledger_accounts SET archivedAt = NULL, updatedAt = ?, dated = (
       SELECT coalesce(sum(iif(kind = 'payment', -amount, iif(dueOn IS NULL, 0, amount))), 0)
       FROM ledger_moves WHERE accountId = ledger_accounts.id AND canceledAt IS NULL)
     WHERE id = ?`,
    iso(simdi),
    id,
  )
}

export function hareketBul(db: Veritabani, { id }: HesapSatiri, hareketId = ''): HareketSatiri {
  const hareket = db.tek<HareketSatiri>(
    'SELECT * FROM ledger_moves WHERE id = ? AND accountId = ?',
    hareketId,
    id,
  )
  if (!hareket) throw bulunamadi('Bu hareket hesapta yok.')
  return hareket
}

/** Takes a move out of the totals; it stays in the list, with its reason. Asked for twice, it is done once. */
export function hareketIptali(
  db: Veritabani,
  hesap: HesapSatiri,
  { id, kind, amount, canceledAt, cancelReason }: HareketSatiri,
  reason: string,
  simdi: number,
): void {
  if (canceledAt) {
    if (cancelReason === reason) return
    throw cakisma('iptal_edilmis', 'Bu hareket zaten iptal edilmiş.')
  }
  yazilirMi(hesap)
  const bakiye = bakiyesi(db, hesap, simdi)
  if (!veresiyeIptalEdilebilir({ kind, amountTry: tl(amount), canceled: false }, bakiye)) {
    throw cakisma(
      'bakiye_eksi',
      `Bakiye ${fmtTry(bakiye)}. Bu borç iptal edilirse eksiye düşer; önce fazla kalan ödemeyi iptal edin.`,
    )
  }
  db.yaz(
    'UPDATE ledger_moves SET canceledAt = ?, cancelReason = ? WHERE id = ?',
    iso(simdi),
    reason,
    id,
  )
  hesapDegisti(db, hesap, simdi)
}
