/**
 * The path that a link from outside opens, or null for none. The return of a provider's sign-in goes
 * to the browser session that waits for it.
 */
export function baglantiYolu({ path }: { path: string }): string | null {
  return /^(varnocu:\/\/|\/)oauth(\?|$)/.test(path) ? null : path
}
