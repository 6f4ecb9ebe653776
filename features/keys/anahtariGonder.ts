import { ApiHatasi, type Istemci, yol } from '@/session'
import { type AnahtarSurumu, benimCihazim, cihazlariOku, yerelCihaz } from './cihaz'

const CEVAPSIZ = [0, 502, 503, 504]

/**
 * Sends keys that make this phone an approved one, up to the given version. When no answer comes back,
 * the server is asked whether it has them: the user must not be told to start over. Gives the answer
 * if there was one. `yeniden`: an earlier attempt had none, so the server is asked before it gets the
 * keys again.
 */
export async function anahtariGonder<Cevap>(
  api: Istemci,
  kullaniciId: string,
  isletmeId: string,
  surum: number,
  gonder: () => Promise<Cevap>,
  yeniden = false,
): Promise<Cevap | undefined> {
  const ulasti = () => anahtarVar(api, kullaniciId, isletmeId, surum)
  if (yeniden && (await ulasti())) return undefined
  try {
    return await gonder()
  } catch (hata) {
    const cevapsiz = hata instanceof ApiHatasi && CEVAPSIZ.includes(hata.durum)
    // When nothing can be learned, the first failure is the one to show.
    if (cevapsiz && (await ulasti().catch(() => false))) return undefined
    throw hata
  }
}

/** Whether the server has the version, and this phone every key that it should have. */
async function anahtarVar(
  api: Istemci,
  kullaniciId: string,
  isletmeId: string,
  surum: number,
): Promise<boolean> {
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
}
