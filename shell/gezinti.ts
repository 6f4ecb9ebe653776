import { usePathname, useRouter } from 'expo-router'
import { useCallback, useMemo } from 'react'
import { type IsletmeBaglami, useIsletmeBaglami } from '@/session'
import { donusluHedef } from './donus'
import { ekranKarari, type UyeBaglami } from './kapi'
import { type EkranYolu, type Hedef, rotaBul } from './rotalar'

/**
 * Opens a screen, wherever its tab is: the first screen of that tab lies beneath it, and going back
 * from it returns to the tab it was opened from.
 */
export function useGit(): (hedef: EkranYolu | Hedef) => void {
  const router = useRouter()
  const yol = usePathname()
  return useCallback(
    (hedef) => router.push(donusluHedef(yol, hedef), { withAnchor: true }),
    [router, yol],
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
