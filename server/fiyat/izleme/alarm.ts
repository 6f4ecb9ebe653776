import { Decimal } from 'decimal.js'
import { type AlarmKosulu, type AlarmTuru, type TlTutar, tlYaz, type Zaman } from '@/domain'
import { SAAT } from '../../zaman'

const ALARM_ARALIK_SAAT = 24

type AlarmNedeni =
  | 'deger_yok'
  | 'esik_ustunde'
  | 'inmedi'
  | 'bekliyor'
  | 'esige_indi'
  | 'daha_da_indi'
  | 'degisim_az'
  | 'yukseldi'
  | 'dustu'

export interface AlarmKarari {
  fire: boolean
  /** What the next decision compares with; stored after every decision, notice or not. */
  refTry: TlTutar | null
  neden: AlarmNedeni
  /** Whole percent, of a used price that moved. */
  yuzde?: string
}

export type AlarmDurumu = AlarmKosulu & {
  refTry: TlTutar | null
  lastFiredAt: Zaman | null
}

/** Whether an alarm tells its owner now of the current price. */
export function alarmKarari(alarm: AlarmDurumu, value: TlTutar | null, now: Zaman): AlarmKarari {
  const { refTry } = alarm
  const sessiz = (neden: AlarmNedeni, yeniRef = refTry) => ({ fire: false, refTry: yeniRef, neden })
  if (value === null || !new Decimal(value).gt(0)) return sessiz('deger_yok')

  const deger = new Decimal(value)
  const haber = (neden: AlarmNedeni, yuzde?: Decimal): AlarmKarari =>
    bekliyor(alarm.lastFiredAt, now)
      ? sessiz('bekliyor')
      : { fire: true, refTry: tlYaz(deger), neden, ...(yuzde && { yuzde: yuzde.toFixed(0) }) }

  if (alarm.kind === 'new_below') {
    if (deger.gt(alarm.targetTry)) return sessiz('esik_ustunde', null)
    if (refTry === null) return haber('esige_indi')
    return deger.lt(refTry) ? haber('daha_da_indi') : sessiz('inmedi')
  }

  if (refTry === null || !new Decimal(refTry).gt(0)) return sessiz('deger_yok', tlYaz(deger))
  const degisim = deger.minus(refTry).div(refTry).times(100)
  if (degisim.abs().lt(alarm.changePct)) return sessiz('degisim_az')
  return haber(degisim.gt(0) ? 'yukseldi' : 'dustu', degisim.abs())
}

function bekliyor(sonHaber: Zaman | null, simdi: Zaman): boolean {
  if (sonHaber === null) return false
  return new Date(simdi).getTime() - new Date(sonHaber).getTime() < ALARM_ARALIK_SAAT * SAAT
}

export type AlarmEngeli = 'zaten_altinda' | 'ikinci_el_yok'

/** Whether an alarm of this kind makes sense at the current price. */
export function alarmKurulabilir(
  kind: AlarmTuru,
  targetTry: TlTutar | null,
  value: TlTutar | null,
): { ok: true } | { ok: false; neden: AlarmEngeli } {
  if (kind === 'used_change') {
    return value === null ? { ok: false, neden: 'ikinci_el_yok' } : { ok: true }
  }
  const altinda = value !== null && targetTry !== null && new Decimal(value).lte(targetTry)
  return altinda ? { ok: false, neden: 'zaten_altinda' } : { ok: true }
}
