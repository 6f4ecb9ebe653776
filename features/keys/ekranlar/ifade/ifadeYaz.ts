import { ifadeyiBol, WORD_COUNT } from '@/crypto'

/** Why nothing can be done with the words yet. */
export const EKSIK_KELIME = '12 kelimenin hepsini yazın.'

export const bosIfade = () => Array<string>(WORD_COUNT).fill('')

/** The words after a change of one place, which a pasted phrase may spread over many. */
export function ifadeYaz(kelimeler: readonly string[], sira: number, yazilan: string): string[] {
  const parcalar = ifadeyiBol(yazilan)
  // A blank typed inside a word leaves it one word. Only a paste brings several at once.
  const yapistirildi = parcalar.length > 1 && yazilan.length > (kelimeler[sira] ?? '').length + 1
  const yeni = yapistirildi ? parcalar : [yazilan.replace(/\s/g, '')]
  const ilk = Math.max(0, Math.min(sira, WORD_COUNT - yeni.length))
  return kelimeler.map((kelime, yer) => yeni[yer - ilk] ?? kelime)
}
