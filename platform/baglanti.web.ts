import { taklit, taklitDinle } from './taklit.web'

export async function ilkBaglanti(): Promise<string | null> {
  // Not the address of now: the app may have led to another one by the time it asks.
  return taklit('ilkBaglanti') ?? performance.getEntriesByType('navigation')[0]?.name ?? null
}

export function baglantiDinle(geldi: (adres: string) => void): () => void {
  return taklitDinle('baglantiGeldi', geldi)
}
