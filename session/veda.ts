/**
 * Tells the server of sessions that this phone has left. Until it knows, each one's refresh token stays in the
 * secure store: the app may be closed on a slow line, and its next start makes up for that.
 */
import { AYAR } from './ayar'
import { jetonuBirak } from './bildirim'
import { gizli, tokenDeposu } from './depolar'
import { istemciKur, type JetonDeposu, type TelefonIstemcisi } from './istemci'

const ON_EK = 'vr.veda.'

/** Leaves the session at once. Nobody waits for a server that may be out of reach. */
export async function oturumdanAyril(api: TelefonIstemcisi): Promise<void> {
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

async function cik(ad: string, ayrilan: TelefonIstemcisi): Promise<void> {
  if (await ayrilan.cikis()) await gizli.sil(ad)
}

/** Ends the sessions that the server hasn't heard of in an earlier run of the app. */
export async function vedalariTamamla(): Promise<void> {
  for (const ad of await gizli.adlar()) {
    if (!ad.startsWith(ON_EK)) continue
    await jetonlaCik(ad, await gizli.oku(ad))
  }
}

/** Ends a session that this phone has never been in. */
export async function oturumuReddet(jeton: string): Promise<void> {
  const ad = ON_EK + Date.now()
  await gizli.yaz(ad, jeton).catch(() => {})
  await jetonlaCik(ad, jeton)
}

function jetonlaCik(ad: string, jeton: string | null): Promise<void> {
  const depo = { oku: async () => jeton, yaz: async () => {} }
  return cik(ad, istemciKur({ tabanUrl: AYAR.apiUrl, depo }))
}
