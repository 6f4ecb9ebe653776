// A tab's screens lie in layers. Whoever leaves a form half filled in begins a new one: the form stays beneath with all
// that lies under it, and can come up again in any order. Phones draw each layer as a stack of its own, because they
// can't change the order of a stack.

/** An open screen, as the router keeps it. */
export interface Ekran {
  /** The router gives it to new ones. */
  key?: string
  name: string
  params?: object
  /** A layer begins here. */
  taban?: true
}

/** The layers of a tab's screens, the one in front last. */
export function katmanlar<E extends Ekran>(ekranlar: readonly E[]): E[][] {
  const hepsi: E[][] = []
  for (const ekran of ekranlar) {
    const katman = hepsi.at(-1)
    if (katman && !ekran.taban) katman.push(ekran)
    else hepsi.push([ekran])
  }
  return hepsi
}

const birlestir = (hepsi: readonly Ekran[][]): Ekran[] =>
  hepsi.flatMap(([ilk, ...ustundekiler]) =>
    ilk ? [ilk.taban ? ilk : { ...ilk, taban: true as const }, ...ustundekiler] : [],
  )

type Anahtarlar = ReadonlySet<string | undefined>

/** Up to the last screen that holds unsaved work; nothing where none does. */
const tutulan = (katman: readonly Ekran[], tutulanlar: Anahtarlar) =>
  katman.slice(0, katman.findLastIndex(({ key }) => tutulanlar.has(key)) + 1)

/**
 * A tab's screens once the tab bar has opened one of them. Those that the user left there go, or a day of taps would
 * pile up hundreds; layers with unsaved work stay beneath.
 */
export function kokeIndir(ekranlar: readonly Ekran[], ad: string, tutulanlar: Anahtarlar): Ekran[] {
  const hepsi = katmanlar(ekranlar)
  const kalanlar = hepsi.map((katman) => tutulan(katman, tutulanlar))
  const acilabilir = kalanlar.at(-1)?.length ? [] : (hepsi.at(-1) ?? [])
  const ekran = (aranan: string) =>
    acilabilir.find(({ name }) => name === aranan) ?? { name: aranan }
  return birlestir([...kalanlar, ad === 'index' ? [ekran(ad)] : [ekran('index'), ekran(ad)]])
}

/** The same with a screen in front that was left. What lies over it in its own layer goes. */
export function oneAl(
  ekranlar: readonly Ekran[],
  one: Ekran & { key: string },
  tutulanlar: Anahtarlar,
): Ekran[] {
  const digerleri: Ekran[][] = []
  const onde: Ekran[] = []
  for (const katman of katmanlar(ekranlar)) {
    const sira = katman.findIndex(({ key }) => key === one.key)
    if (sira < 0) digerleri.push(tutulan(katman, tutulanlar))
    else onde.push(...katman.slice(0, sira))
  }
  return birlestir([...digerleri, [...onde, one]])
}
