/** When the app lock asks, and what it says. Times are in milliseconds. */

export const KILIT_SURELERI = [
  { ms: 0, etiket: 'Hemen' },
  { ms: 60_000, etiket: '1 dakika sonra' },
  { ms: 300_000, etiket: '5 dakika sonra' },
  { ms: 900_000, etiket: '15 dakika sonra' },
] as const

export const VARSAYILAN_SURE_MS = 60_000

/** The stored choice of a lock that is switched off. */
export const KAPALI = 'kapali'

/** Device keys lie in the secret store under names that begin so. */
export const CIHAZ_ON_EKI = 'vr.cihaz.'

/** An outside action leaves the app within this time, or it wasn't the reason for leaving. */
const DIS_PENCERE_BASLAMA_MS = 5000
const DIS_PENCERE_EN_COK_MS = 600_000
/** An automatic prompt cancelled sooner than this was hardly cancelled by the user. */
const KENDILIGINDEN_IPTAL_MS = 1500

const TAKILI_PENCERE_METNI =
  'Parmak izi penceresi açılamadı. Yeniden deneyin; olmazsa uygulamayı son uygulamalardan kapatıp açın.'

/** The delay that a stored choice stands for; null when the lock is off. */
export function tercihCoz(kayitli: string | null): number | null {
  if (kayitli === null || kayitli === KAPALI) return null
  const secilen = KILIT_SURELERI.find(({ ms }) => String(ms) === kayitli)
  return secilen?.ms ?? VARSAYILAN_SURE_MS
}

/** A phone with a device key can open customers' records, so its lock can't be off. */
export function kilitZorunlu(sirAdlari: readonly string[]): boolean {
  return sirAdlari.some((ad) => ad.startsWith(CIHAZ_ON_EKI))
}

/** Whether coming back `simdi`, after leaving at `arka`, locks the app. A clock set back does. */
export function donusteKilit(arka: number, simdi: number, sure: number | null): boolean {
  return sure !== null && (simdi < arka || simdi - arka >= sure)
}

/** Whether the app was left for an outside action begun at `dis`, and not for too long. */
export function disPencereDonusu(dis: number | null, arka: number, simdi: number): boolean {
  return (
    dis !== null &&
    dis <= arka &&
    arka <= dis + DIS_PENCERE_BASLAMA_MS &&
    arka <= simdi &&
    simdi < arka + DIS_PENCERE_EN_COK_MS
  )
}

/** What the user reads after a prompt that failed; null when they ended it themselves. */
export function kilitHataMetni(kod: string): string | null {
  switch (kod) {
    case 'user_cancel':
    case 'system_cancel':
      return null
    case 'app_cancel':
      return TAKILI_PENCERE_METNI
    case 'lockout':
      return 'Çok fazla deneme yapıldı. Telefon parolanızla açın.'
    case 'not_enrolled':
    case 'passcode_not_set':
    case 'not_available':
      return 'Bu telefonda ekran kilidi kurulu değil.'
    default:
      return 'Doğrulanamadı. Yeniden deneyin.'
  }
}

/** Android sometimes takes a prompt away that it has only just shown. */
export function yenidenSor(kod: string | undefined, ms: number | undefined): boolean {
  const iptal = kod === 'user_cancel' || kod === 'system_cancel' || kod === 'app_cancel'
  return iptal && ms !== undefined && ms < KENDILIGINDEN_IPTAL_MS
}
