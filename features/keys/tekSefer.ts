const surenler = new Map<string, Promise<unknown>>()

/** Runs work unless the same is under way; then both callers get its outcome. */
export function tekSefer<Sonuc>(ad: string, is: () => Promise<Sonuc>): Promise<Sonuc> {
  const suren = surenler.get(ad) as Promise<Sonuc> | undefined
  if (suren) return suren
  const yeni = is().finally(() => surenler.delete(ad))
  surenler.set(ad, yeni)
  return yeni
}
