const DILIM_MS = 8

/** Works through a long list in short bursts, so that the screen can answer in between. */
export async function aralikli<Oge, Sonuc>(
  ogeler: readonly Oge[],
  is: (oge: Oge) => Sonuc,
): Promise<Sonuc[]> {
  const sonuclar: Sonuc[] = []
  let dilimSonu = performance.now() + DILIM_MS
  for (const oge of ogeler) {
    if (performance.now() > dilimSonu) {
      await new Promise((devam) => setTimeout(devam))
      dilimSonu = performance.now() + DILIM_MS
    }
    sonuclar.push(is(oge))
  }
  return sonuclar
}
