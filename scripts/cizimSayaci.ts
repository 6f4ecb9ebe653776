import type { BrowserContext, Page } from '@playwright/test'

interface Parca {
  tag: number
  flags: number
  child: Parca | null
  sibling: Parca | null
  alternate: Parca | null
}

export interface Cizimler {
  /** Components drawn, those of React Native included. */
  bilesen: number
  /** React's commits: how many times it brought something onto the page. */
  islem: number
}

declare global {
  var __cizimler: Cizimler
}

/** Counts what React draws on this phone's pages, the way its developer tools do. */
export const cizimSay = (telefon: BrowserContext) =>
  telefon.addInitScript(() => {
    const FONKSIYONLAR = [0, 1, 11, 14, 15]
    const CIZILDI = 1
    const cizimler = { bilesen: 0, islem: 0 }

    function say(parca: Parca, onceki: Parca | null): void {
      if (FONKSIYONLAR.includes(parca.tag) && (!onceki || parca.flags & CIZILDI)) {
        cizimler.bilesen += 1
      }
      // What hangs under it is still the same, so nothing there was drawn.
      if (onceki && parca.child === onceki.child) return
      for (let alt = parca.child; alt; alt = alt.sibling) say(alt, alt.alternate)
    }
    Object.assign(globalThis, {
      __cizimler: cizimler,
      __REACT_DEVTOOLS_GLOBAL_HOOK__: {
        supportsFiber: true,
        inject: () => 1,
        onCommitFiberUnmount: () => {},
        onCommitFiberRoot: (_: number, { current }: { current: Parca }) => {
          cizimler.islem += 1
          say(current, current.alternate)
        },
      },
    })
  })

/** What `is` makes React draw. */
export async function cizimleri(sayfa: Page, is: () => Promise<unknown>): Promise<Cizimler> {
  const oku = () => sayfa.evaluate(() => ({ ...globalThis.__cizimler }))
  const once = await oku()
  await is()
  const sonra = await oku()
  return { bilesen: sonra.bilesen - once.bilesen, islem: sonra.islem - once.islem }
}
