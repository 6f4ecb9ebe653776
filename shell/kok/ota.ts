/** A mere check for updates keeps the curtain down no longer than this. */
const KONTROL_SINIRI_MS = 3000
/** After this long a download may go on behind the app. */
const INDIRME_SINIRI_MS = 120_000

type OtaAsamasi = 'kontrol' | 'iniyor' | 'yeniden' | 'geriSay' | 'yok'

/** What the update service's state means for the user, `gecenMs` after the app's start. */
export function otaAsamasi(durum: {
  /** The start-up check runs. */
  baslangic: boolean
  indiriyor: boolean
  /** The new bundle waits for a restart. */
  bekliyor: boolean
  gecenMs: number
  perdeKalkti: boolean
}): OtaAsamasi {
  if (durum.bekliyor) return durum.perdeKalkti ? 'geriSay' : 'yeniden'
  if (durum.perdeKalkti) return 'yok'
  if (durum.indiriyor) return 'iniyor'
  return durum.baslangic && durum.gecenMs < KONTROL_SINIRI_MS ? 'kontrol' : 'yok'
}

export function arkaPlanSecenegi(gecenMs: number): boolean {
  return gecenMs >= INDIRME_SINIRI_MS
}

/** " · %46", or nothing while the progress isn't known. */
export function ilerlemeMetni(ilerleme: number | null): string {
  return ilerleme === null ? '' : ` · %${Math.round(ilerleme * 100)}`
}
