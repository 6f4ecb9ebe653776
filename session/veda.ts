/**
 * Tells the server of sessions that this phone has left. Until it knows, each one's refresh token stays in the
 * secure store: the app may be closed on a slow line, and its next start makes up for that.
 */
import { AYAR } from './ayar'
import { jetonuBirak } from './bildirim'
import { gizli, tokenDeposu } from './depolar'
import { type Istemci, istemciKur, type JetonDeposu } from './istemci'

const ON_EK = 'vr.veda.'

/** Leaves the session at once. Nobody waits for a server that may be out of reach. */
export async function oturumdanAyril(api: Istemci): Promise<void> {
  const ad = ON_EK + Date.now()
  const jeton = await tokenDeposu.oku().catch(() => null)
  if (jeton) await gizli.yaz(ad, jeton).catch(() => {})
  const depo = await api.ayril()
  void vedalas(ad, {
    oku: depo.oku,
    async yaz(yeni) {
      await depo.yaz(yeni)
      // Only the newest token is sure to end the session.
      if (yeni) await gizli.yaz(ad, yeni)
    },
  }).catch(() => {})
}

async function vedalas(ad: string, depo: JetonDeposu): Promise<void> {
  const ayrilan = istemciKur({ tabanUrl: AYAR.apiUrl, depo })
  // The removal needs the session, so it goes first.
  await jetonuBirak(ayrilan).catch(() => {})
  await cik(ad, ayrilan)
}

async function cik(ad: string, ayrilan: Istemci): Promise<void> {
  if (await ayrilan.cikis()) await gizli.sil(ad)
}

/** Ends the sessions that the server hasn't heard of in an earlier run of the app. */
export async function vedalariTamamla(): Promise<void> {
  for (const ad of await gizli.adlar()) {
    if (!ad.startsWith(ON_EK)) continue
    const jeton = await gizli.oku(ad)
    const depo = { oku: async () => jeton, yaz: async () => {} }
    await cik(ad, istemciKur({ tabanUrl: AYAR.apiUrl, depo }))
  }
}
