/** The phone's push token at the server: registered while signed in, removed at sign-out. */
import * as bildirim from '@/platform/bildirim'
import { tercih } from './depolar'
import type { Istemci } from './istemci'

export { type BildirimIzni, izinDurumu, izinIste } from '@/platform/bildirim'

/** Registers this phone for pushes; false when it can't receive any. */
export async function jetonuKaydet(api: Istemci, yeniJeton?: bildirim.Jeton): Promise<boolean> {
  if ((await bildirim.izinDurumu()) !== 'verildi') return false
  await bildirim.kanaliKur()
  const { tur, veri } = yeniJeton ?? (await bildirim.jetonAl())
  if (tur !== 'ios' && tur !== 'android') return false
  await api.put('/me/push-token', { token: veri, platform: tur })
  await tercih.yaz('pushJetonu', veri)
  return true
}

/** Ends pushes to this phone. Never fails on the server's account, so that signing out goes on. */
export async function jetonuBirak(api: Istemci): Promise<void> {
  const token = await tercih.oku('pushJetonu')
  if (!token) return
  // First, for the server may take so long that the next session has registered the token again.
  await tercih.yaz('pushJetonu', null).catch(() => {})
  await api.post('/me/push-token/remove', { token }).catch(() => {})
}

/**
 * For somebody who has just asked to be told of something: their phone may never have been allowed to
 * show it. What they asked for stands all the same.
 */
export async function bildirimeHazirla(api: Istemci): Promise<void> {
  try {
    if ((await bildirim.izinDurumu()) === 'sorulmadi') await bildirim.izinIste()
    await jetonuKaydet(api)
  } catch {
    // The app's next start registers the phone.
  }
}
