/** What the owner does to the shop's keys with the recovery words at hand. */
import { useQueryClient } from '@tanstack/react-query'
import { useRef } from 'react'
import { anahtarAkisi, type RecoveryItem, wipeAll } from '@/crypto'
import { ApiHatasi, type Istemci, isletmelerAnahtari, useOturum, yol } from '@/session'
import { type AnahtarSurumu, cihazlariOku, sdkleriAc } from '../cihaz'
import { yerelAnahtari } from '../useSifre'

export const surumlerAnahtari = (isletmeId: string) => ['shop', isletmeId, 'keys'] as const

export async function surumleriOku(api: Istemci, isletmeId: string): Promise<AnahtarSurumu[]> {
  const { versions } = await api.get<{ versions: AnahtarSurumu[] }>(yol`/shops/${isletmeId}/keys`)
  return versions
}

/** The shop's keys as the server keeps them for the words. */
export async function kurtarmaKayitlari(api: Istemci, isletmeId: string): Promise<RecoveryItem[]> {
  const { items } = await api.post<{ items: RecoveryItem[] }>(
    yol`/shops/${isletmeId}/recovery/fetch`,
  )
  return items
}

/** Puts every key of the shop under new words. The old ones open nothing any more. */
export async function ifadeyiYenile(
  api: Istemci,
  kullaniciId: string,
  isletmeId: string,
  kelimeler: readonly string[],
): Promise<void> {
  const sdks = await sdkleriAc(api, kullaniciId, isletmeId, true)
  let yeni: { items: RecoveryItem[] }
  try {
    yeni = anahtarAkisi.renew(isletmeId, sdks, kelimeler)
  } finally {
    wipeAll(sdks)
  }
  try {
    await api.put(yol`/shops/${isletmeId}/recovery`, yeni)
  } catch (hata) {
    // Without an answer the new words may be in force: the owner must not go on with the old card.
    const gecerli = await kurtarmaKayitlari(api, isletmeId).catch(() => [])
    const tuz = yeni.items[0]?.recoverySalt
    if (!gecerli.some(({ recoverySalt }) => recoverySalt === tuz)) throw hata
  }
}

/** Seals new records under a key that only today's approved devices get. Gives its version. */
export async function anahtariDondur(
  api: Istemci,
  isletmeId: string,
  deviceId: string,
  kelimeler: readonly string[],
): Promise<number> {
  const [kayitlar, cihazlar] = await Promise.all([
    kurtarmaKayitlari(api, isletmeId),
    cihazlariOku(api, isletmeId),
  ])
  const yetkililer = cihazlar.filter(({ status }) => status === 'approved')
  const yeni = anahtarAkisi.rotate(isletmeId, kelimeler, kayitlar, yetkililer, deviceId)
  await api.post(yol`/shops/${isletmeId}/keys/rotate`, yeni)
  return yeni.newVersion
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
  ): Promise<void> {
    const eski = giden.current?.kelimeler === kelimeler ? giden.current : null
    const yeni = eski ?? { kelimeler, anahtar: await yap() }
    giden.current = yeni
    try {
      await yolla(yeni.anahtar, eski !== null)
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
      ['shop', isletmeId],
      isletmelerAnahtari,
      yerelAnahtari(kullaniciId, isletmeId),
    ]) {
      void onbellek.invalidateQueries({ queryKey })
    }
  }
}
