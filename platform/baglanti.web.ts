import { taklit, taklitDinle } from './taklit.web'

export function ilkBaglanti(): string | null {
  // Not the address of now: the app may have led to another one by the time it asks.
  return taklit('ilkBaglanti') ?? performance.getEntriesByType('navigation')[0]?.name ?? null
}

/** A browser loads the address that it shows. */
export function ilkBaglantiyiUnut(): void {}

export function baglantiDinle(geldi: (adres: string) => void): () => void {
  return taklitDinle('baglantiGeldi', geldi)
}
