import { anahtarAkisi, type KeyMap, wipeAll } from '@/crypto'
import type { OrnekKelimeleri } from '@/domain'
import { type Istemci, yol } from '@/session'
import { bekleyenCihaz } from './cihaz'
import { kurtarmaAnahtarlari } from './surum'
import { tekSefer } from './tekSefer'

/** Lets the owner of a demonstration shop in at once: its phrase is no secret. */
export function demoAc(api: Istemci, kullaniciId: string, isletmeId: string): Promise<void> {
  return tekSefer(`demo.${kullaniciId}.${isletmeId}`, () => ac(api, kullaniciId, isletmeId))
}

async function ac(api: Istemci, kullaniciId: string, isletmeId: string): Promise<void> {
  const { words } = await api.post<OrnekKelimeleri>(yol`/shops/${isletmeId}/demo/acilis`)
  const { deviceId, publicKey } = await bekleyenCihaz(api, kullaniciId, isletmeId)
  const items = await kurtarmaAnahtarlari(api, isletmeId)
  let sdks: KeyMap | undefined
  try {
    sdks = anahtarAkisi.unlockWithPhrase(isletmeId, words, items)
    const grants = anahtarAkisi.grantsFor(sdks, publicKey)
    await api.post(yol`/shops/${isletmeId}/demo/onay`, { deviceId, grants })
  } finally {
    words.fill('')
    wipeAll(sdks)
  }
}
