import type { HostInstance } from 'react-native'

interface Cerceve {
  x: number
  y: number
  en: number
  boy: number
}

/** Where in the window an element stands; null for one that isn't there. */
export const cercevesi = (oge: HostInstance | null | undefined) =>
  new Promise<Cerceve | null>((olculdu) => {
    if (oge) oge.measureInWindow((x, y, en, boy) => olculdu({ x, y, en, boy }))
    else olculdu(null)
  })

const ortak = (a: number, aBoyu: number, b: number, bBoyu: number) =>
  Math.max(0, Math.min(a + aBoyu, b + bBoyu) - Math.max(a, b))

/** Whether at least half of an element lies inside the part of the window that shows it. */
export function yarisiGorunur(oge: Cerceve, pencere: Cerceve): boolean {
  const alan = oge.en * oge.boy
  const gorunen =
    ortak(oge.x, oge.en, pencere.x, pencere.en) * ortak(oge.y, oge.boy, pencere.y, pencere.boy)
  return alan > 0 && gorunen >= alan / 2
}
