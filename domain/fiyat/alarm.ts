import { fmtTryKisa, type TlTutar } from '../temel/bicim'

/** A fall of the cheapest new price, or a move of the used price in either direction. */
export const ALARM_TURLERI = ['new_below', 'used_change'] as const
export type AlarmTuru = (typeof ALARM_TURLERI)[number]

/** The most alarms of one user. */
export const ALARM_SINIRI = 20

export type AlarmKosulu =
  | { kind: 'new_below'; targetTry: TlTutar; changePct?: null }
  | { kind: 'used_change'; changePct: number; targetTry?: null }

export function alarmOzeti(alarm: AlarmKosulu): string {
  return alarm.kind === 'new_below'
    ? `Sıfır ${fmtTryKisa(alarm.targetTry)} altına inerse`
    : `İkinci el %${alarm.changePct} değişirse`
}
