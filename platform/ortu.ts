/**
 * What lies over the whole app, such as its lock. Beside it nothing may come up: no window, no question and no
 * screen of the system's own. Whatever wants to waits until the user is back and has the app before them.
 */

import { haberci } from '@/domain'

let ortulu = false
let onde = true
const ortuHabercisi = haberci()
const cikisHabercisi = haberci()
const bekleyenler: { gec: () => void; vazgec: (neden: Error) => void }[] = []

export const ortuluMu = (): boolean => ortulu

/** Hears when the cover falls or lifts; gives the operation that ends it. */
export const ortuyuDinle = ortuHabercisi.dinle

/** For the lock, which knows whether the app is covered, and whether it is in front. */
export function ortuyuBildir(yeni: { ortulu: boolean; onde: boolean }): void {
  const degisti = yeni.ortulu !== ortulu
  ;({ ortulu, onde } = yeni)
  bekleyenleriUyandir()
  if (degisti) ortuHabercisi.haberVer()
}

/** Whoever is still waiting has lost their user: nobody else may see what they wanted to show. */
export function bekleyenleriBirak(): void {
  for (const { vazgec } of bekleyenler.splice(0)) vazgec(new Error('oturum_bitti'))
}

const engelli = () => ortulu || !onde

function bekleyenleriUyandir(): void {
  if (!engelli()) for (const { gec } of bekleyenler.splice(0)) gec()
}

/** Runs an action once the user has the app before them. Fails when their session ends first. */
export async function ortuKalkinca<Sonuc>(
  ac: () => Promise<Sonuc>,
  bekler = engelli,
): Promise<Sonuc> {
  while (bekler()) {
    await new Promise<void>((gec, vazgec) => bekleyenler.push({ gec, vazgec }))
  }
  return ac()
}

let soruluyor = false

/**
 * The same for a question of the system's own, which waits for the one before it: on Android it would take that away
 * unanswered, and iPhones may not show it at all.
 */
export const sirayla = <Cevap>(sor: () => Promise<Cevap>): Promise<Cevap> =>
  ortuKalkinca(
    async () => {
      soruluyor = true
      try {
        return await sor()
      } finally {
        soruluyor = false
        bekleyenleriUyandir()
      }
    },
    () => soruluyor || engelli(),
  )

/** Runs an action that leads out of the app, so that coming back from it doesn't lock the app. */
export function disarida<Sonuc>(ac: () => Promise<Sonuc>): Promise<Sonuc> {
  return ortuKalkinca(() => {
    cikisHabercisi.haberVer()
    return ac()
  })
}

/** Hears each such action as it begins; gives the operation that ends it. */
export const disariDinle = cikisHabercisi.dinle
