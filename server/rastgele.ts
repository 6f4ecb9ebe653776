/**
 * Numbers from 0 to 1 that look random and are the same each time for the same seed. Whatever is made
 * up from a seed of its own, such as a phone's name, doesn't change with what is made up beside it.
 */
export function rastgele(tohum: string): () => number {
  let durum = 0x811c9dc5
  for (let i = 0; i < tohum.length; i++) {
    durum = Math.imul(durum ^ tohum.charCodeAt(i), 0x01000193)
  }
  return () => {
    durum = (durum + 0x6d2b79f5) | 0
    let sayi = Math.imul(durum ^ (durum >>> 15), durum | 1)
    sayi ^= sayi + Math.imul(sayi ^ (sayi >>> 7), sayi | 61)
    return ((sayi ^ (sayi >>> 14)) >>> 0) / 2 ** 32
  }
}
