import { usePathname, useRouter } from 'expo-router'
import { useCallback, useLayoutEffect, useMemo } from 'react'
import { type IsletmeBaglami, useIsletmeBaglami } from '@/session'
import { useDonunce } from '@/ui'
import { donusluHedef } from './donus'
import { ekranKarari, type UyeBaglami } from './kapi'
import { type EkranYolu, type Hedef, rotaBul } from './rotalar'

// Looked at when a screen is opened. Whoever followed it would be drawn again with each screen that opens,
// and that is nearly everything beneath.
let acikYol = '/'

/** Keeps the path of the screen in front. Stands once in the app. */
export function AcikYol(): null {
  const yol = usePathname()
  useLayoutEffect(() => {
    acikYol = yol
  }, [yol])
  return null
}

/**
 * Opens a screen, wherever its tab is: the first screen of that tab lies beneath it, and going back
 * from it returns to the tab it was opened from.
 */
export function useGit(): (hedef: EkranYolu | Hedef) => void {
  const router = useRouter()
  return useCallback(
    (hedef) => router.push(donusluHedef(acikYol, hedef), { withAnchor: true }),
    [router],
  )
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
