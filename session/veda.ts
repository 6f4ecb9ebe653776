/**
 * Tells the server of sessions that this phone has left. Until it knows, each one's refresh token stays in the
 * secure store: the app may be closed on a slow line, and its next start makes up for that.
 */
import { AYAR } from './ayar'
import { jetonuBirak } from './bildirim'
import { gizli } from './depolar'
import { istemciKur, type JetonDeposu, type TelefonIstemcisi } from './istemci'
import { cikisSaklanamadi, oturumJetonu } from './oturumJetonu'

const ON_EK = 'vr.veda.'

/** Whoever is just being told of a session may have renewed its token: the one that is kept could be outdated. */
const surenler = new Set<string>()

/** Leaves the session at once. Nobody waits for a server that may be out of reach. */
export async function oturumdanAyril(api: TelefonIstemcisi): Promise<void> {
  const ad = ON_EK + Date.now()
  surenler.add(ad)
  const jeton = await oturumJetonu.oku().catch(() => null)
  const notYazildi =
    jeton !== null &&
    (await gizli.yaz(ad, jeton).then(
      () => true,
      () => false,
    ))
  const depo = await api.ayril()
  void vedalas(ad, {
    oku: depo.oku,
    async yaz(yeni) {
      await depo.yaz(yeni)
      // Only the newest token is sure to end the session.
      if (yeni) await gizli.yaz(ad, yeni)
    },
  })
    .finally(() => surenler.delete(ad))
    .then((duyuldu) => {
      if (!duyuldu && !notYazildi) cikisSaklanamadi()
    })
}

/** False when the server may not have heard. */
async function vedalas(ad: string, depo: JetonDeposu): Promise<boolean> {
  const ayrilan = istemciKur({ tabanUrl: AYAR.apiUrl, depo })
  // The removal needs the session, so it goes first.
  await jetonuBirak(ayrilan).catch(() => {})
  return cik(ad, ayrilan)
}

async function cik(ad: string, ayrilan: TelefonIstemcisi): Promise<boolean> {
  const duyuldu = await ayrilan.cikis()
  // What can't be deleted is only told once more.
  if (duyuldu) await gizli.sil(ad).catch(() => {})
  return duyuldu
}

/**
 * Completes a sign-out that was cut short. The token is still stored, but it is also noted as one that was left, so
 * nobody is signed in with it.
 */
export async function yarimCikisiBitir(): Promise<void> {
  const jeton = await oturumJetonu.oku()
  if (!jeton) return
  for (const ad of await vedalar().catch(() => [])) {
    if ((await gizli.oku(ad).catch(() => null)) === jeton) return oturumJetonu.yaz(null)
  }
}

const vedalar = async () => (await gizli.adlar()).filter((ad) => ad.startsWith(ON_EK))

/**
 * Ends the sessions that were left without a line. Until then the server goes on sending this phone their shops'
 * notifications. Call this whenever the line may be back.
 */
export async function vedalariTamamla(): Promise<void> {
  for (const ad of await vedalar()) {
    if (surenler.has(ad)) continue
    surenler.add(ad)
    try {
      await jetonlaCik(ad, await gizli.oku(ad))
    } finally {
      surenler.delete(ad)
    }
  }
}

/** Ends a session that this phone has never been in. */
export async function oturumuReddet(jeton: string): Promise<void> {
  const ad = ON_EK + Date.now()
  await gizli.yaz(ad, jeton).catch(() => {})
  await jetonlaCik(ad, jeton)
}

function jetonlaCik(ad: string, jeton: string | null): Promise<boolean> {
  const depo = { oku: async () => jeton, yaz: async () => {} }
  return cik(ad, istemciKur({ tabanUrl: AYAR.apiUrl, depo }))
}
