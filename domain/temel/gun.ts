import { todayIstanbul } from './bicim'
import { AYLAR, HAFTA_GUNLERI, type Zaman } from './istanbul'
import { suAn } from './suAn'

// Business days ("2026-12-17") and months ("2026-12") of the Istanbul calendar. Both sort as text.

export { fmtSaat as kasaSaati, todayIstanbul as bugun } from './bicim'

/** The form of a day; `gunMu` also asks whether the calendar has it. */
export const GUN_RE = /^\d{4}-(?:0[1-9]|1[0-2])-(?:0[1-9]|[12]\d|3[01])$/
export const AY_RE = /^\d{4}-(?:0[1-9]|1[0-2])$/

function parcala(anahtar: string): [yil: number, ay: number, gun: number] {
  const [yil = Number.NaN, ay = Number.NaN, gun = 1] = anahtar.split('-').map(Number)
  return [yil, ay, gun]
}

function takvimGunu(gun: string, kayma = 0): Date {
  const [yil, ay, gunu] = parcala(gun)
  return new Date(Date.UTC(yil, ay - 1, gunu + kayma))
}

export function gunKaydir(gun: string, kayma: number): string {
  return takvimGunu(gun, kayma).toISOString().slice(0, 10)
}

/** Whole days from one day to another; negative when the second comes first. */
export function gunFarki(ilk: string, ikinci: string): number {
  return Math.round((Date.parse(ikinci) - Date.parse(ilk)) / 86_400_000)
}

/** False for 2026-02-31, which only looks like a day. */
export function gunMu(metin: string): boolean {
  return GUN_RE.test(metin) && gunKaydir(metin, 0) === metin
}

/** "17 Aralık 2026 Perşembe", with "Bugün · " or "Dün · " before the two latest days. */
export function gunAdi(gun: string, simdi: Zaman = suAn()): string {
  const [yil, ay, gunu] = parcala(gun)
  const ad = `${gunu} ${AYLAR[ay - 1]} ${yil} ${HAFTA_GUNLERI[takvimGunu(gun).getUTCDay()]}`
  const bugun = todayIstanbul(simdi)
  if (gun === bugun) return `Bugün · ${ad}`
  return gun === gunKaydir(bugun, -1) ? `Dün · ${ad}` : ad
}

export function ayBasi(simdi: Zaman = suAn()): string {
  return todayIstanbul(simdi).slice(0, 7)
}

export function ayKaydir(ay: string, kayma: number): string {
  const [yil, ayi] = parcala(ay)
  return new Date(Date.UTC(yil, ayi - 1 + kayma)).toISOString().slice(0, 7)
}

/** "Aralık 2026" */
export function ayAdi(ay: string): string {
  const [yil, ayi] = parcala(ay)
  return `${AYLAR[ayi - 1]} ${yil}`
}
