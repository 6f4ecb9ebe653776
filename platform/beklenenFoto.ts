/**
 * Cheap phones close the app as soon as the camera is in front. So whoever asks for a photo is noted until the
 * camera or the library is back, and finds it at the next start.
 */
import { belgeOku, belgeSil, belgeYaz, kalanSecimleriSil } from './dosya'
import { kalanFoto } from './secici'

interface Istek {
  /** The form that asks. */
  kime: string
  /** Which of its photos it is to be. */
  yer: number
  /** The compression, from 0 to 1. */
  kalite: number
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

/** As far as this run of the app knows, the camera or a picker is open. */
let acik = false

/** Runs the camera or a picker for a form. */
export async function fotoIste<Sonuc>(istek: Istek, ac: () => Promise<Sonuc>): Promise<Sonuc> {
  const not = new TextEncoder().encode(JSON.stringify({ ...istek, zaman: Date.now() }))
  await belgeYaz(...NOT, not).catch(() => {})
  acik = true
  try {
    return await ac()
  } finally {
    acik = false
    await belgeSil(...NOT).catch(() => {})
  }
}

/** The photo for which this form had the camera open when the phone closed the app. It is given once. */
export async function beklenenFoto(kime: string): Promise<{ adres: string; yer: number } | null> {
  const istek = await oku()
  if (istek?.kime !== kime) return null
  const adres = await kalanFoto(istek.kalite, acik ? null : istek.zaman)
  if (acik && adres === null) return null
  await belgeSil(...NOT)
  return adres === null ? null : { adres, yer: istek.yer }
}

/** Deletes what an earlier run of the app has picked, but for a photo that is still awaited. */
export async function eskiSecimleriSil(): Promise<void> {
  const istek = await oku().catch(() => null)
  await kalanSecimleriSil(istek?.zaman)
}
