import { taklit, taklitDinle } from './taklit.web'

const adres = taklit('ilkBaglanti') ?? globalThis.location?.href ?? null

export async function ilkBaglanti(): Promise<string | null> {
  return adres
}

export function baglantiDinle(geldi: (adres: string) => void): () => void {
  return taklitDinle('baglantiGeldi', geldi)
}
