interface Ekran {
  key: string
  name: string
}

/**
 * The screens of a stack with the one on top that `yol` leads to, if it still lies there with unsaved work.
 * Its name is the path within its tab.
 */
export function yarimiOneAl<Biri extends Ekran>(
  ekranlar: readonly Biri[],
  yol: string,
  tutulanlar: ReadonlySet<string>,
): Biri[] | undefined {
  const yarim = ekranlar.findLast(
    ({ key, name }) => tutulanlar.has(key) && yol.endsWith(`/${name}`),
  )
  return yarim && [...ekranlar.filter((ekran) => ekran !== yarim), yarim]
}
