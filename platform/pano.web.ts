export function panoyaYaz(metin: string): Promise<void> {
  return navigator.clipboard.writeText(metin)
}
