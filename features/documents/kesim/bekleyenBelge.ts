import {
  type BekleyenBelge,
  cihazBilgisi,
  type IslemYonu,
  markaModel,
  taslakAyir,
  taslakBirlestir,
} from '@/domain'
import { baytOku, veriAdresi } from '@/features/keys'
import { bekleyenOku, bekleyenYaz } from '@/features/records'
import type { KesimDenemesi } from './kesileniBul'

/** A document that waits on this phone for the network, with its pictures in the draft. */
interface BekleyenKesim extends BekleyenBelge {
  /** Attempts to issue it, of which one may have succeeded. */
  denemeler?: readonly KesimDenemesi[]
}

export async function belgeBeklet(
  kullaniciId: string,
  isletmeId: string,
  id: string,
  belge: BekleyenKesim,
): Promise<void> {
  const { taslak, dosyalar } = taslakAyir(belge.taslak)
  const ekler: Record<string, Uint8Array> = {}
  for (const [ad, adres] of Object.entries(dosyalar)) ekler[ad] = await baytOku(adres)
  const etiket = markaModel(cihazBilgisi(taslak)) || 'Cihaz'
  const ozet = { id, tur: 'belge', alt: taslak.tur, etiket, zaman: Date.now() } as const
  await bekleyenYaz(kullaniciId, isletmeId, ozet, { ...belge, taslak }, ekler)
}

/** Null when no document of this kind waits under that id. */
export async function bekleyenBelge(
  kullaniciId: string,
  isletmeId: string,
  id: string,
  tur: IslemYonu,
): Promise<BekleyenKesim | null> {
  const kayit = await bekleyenOku<BekleyenKesim>(kullaniciId, isletmeId, id)
  if (kayit?.ozet.tur !== 'belge' || kayit.ozet.alt !== tur) return null
  const resimler = Object.entries(kayit.ekler).map(([ad, bayt]) => [
    ad,
    veriAdresi('image/jpeg', bayt),
  ])
  const taslak = taslakBirlestir(kayit.veri.taslak, Object.fromEntries(resimler))
  return { ...kayit.veri, taslak }
}
