/** The phone forgets a tapped notification as soon as the app is started anew. So it is noted for the run after that. */
import { type Bildirim, sonDokunulan } from './bildirim'
import { belgeOku, belgeSil, belgeYaz } from './dosya'

const NOT = ['acilis', 'dokunus'] as const

/** A start that takes longer is another one. */
const OMUR_MS = 60_000

export async function dokunusuSakla(): Promise<void> {
  const son = sonDokunulan()
  if (!son) return
  await belgeYaz(...NOT, new TextEncoder().encode(JSON.stringify({ ...son, zaman: Date.now() })))
}

async function al(): Promise<Bildirim | null> {
  const bayt = await belgeOku(...NOT)
  if (!bayt) return null
  await belgeSil(...NOT)
  const { zaman, ...dokunulan } = JSON.parse(new TextDecoder().decode(bayt))
  return Math.abs(Date.now() - zaman) < OMUR_MS ? dokunulan : null
}

let alinan: Promise<Bildirim | null> | undefined

/** What the run before this one has left, the same for as long as this one lasts. */
export function bekleyenDokunus(): Promise<Bildirim | null> {
  alinan ??= al().catch(() => null)
  return alinan
}
