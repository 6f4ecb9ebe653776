import { useWindowDimensions } from 'react-native'
import { space } from '@/design'
import type { KiyasTelefonu } from '@/domain'
import { useBuyukYazi } from '@/ui'

/** A phone, and what it is called beside the others. */
export type KiyasSutunu = KiyasTelefonu & { ad: string }

/** What all parts of the comparison share. */
export interface Sutunlar {
  telefonlar: readonly KiyasSutunu[]
  /** Behind the phones: the way to add one, or the place of one that is being read. */
  sonSutun: 'ekle' | 'bekle' | undefined
}

export const TABLO_KENARI = space[2]

/** How far the columns stand from the page's edge. */
export const KENAR = space[4] + TABLO_KENARI

export const YAN_YANA = { flexDirection: 'row', gap: space[2] } as const

/** A long word, such as "Snapdragon", is so many times as wide as its text is high. */
const UZUN_SOZ = 5.5

const EN_BUYUK = 15
const EN_KUCUK = 11

export interface Duzen {
  /** There is no room for columns: the phones stand one under another. */
  altAlta: boolean
  /** The size of names and values. */
  yazi: number
}

/** Gives the columns the text in which long words fit into them, unless that is too small to read. */
export function useDuzen({ telefonlar, sonSutun }: Sutunlar): Duzen {
  const { width, fontScale } = useWindowDimensions()
  const buyukYazi = useBuyukYazi()
  const adet = telefonlar.length + (sonSutun ? 1 : 0)
  const sutunEni = (width - 2 * KENAR + YAN_YANA.gap) / adet - YAN_YANA.gap
  const sigan = sutunEni / UZUN_SOZ / fontScale
  const altAlta = buyukYazi || sigan < EN_KUCUK
  return { altAlta, yazi: altAlta ? EN_BUYUK : Math.min(sigan, EN_BUYUK) }
}
