import { fmtTryKisa, type TlTutar } from '../temel/bicim'
import type { Yabanci } from '../temel/gelen'

/** A fall of the cheapest new price, or a move of the used price in either direction. */
const ALARM_TURLERI = ['new_below', 'used_change'] as const
export type AlarmTuru = (typeof ALARM_TURLERI)[number]

/** The most alarms of one user. */
export const ALARM_SINIRI = 20

export type AlarmKosulu =
  | { kind: 'new_below'; targetTry: TlTutar; changePct?: null }
  | { kind: 'used_change'; changePct: number; targetTry?: null }

/** The condition of an alarm that is set. */
export type GelenAlarmKosulu = AlarmKosulu | { kind: Yabanci; targetTry?: null; changePct?: null }

export function alarmOzeti(alarm: GelenAlarmKosulu): string {
  if (alarm.kind === 'new_below') return `Sıfır ${fmtTryKisa(alarm.targetTry)} altına inerse`
  if (alarm.kind === 'used_change') return `İkinci el %${alarm.changePct} değişirse`
  return 'Fiyat değişirse'
}
