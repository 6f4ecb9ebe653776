/**
 * What outlives a run of the app, all of it in the phone's secure store: preferences under fixed
 * keys, the refresh token, and named secrets with an index of their names. The index exists so that
 * a fresh installation can remove what an earlier one left behind.
 */
import { jsonOku } from '@/domain'
import * as guvenliDepo from '@/platform/guvenliDepo'
import { kurulumZamani } from '@/platform/uygulama'
import type { JetonDeposu } from './istemci'

const TERCIHLER = [
  'isletme',
  'tema',
  'kilit',
  'personelAdi',
  'pushJetonu',
  'surumErtele',
  'tanitim',
  'isletmeTanitimi',
  'denemeBelgesi',
  'konumSecimi',
  'okuyucu',
  'anaIsler',
  'yazici',
  'servisEtiketi',
  'kurulumKimligi',
  'kaynakGunu',
  'kaynakSecimi',
  'kaynakBagi',
  'kaynakMagaza',
  'duzen',
] as const

export type TercihAdi = (typeof TERCIHLER)[number]

const YENILEME = 'vr.oturum.yenileme'
const DIZIN = 'vr.dizin'
const KURULUM = 'vr.kurulum'
const tercihYeri = (ad: TercihAdi) => `vr.tercih.${ad}`

function yazVeyaSil(ad: string, deger: string | null): Promise<void> {
  return deger === null ? guvenliDepo.sil(ad) : guvenliDepo.yaz(ad, deger)
}

export const tercih = {
  oku: (ad: TercihAdi): Promise<string | null> => guvenliDepo.oku(tercihYeri(ad)),
  /** Null deletes the preference. */
  yaz: (ad: TercihAdi, deger: string | null): Promise<void> => yazVeyaSil(tercihYeri(ad), deger),
}

/** Stands among the names once the index was damaged. */
const EKSIK = 'vr.dizin.eksik'
/** It has been seen there: each secret that turns up gets its name back. */
let eksik = false

/** Whether there may be secrets that the index doesn't name. */
export const dizinEksik = (adlar: readonly string[]): boolean => adlar.includes(EKSIK)

/** Fails when the store does: taking that for an empty index would drop the names of secrets. */
async function adlar(): Promise<string[]> {
  const metin = await guvenliDepo.oku(DIZIN)
  const okunan = metin === null ? [] : jsonOku(metin)
  const dizin: string[] = Array.isArray(okunan) ? okunan : [EKSIK]
  eksik = dizinEksik(dizin)
  return dizin
}

/** The index comes first, so that it names every secret there is. */
async function adiniYaz(ad: string): Promise<void> {
  const dizin = await adlar()
  if (!dizin.includes(ad)) await diziniYaz([...dizin, ad])
}

const diziniYaz = (adlar: string[]) => guvenliDepo.yaz(DIZIN, JSON.stringify(adlar))

// A change touches a secret and the index, so the next one waits until both agree again.
let sira: Promise<unknown> = Promise.resolve()

function sirayla(degistir: () => Promise<void>): Promise<void> {
  const sonuc = sira.then(degistir)
  sira = sonuc.catch(() => {})
  return sonuc
}

export const tokenDeposu: JetonDeposu = {
  oku: () => guvenliDepo.oku(YENILEME),
  // In turn: a token still being written mustn't outlast the sign-out that deletes it.
  yaz: (jeton) => sirayla(() => yazVeyaSil(YENILEME, jeton || null)),
}

const dinleyiciler = new Set<() => void>()

function degisti() {
  for (const dinleyici of dinleyiciler) dinleyici()
}

/** Named secrets. `kati` ones are readable only while the phone is unlocked. */
export const gizli = {
  adlar,

  async oku(ad: string, kati = false): Promise<string | null> {
    const deger = await guvenliDepo.oku(ad, kati)
    if (eksik && deger !== null) await sirayla(() => adiniYaz(ad)).then(degisti, () => {})
    return deger
  },

  async yaz(ad: string, deger: string, kati = false): Promise<void> {
    await sirayla(async () => {
      await adiniYaz(ad)
      await guvenliDepo.yaz(ad, deger, kati)
    })
    degisti()
  },

  async sil(ad: string, kati = false): Promise<void> {
    await sirayla(async () => {
      await guvenliDepo.sil(ad, kati)
      const dizin = await adlar()
      if (dizin.includes(ad)) await diziniYaz(dizin.filter((digeri) => digeri !== ad))
    })
    degisti()
  },

  /** Hears every change; gives the operation that ends it. */
  dinle(dinleyici: () => void): () => void {
    dinleyiciler.add(dinleyici)
    return () => void dinleyiciler.delete(dinleyici)
  },
}

/** Removes what an earlier installation of the app left in the phone's secure store. */
export async function kurulumuDogrula(): Promise<void> {
  let kurulum: string
  try {
    kurulum = String((await kurulumZamani()).getTime())
  } catch {
    return
  }
  if ((await guvenliDepo.oku(KURULUM)) === kurulum) return

  const sabitler = [YENILEME, ...TERCIHLER.map(tercihYeri)]
  const sirlar = await adlar()
  await Promise.all([
    ...sabitler.map((ad) => guvenliDepo.sil(ad)),
    ...sirlar.flatMap((ad) => [guvenliDepo.sil(ad), guvenliDepo.sil(ad, true)]),
  ])
  // Only now: after a failure above, the index still tells the next start what to delete.
  await guvenliDepo.sil(DIZIN)
  await guvenliDepo.yaz(KURULUM, kurulum)
}
