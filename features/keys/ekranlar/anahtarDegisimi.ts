/** What the owner does to the shop's keys with the recovery words at hand. */
import { useQueryClient } from '@tanstack/react-query'
import { useRef } from 'react'
import { anahtarAkisi, wipeAll } from '@/crypto'
import {
  ApiHatasi,
  type Istemci,
  isletmeAnahtari,
  isletmelerAnahtari,
  useOturum,
  yol,
} from '@/session'
import { sdkleriAc } from '../cihaz'
import { kesinGonder } from '../kesinGonder'
import { kurtarmaAnahtarlari } from '../surum'
import { borcAnahtari, yerelAnahtari } from '../useSifre'

/** Puts every key of the shop under new words. The old ones open nothing any more. */
export async function ifadeyiYenile(
  api: Istemci,
  kullaniciId: string,
  isletmeId: string,
  kelimeler: readonly string[],
): Promise<void> {
  const sdks = await sdkleriAc(api, kullaniciId, isletmeId, true)
  let yeni: ReturnType<typeof anahtarAkisi.renew>
  try {
    yeni = anahtarAkisi.renew(isletmeId, sdks, kelimeler)
  } finally {
    wipeAll(sdks)
  }
  const tuz = yeni.items[0]?.recoverySalt
  await kesinGonder(
    () => api.put(yol`/shops/${isletmeId}/recovery`, yeni),
    async () =>
      (await kurtarmaAnahtarlari(api, isletmeId)).some(({ recoverySalt }) => recoverySalt === tuz),
  )
}

/**
 * A new key on its way to the server. While no answer has come the server may hold it already, and
 * would refuse another: the same one goes out again as long as the words are the same. `yolla` hears
 * whether it does.
 */
export function useGidenAnahtar<Anahtar>() {
  const giden = useRef<{ kelimeler: readonly string[]; anahtar: Anahtar } | null>(null)

  async function gonder(
    kelimeler: readonly string[],
    yap: () => Promise<Anahtar>,
    yolla: (anahtar: Anahtar, yeniden: boolean) => Promise<unknown>,
  ): Promise<Anahtar> {
    const eski = giden.current?.kelimeler === kelimeler ? giden.current : null
    const yeni = eski ?? { kelimeler, anahtar: await yap() }
    giden.current = yeni
    try {
      await yolla(yeni.anahtar, eski !== null)
      return yeni.anahtar
    } catch (hata) {
      if (hata instanceof ApiHatasi && hata.durum >= 400 && hata.durum < 500) giden.current = null
      throw hata
    }
  }
  return {
    gonder,
    yolda: (kelimeler: readonly string[]) => giden.current?.kelimeler === kelimeler,
  }
}

/** Has everything read again that rests on the shop's keys. */
export function useAnahtarDegisti(isletmeId: string): () => void {
  const kullaniciId = useOturum().kullanici?.id ?? ''
  const onbellek = useQueryClient()
  return () => {
    for (const queryKey of [
      isletmeAnahtari(isletmeId),
      isletmelerAnahtari,
      yerelAnahtari(kullaniciId, isletmeId),
      borcAnahtari(kullaniciId, isletmeId),
    ]) {
      void onbellek.invalidateQueries({ queryKey })
    }
  }
}
