/**
 * Cheap phones close the app as soon as the camera is in front. So whoever asks for a photo is noted until the
 * camera or the library is back, and finds it at the next start.
 */
import { belgeOku, belgeSil, belgeYaz, kalanSecimleriSil } from './dosya'
import type { FotoBoyu } from './fotoBoyu'
import { kalanFoto } from './secici'

interface Istek {
  /** The form that asks. */
  kime: string
  /** Which of its photos it is to be. */
  yer: number
  boy: FotoBoyu
}

const NOT = ['foto', 'istek'] as const

/** Nobody comes back later for a photo, and it may be one of an ID card. */
const OMUR_MS = 3_600_000

async function oku(): Promise<(Istek & { zaman: number }) | null> {
  const bayt = await belgeOku(...NOT)
  if (!bayt) return null
  try {
    const istek = JSON.parse(new TextDecoder().decode(bayt))
    if (Math.abs(Date.now() - istek.zaman) < OMUR_MS) return istek
  } catch {
    // A damaged note is worth as much as none.
  }
  await belgeSil(...NOT)
  return null
}

type Adres = string | null | undefined

/** The camera or picker that this run of the app has open. */
let acik: { kime: string; yer: number; adres: Promise<Adres>; devralan?: symbol } | null = null

interface GelenFoto {
  adres: string
  yer: number
}

/** Photos that came while their form was closed, by its name. They wait until it is opened again. */
const bekleyenler = new Map<string, GelenFoto>()

/** Runs the camera or a picker for a form, and gives the address of what it brings, if that is still open then. */
export async function fotoIste(
  { boy, ...istek }: Istek,
  ac: () => Promise<Adres>,
  acikMi = () => true,
) {
  const not = { ...istek, boy, zaman: Date.now() }
  await belgeYaz(...NOT, new TextEncoder().encode(JSON.stringify(not))).catch(() => {})
  const bu: NonNullable<typeof acik> = { ...istek, adres: ac() }
  acik = bu
  try {
    const adres = await bu.adres
    if (bu.devralan) return null
    if (!adres || acikMi()) return adres
    bekleyenler.set(istek.kime, { adres, yer: istek.yer })
    return null
  } finally {
    if (acik === bu) acik = null
    await belgeSil(...NOT).catch(() => {})
  }
}

/** The photo for which this form had the camera open when the phone closed the app. It is given once. */
export async function beklenenFoto(kime: string): Promise<GelenFoto | null> {
  const gelen = bekleyenler.get(kime)
  if (gelen) {
    bekleyenler.delete(kime)
    return gelen
  }
  // Only the screen was closed, and the form that asked is no longer on it.
  if (acik?.kime === kime) return devral(acik)
  const istek = await oku()
  if (istek?.kime !== kime) return null
  const adres = await kalanFoto(istek.boy, istek.zaman)
  await belgeSil(...NOT)
  return adres === null ? null : { adres, yer: istek.yer }
}

async function devral(istek: NonNullable<typeof acik>) {
  const ben = Symbol()
  istek.devralan = ben
  const adres = await istek.adres
  return adres && istek.devralan === ben ? { adres, yer: istek.yer } : null
}

/** Deletes what an earlier run of the app has picked, but for a photo that is still awaited. */
export async function eskiSecimleriSil(): Promise<void> {
  const istek = await oku().catch(() => null)
  await kalanSecimleriSil(istek?.zaman)
}
