import { ApiHatasi, type Istemci, yol } from '@/session'
import { type AnahtarSurumu, benimCihazim, cihazlariOku, yerelCihaz } from './cihaz'

const CEVAPSIZ = [0, 502, 503, 504]

/**
 * Sends a new key version, in a setup or a reset. When no answer comes back, the server is asked
 * whether it has the key: the user must not be told to start over with other words.
 */
export async function anahtariGonder(
  api: Istemci,
  kullaniciId: string,
  isletmeId: string,
  surum: number,
  gonder: () => Promise<unknown>,
): Promise<void> {
  try {
    await gonder()
  } catch (hata) {
    const cevapsiz = hata instanceof ApiHatasi && CEVAPSIZ.includes(hata.durum)
    if (!cevapsiz || !(await anahtarVar(api, kullaniciId, isletmeId, surum))) throw hata
  }
}

/** Whether the server has the version, and this phone every key that it should have. */
async function anahtarVar(
  api: Istemci,
  kullaniciId: string,
  isletmeId: string,
  surum: number,
): Promise<boolean> {
  try {
    const [yerel, cihazlar, { versions }] = await Promise.all([
      yerelCihaz(kullaniciId, isletmeId),
      cihazlariOku(api, isletmeId),
      api.get<{ versions: AnahtarSurumu[] }>(yol`/shops/${isletmeId}/keys`),
    ])
    const cihaz = yerel && benimCihazim(cihazlar, yerel.deviceId)
    return (
      cihaz?.status === 'approved' &&
      !cihaz.missingKey &&
      versions.some(({ keyVersion, lostAt }) => keyVersion === surum && !lostAt)
    )
  } catch {
    // Nothing is known then, and the first failure is the one to show.
    return false
  }
}
