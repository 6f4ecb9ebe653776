import { usePathname, useRouter } from 'expo-router'
// The router tells nowhere else which screens hold unsaved work.
import { useRoutesWithRemovalPrevented } from 'expo-router/build/global-state/removalPrevention'
import { useCallback, useLayoutEffect, useMemo } from 'react'
import { type IsletmeBaglami, useIsletmeBaglami } from '@/session'
import { useDonunce } from '@/ui'
import { donusluHedef } from './donus'
import { ekranKarari, type UyeBaglami } from './kapi'
import { type EkranYolu, type Hedef, rotaBul } from './rotalar'
import { yarimiOneAl } from './yarimEkran'

// Looked at when a screen is opened. Whoever followed it would be drawn again with each screen that opens,
// and that is nearly everything beneath.
let acikYol = '/'
let tutulanlar: ReadonlySet<string> = new Set()

/** Keeps the path of the screen in front, and which screens hold unsaved work. Stands once in the app. */
export function AcikYol(): null {
  const yol = usePathname()
  const tutulan = useRoutesWithRemovalPrevented()
  useLayoutEffect(() => {
    acikYol = yol
    tutulanlar = tutulan
  }, [yol, tutulan])
  return null
}

/**
 * Opens a screen, wherever its tab is: the first screen of that tab lies beneath it, and going back
 * from it returns to the tab it was opened from. A form that was left half filled in comes up again.
 */
export function useGit(): (hedef: EkranYolu | Hedef) => void {
  const router = useRouter()
  return useCallback((hedef) => ac(router, hedef), [router])
}

/**
 * The same for a question that has come up over whatever the user was doing: the screen that asks may be in another
 * tab by now, or gone.
 */
export function useKayitAc(): (hedef: Hedef) => void {
  const router = useRouter()
  return useCallback((hedef) => ac(router, hedef), [router])
}

function ac(router: ReturnType<typeof useRouter>, hedef: EkranYolu | Hedef): void {
  if (yarimiOneAl(hedef, acikYol, tutulanlar)) return
  router.push(donusluHedef(acikYol, hedef), { withAnchor: true })
}

/**
 * The router for what follows an answer. It leads away from this screen and no other: the answer may come
 * while somebody works in another tab, and then it waits until they are back.
 */
export function useEkranRouter(): Pick<
  ReturnType<typeof useRouter>,
  'back' | 'dismissTo' | 'replace'
> {
  const router = useRouter()
  const donunce = useDonunce()
  return useMemo(
    () => ({
      back: () => donunce(() => router.back()),
      dismissTo: (hedef) => donunce(() => router.dismissTo(hedef)),
      replace: (hedef) => donunce(() => router.replace(hedef)),
    }),
    [router, donunce],
  )
}

export function uyeBaglami({ isletme, ui }: IsletmeBaglami): UyeBaglami | undefined {
  return (
    ui && {
      rol: isletme?.role,
      moduller: ui.modules.map(({ id }) => id),
      izinler: ui.permissions,
    }
  )
}

/** Tells whether the gate would open a path for this member, so that no link leads to a closed door. */
export function useAcikYol(): (yol: string) => boolean {
  const baglam = useIsletmeBaglami()
  const uye = useMemo(() => uyeBaglami(baglam), [baglam])
  return useCallback(
    (yol) => {
      const kayit = rotaBul(yol)
      return !!kayit && !!uye && ekranKarari(kayit, uye).acik
    },
    [uye],
  )
}
