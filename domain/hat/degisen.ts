/** What was changed here of a month's list, under the keys of its rows; null for one that was taken out. */
export type Degisenler<Satir> = Readonly<Record<string, Satir | null>>

/** The list with those changes in it. Whatever nobody touched here stays as another phone has left it. */
export const ustuneYaz = <Satir>(
  satirlar: readonly Satir[],
  degisenler: Degisenler<Satir>,
  anahtari: (satir: Satir) => string,
): Satir[] => [
  ...satirlar.filter((satir) => !(anahtari(satir) in degisenler)),
  ...Object.values(degisenler).filter((satir) => satir !== null),
]
