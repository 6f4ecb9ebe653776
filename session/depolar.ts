/**
 * What outlives a run of the app, all of it in the phone's secure store: preferences under fixed
 * keys, the refresh token, and named secrets with an index of their names. The index exists so that
 * a fresh installation can remove what an earlier one left behind.
 */
import { haberci, jsonOku } from '@/domain'
import * as guvenliDepo from '@/platform/guvenliDepo'
import { kurulumZamani } from '@/platform/uygulama'
import { DepoHatasi } from './depoHatasi'
import type { JetonDeposu } from './istemci'

const TERCIHLER = [
  'isletme',
  'tema',
  'kilit',
  'personelAdi',
  'pushJetonu',
  'bildirimReddi',
  'surumErtele',
  'tanitim',
  'isletmeTanitimi',
  'denemeBelgesi',
  'konumSecimi',
  'okuyucu',
  'anaIsler',
  'yazici',
  'servisEtiketi',
  'takipSmsleri',
  'kurulumKimligi',
  'kaynakGunu',
  'kaynakSecimi',
  'kaynakBagi',
  'kaynakMagaza',
  'duzen',
  'modulSecimi',
] as const

type TercihAdi = (typeof TERCIHLER)[number]

const YENILEME = 'vr.oturum.yenileme'
const DIZIN = 'vr.dizin'
const KURULUM = 'vr.kurulum'
const tercihYeri = (ad: TercihAdi) => `vr.tercih.${ad}`

function oku(ad: string, kati = false): Promise<string | null> {
  return guvenliDepo.oku(ad, kati).catch(() => {
    throw new DepoHatasi('oku')
  })
}

/** Nothing is kept before the store bears this installation's mark: the next start would take it for old. */
async function yaz(ad: string, deger: string, kati = false): Promise<void> {
  if (!isaretli) await kurulumuDogrula()
  if (!isaretli) throw new DepoHatasi('yaz')
  await guvenliDepo.yaz(ad, deger, kati).catch(yazilamadi)
}

const sil = (ad: string, kati = false) => guvenliDepo.sil(ad, kati).catch(yazilamadi)

function yazilamadi(): never {
  throw new DepoHatasi('yaz')
}

function yazVeyaSil(ad: string, deger: string | null): Promise<void> {
  return deger === null ? sil(ad) : yaz(ad, deger)
}

export const tercih = {
  oku: (ad: TercihAdi): Promise<string | null> => oku(tercihYeri(ad)),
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
  const metin = await oku(DIZIN)
  const okunan = metin === null ? [] : jsonOku(metin)
  const dizin: string[] = Array.isArray(okunan) ? okunan : [EKSIK]
  eksik = dizinEksik(dizin)
  return dizin
}

/** Gives whether the name is new. */
async function adiniYaz(ad: string): Promise<boolean> {
  const dizin = await adlar()
  if (dizin.includes(ad)) return false
  await diziniYaz([...dizin, ad])
  return true
}

async function adiniSil(ad: string): Promise<void> {
  const dizin = await adlar()
  if (dizin.includes(ad)) await diziniYaz(dizin.filter((digeri) => digeri !== ad))
}

const diziniYaz = (adlar: string[]) => yaz(DIZIN, JSON.stringify(adlar))

// A change touches a secret and the index, so the next one waits until both agree again.
let sira: Promise<unknown> = Promise.resolve()

function sirayla(degistir: () => Promise<void>): Promise<void> {
  const sonuc = sira.then(degistir)
  sira = sonuc.catch(() => {})
  return sonuc
}

export const tokenDeposu: JetonDeposu = {
  oku: () => oku(YENILEME),
  // In turn: a token still being written mustn't outlast the sign-out that deletes it.
  yaz: (jeton) => sirayla(() => yazVeyaSil(YENILEME, jeton || null)),
}

const { haberVer: degisti, dinle } = haberci()

/** Named secrets. `kati` ones are readable only while the phone is unlocked. */
export const gizli = {
  adlar,

  async oku(ad: string, kati = false): Promise<string | null> {
    const deger = await oku(ad, kati)
    if (eksik && deger !== null) {
      await sirayla(async () => void (await adiniYaz(ad))).then(degisti, () => {})
    }
    return deger
  },

  async yaz(ad: string, deger: string, kati = false): Promise<void> {
    await sirayla(async () => {
      // The index comes first, so that it names every secret there is.
      const yeni = await adiniYaz(ad)
      try {
        await yaz(ad, deger, kati)
      } catch (hata) {
        // Who reads the index mustn't take it for kept.
        if (yeni) {
          await sil(ad, kati).catch(() => {})
          await adiniSil(ad).catch(() => {})
        }
        throw hata
      }
    })
    degisti()
  },

  async sil(ad: string, kati = false): Promise<void> {
    await sirayla(async () => {
      await sil(ad, kati)
      await adiniSil(ad)
    })
    degisti()
  },

  /** Hears every change; gives the operation that ends it. */
  dinle,
}

/** The store bears this installation's mark, or the phone doesn't tell when that was. */
let isaretli = false
let suren: Promise<void> | undefined

/**
 * Marks the store as this installation's, after removing what an earlier one left in it. One without a mark
 * holds nobody else's. A mark that can't be written stops nobody from reading: the next write tries again.
 */
export function kurulumuDogrula(): Promise<void> {
  suren ??= dogrula().finally(() => {
    suren = undefined
  })
  return suren
}

async function dogrula(): Promise<void> {
  const kurulum = await kurulumZamani().then(
    (zaman) => String(zaman.getTime()),
    () => null,
  )
  const isaret = kurulum && (await oku(KURULUM))
  isaretli = isaret === kurulum
  if (isaretli || !kurulum) return
  if (isaret !== null) await temizle()
  isaretli = await guvenliDepo.yaz(KURULUM, kurulum).then(
    () => true,
    () => false,
  )
}

async function temizle(): Promise<void> {
  const sabitler = [YENILEME, ...TERCIHLER.map(tercihYeri)]
  const sirlar = await adlar()
  await Promise.all([
    ...sabitler.map((ad) => sil(ad)),
    ...sirlar.flatMap((ad) => [sil(ad), sil(ad, true)]),
  ])
  // Only now: after a failure above, the index still tells the next start what to delete.
  await sil(DIZIN)
}
