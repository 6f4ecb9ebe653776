import { useState } from 'react'
import {
  cevapsiz,
  type IsletmeBaglami,
  type OturumDurumu,
  useIsletmeBaglami,
  useOturum,
} from '@/session'

/** What the app is to its user right now. Each part has its own home and its own screens. */
export type Bolum = 'isletme' | 'misafir' | 'isletmeSecimi' | 'baglantisiz'

export function useBolum(): Bolum {
  const { durum } = useOturum()
  const baglam = useIsletmeBaglami()
  const [sonuncu, setSonuncu] = useState<Bolum>('misafir')
  const bolum = bolumSec(durum, baglam) ?? sonuncu
  if (bolum !== sonuncu) setSonuncu(bolum)
  return bolum
}

/** Undefined while the user's shops are asked for again, after that has failed: then nothing changes. */
export function bolumSec(
  durum: OturumDurumu,
  {
    isletmeler,
    isletme,
    musteriGorunumu,
    hata,
  }: Pick<IsletmeBaglami, 'isletmeler' | 'isletme' | 'musteriGorunumu' | 'hata'>,
): Bolum | undefined {
  if (durum === 'baglantiYok' || durum === 'okunamadi') return 'baglantisiz'
  if (durum !== 'acik' || musteriGorunumu) return 'misafir'
  if (!isletmeler) {
    if (!hata) return undefined
    // Nobody who has a shop is taken for a customer because of a bad line.
    return cevapsiz(hata) ? 'baglantisiz' : 'misafir'
  }
  if (!isletmeler.length) return 'misafir'
  return isletme ? 'isletme' : 'isletmeSecimi'
}

/** Where each part of the app begins. */
export const YUVA = {
  isletme: '/',
  misafir: '/bul',
  isletmeSecimi: '/isletmeler',
  baglantisiz: '/baglanti',
} as const satisfies Record<Bolum, string>
