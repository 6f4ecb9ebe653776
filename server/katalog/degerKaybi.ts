import { Decimal } from 'decimal.js'
import type { DegerKaybiEngeli, Zaman } from '@/domain'
import { type Egri, interpolate, monthsSince } from '../fiyat/model/egri'

export type DegerKaybi =
  { ok: true; yuzde: string; ay: number } | { ok: false; neden: DegerKaybiEngeli }

/** The share of its value that a model will probably lose over the next year, in whole percent. */
export function degerKaybi1Yil(egri: Egri | null, cikis: string | null, simdi: Zaman): DegerKaybi {
  const sonNokta = egri?.at(-1)
  if (!egri || !sonNokta) return { ok: false, neden: 'aile_yok' }
  const ay = monthsSince(cikis?.slice(0, 7), simdi)
  if (ay === null) return { ok: false, neden: 'cikis_yok' }
  if (ay + 12 > sonNokta.months) return { ok: false, neden: 'eski' }

  const bugunku = interpolate(egri, ay)
  if (bugunku.lte(0)) return { ok: false, neden: 'aile_yok' }
  const kalan = interpolate(egri, ay + 12).div(bugunku)
  const yuzde = Decimal.max(0, kalan.minus(1).times(-100))
  return { ok: true, yuzde: yuzde.toFixed(0), ay }
}
