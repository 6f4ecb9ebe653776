import { Decimal } from 'decimal.js'
import { fmtTry, type TlTutar, todayIstanbul } from '../temel/bicim'
import { gunKaydir, gunMu } from '../temel/gun'
import type { Zaman } from '../temel/istanbul'
import { TUTAR_HATASI, tutarOku } from '../temel/para'
import { suAn } from '../temel/suAn'
import type { VeresiyeHareketi, VeresiyeTuru } from './hesap'

// New moves of an account, and taking them back. They hold for wholesalers too.

// --- When a debt is due

/** In days from today. */
export const VADELER = ['yok', '7', '15', '30'] as const
export type VadeSecimi = (typeof VADELER)[number]

export const vadeAdi = (vade: VadeSecimi): string => (vade === 'yok' ? 'Vadesiz' : `${vade} gün`)

/** The day of a choice; empty for a debt that is never overdue. */
export const vadeGunu = (vade: VadeSecimi, simdi: Zaman = suAn()): string =>
  vade === 'yok' ? '' : gunKaydir(todayIstanbul(simdi), Number(vade))

// --- The form

const VERESIYE_EN_UZUN_VADE = 365
const EN_UZUN_NOT = 120

interface VeresiyeHareketFormu {
  tur: VeresiyeTuru
  tutar: string
  /** A day, or empty. */
  vade: string
  not: string
}

/** What a phone sends of a move beside its id. */
export type VeresiyeHareketGovdesi = Pick<VeresiyeHareketi, 'kind' | 'amountTry' | 'dueOn'>

export interface VeresiyeHareketSonucu {
  hatalar: Partial<Record<'tutar' | 'vade' | 'not', string>>
  govde: VeresiyeHareketGovdesi | null
  /** To be sealed. */
  not: string | null
}

export function veresiyeHareketFormu(
  { tur, tutar, vade, not }: VeresiyeHareketFormu,
  bugun: string,
  bakiye: TlTutar,
): VeresiyeHareketSonucu {
  const amountTry = tutarOku(tutar)
  const dueOn = (tur === 'debt' && vade.trim()) || null
  const yazilanNot = not.trim()
  const hatalar = {
    ...(!amountTry && { tutar: TUTAR_HATASI }),
    ...(amountTry &&
      tur === 'payment' &&
      new Decimal(amountTry).gt(bakiye) && {
        tutar: `Ödeme bakiyeden fazla olamaz (bakiye ${fmtTry(bakiye)}).`,
      }),
    ...(dueOn && !vadeOlur(dueOn, bugun) && { vade: VADE_HATASI }),
    ...(yazilanNot.length > EN_UZUN_NOT && { not: `Not en çok ${EN_UZUN_NOT} karakter.` }),
  }
  if (!amountTry || Object.keys(hatalar).length) return { hatalar, govde: null, not: null }
  return { hatalar, govde: { kind: tur, amountTry, dueOn }, not: yazilanNot || null }
}

const VADE_HATASI = `Vade bugün ile ${VERESIYE_EN_UZUN_VADE} gün sonrası arasında olmalı.`

const vadeOlur = (gun: string, bugun: string) =>
  gunMu(gun) && gun >= bugun && gun <= gunKaydir(bugun, VERESIYE_EN_UZUN_VADE)

// --- Taking a move back

/** A debt can't be cancelled where the customer would then have paid more than the remaining debts. */
export const veresiyeIptalEdilebilir = (
  { kind, amountTry, canceled }: Pick<VeresiyeHareketi, 'kind' | 'amountTry' | 'canceled'>,
  bakiye: TlTutar,
): boolean =>
  !canceled && (kind === 'payment' || (kind === 'debt' && new Decimal(bakiye).gte(amountTry)))
