import { Decimal } from 'decimal.js'
import { MoneyField } from '@/contract'
import { type TlTutar, TUTAR_HATASI, tlYaz, tutarOku } from '@/domain'

/** Tables hold whole kuruş, so that SQL adds money up exactly. Requests and replies hold lira. */

export const kurus = (tutar: TlTutar): number => new Decimal(tutar).times(100).toNumber()

export const tl = (kurus: number): TlTutar => tlYaz(new Decimal(kurus).div(100))

/** An amount that someone typed. */
export const TutarField = MoneyField.refine((yazilan) => tutarOku(yazilan), TUTAR_HATASI)
