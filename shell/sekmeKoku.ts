interface Ekran {
  key?: string
  name: string
}

/**
 * The screens of a stack once the tab bar has opened one of them. Those that the user left there go,
 * or a day of taps would pile up hundreds; one that holds unsaved work stays, with what lies beneath.
 */
export function kokeIndir(
  ekranlar: readonly Ekran[],
  ad: string,
  tutulanlar: ReadonlySet<string>,
): Ekran[] {
  const son = ekranlar.findLastIndex(({ key }) => key !== undefined && tutulanlar.has(key))
  const kalan = ekranlar.slice(0, Math.max(son, 0) + 1)
  if (kalan.at(-1)?.name === ad) return kalan
  return [...kalan, ekranlar.slice(kalan.length).find((ekran) => ekran.name === ad) ?? { name: ad }]
}
