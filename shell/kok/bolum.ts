import type { IsletmeBaglami, OturumDurumu } from '@/session'

/** What the app is to its user right now. Each part has its own home and its own screens. */
export type Bolum = 'isletme' | 'misafir' | 'isletmeSecimi' | 'baglantisiz'

export function bolumSec(
  durum: OturumDurumu,
  {
    isletmeler,
    isletme,
    musteriGorunumu,
  }: Pick<IsletmeBaglami, 'isletmeler' | 'isletme' | 'musteriGorunumu'>,
): Bolum {
  if (durum === 'baglantiYok') return 'baglantisiz'
  if (durum !== 'acik' || musteriGorunumu || !isletmeler?.length) return 'misafir'
  return isletme ? 'isletme' : 'isletmeSecimi'
}

/** Where each part of the app begins. */
export const YUVA = {
  isletme: '/',
  misafir: '/bul',
  isletmeSecimi: '/isletmeler',
  baglantisiz: '/baglanti',
} as const satisfies Record<Bolum, string>
