import type { Istemci } from '@/session'
import { benimCihazim, cihazlariOku, yerelCihaz } from './cihaz'
import { kesinGonder } from './kesinGonder'
import { surumleriOku } from './surum'

/** Sends keys that make this phone an approved one, up to the given version. */
export function anahtariGonder<Cevap>(
  api: Istemci,
  kullaniciId: string,
  isletmeId: string,
  surum: number,
  gonder: () => Promise<Cevap>,
  yeniden?: boolean,
): Promise<Cevap | undefined> {
  return kesinGonder(gonder, () => anahtarVar(api, kullaniciId, isletmeId, surum), yeniden)
}

/** Whether the server has the version, and this phone every key that it should have. */
async function anahtarVar(
  api: Istemci,
  kullaniciId: string,
  isletmeId: string,
  surum: number,
): Promise<boolean> {
  const [yerel, cihazlar, surumler] = await Promise.all([
    yerelCihaz(kullaniciId, isletmeId),
    cihazlariOku(api, isletmeId),
    surumleriOku(api, isletmeId),
  ])
  const cihaz = yerel && benimCihazim(cihazlar, yerel.deviceId)
  return (
    cihaz?.status === 'approved' &&
    !cihaz.missingKey &&
    surumler.some(({ keyVersion, lostAt }) => keyVersion === surum && !lostAt)
  )
}
