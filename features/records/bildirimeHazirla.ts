import { type Istemci, izinDurumu, izinIste, jetonuKaydet } from '@/session'

/**
 * For somebody who has just asked to be told of something: their phone may never have been allowed to
 * show it. What they asked for stands all the same.
 */
export async function bildirimeHazirla(api: Istemci): Promise<void> {
  try {
    if ((await izinDurumu()) === 'sorulmadi') await izinIste()
    await jetonuKaydet(api)
  } catch {
    // The app's next start registers the phone.
  }
}
