/** The phone's push token at the server: registered while signed in, removed at sign-out. */
import * as bildirim from '@/platform/bildirim'
import { tercih } from './depolar'
import type { Istemci } from './istemci'

export type BildirimIzni = bildirim.BildirimIzni

/**
 * Whether this phone shows notifications. Android doesn't tell one that has refused once from one that was never asked,
 * so that is kept here: nobody is asked twice by the way.
 */
export async function izinDurumu(): Promise<BildirimIzni> {
  const izin = await bildirim.izinDurumu()
  if (izin !== 'sorulmadi') return izin
  return (await tercih.oku('bildirimReddi').catch(() => null)) ? 'reddedildi' : izin
}

export async function izinIste(): Promise<BildirimIzni> {
  const izin = await bildirim.izinIste()
  if (izin === 'verildi') return izin
  await tercih.yaz('bildirimReddi', '1').catch(() => {})
  return 'reddedildi'
}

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

/** For somebody who is promised a notification: their phone may never have been allowed to show any. */
export async function bildirimeHazirla(api: Istemci): Promise<void> {
  try {
    if ((await izinDurumu()) === 'sorulmadi') await izinIste()
    await jetonuKaydet(api)
  } catch {
    // The app's next start registers the phone.
  }
}
