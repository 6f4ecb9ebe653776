import { usePathname, useRouter } from 'expo-router'
import { navigationRef } from 'expo-router/build/global-state/navigationRef'
// The hook that it offers for this draws whoever uses it again with each step of navigation.
import { useNavigation } from 'expo-router/build/react-navigation/core/useNavigation'
import { useCallback, useLayoutEffect, useMemo } from 'react'
import {
  ekranlarBirakilir,
  type IsletmeBaglami,
  useEkranBitti,
  useIsletmeBaglami,
  yarimEkranlar,
} from '@/session'
import { useDonunce } from '@/ui'
import { donusluHedef } from './donus'
import { ekranKarari, type UyeBaglami } from './kapi'
import { type EkranYolu, type Hedef, rota, rotaBul } from './rotalar'
import { kokeIndir } from './sekmeKoku'
import { MISAFIR_SEKMELERI, SEKMELER, sekmeRotaAdi } from './sekmeler'
import { type Ekran, type Yigin, yarimiOneAl } from './yarimEkran'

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
 * from it returns to the tab it was opened from. A form that was left half filled in comes up again.
 * A screen that is no longer in front opens nothing: a slow phone still gives it the second of two taps, and
 * what was asked for on a slow line would come up over other work.
 */
export function useGit(): (hedef: EkranYolu | Hedef) => void {
  const router = useRouter()
  const navigation = useNavigation()
  return useCallback(
    (hedef) => {
      if (navigation.isFocused()) ac(router, hedef)
    },
    [router, navigation],
  )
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
  const kayit = typeof hedef === 'string' ? { pathname: hedef } : hedef
  if (yarimiOneAl(kayit, acikYol, yarimEkranlar())) return
  router.push(donusluHedef(acikYol, kayit), { withAnchor: true })
}

/** The navigator that holds a screen or a group of screens of this name. */
function yiginBul(ad: string, { routes, ...yigin }: Yigin): Yigin | undefined {
  if (routes.some(({ name }) => name === ad)) return { routes, ...yigin }
  for (const { state } of routes) {
    const bulunan = state && yiginBul(ad, state)
    if (bulunan) return bulunan
  }
}

const acikYigin = (ad: string) => yiginBul(ad, navigationRef.getRootState() as Yigin)

/** Opens a screen that the tab bar itself leads to, wherever its tab was left. Unsaved work stays beneath it. */
export function useKokeGit(): (kok: EkranYolu) => void {
  const router = useRouter()
  return useCallback(
    (kok) => {
      const sekme = [...SEKMELER, ...MISAFIR_SEKMELERI].find(({ id }) => id === rota(kok).sekme)
      const sekmeAdi = sekme ? sekmeRotaAdi(sekme) : ''
      const yigin = acikYigin(sekmeAdi)?.routes.find(({ name }) => name === sekmeAdi)?.state
      if (yigin?.key) {
        const ad = sekme?.kok === kok ? 'index' : kok.slice(1)
        const routes = kokeIndir(yigin.routes, ad, yarimEkranlar())
        navigationRef.dispatch({
          type: 'RESET',
          target: yigin.key,
          payload: { ...yigin, index: routes.length - 1, routes },
        })
      }
      router.navigate(kok, { withAnchor: true })
    },
    [router],
  )
}

const SEKME_GRUPLARI = { '/': '(sekmeler)', '/bul': '(misafir)' } as const

/** The homes that tabs begin with. */
type SekmeYuvasi = keyof typeof SEKME_GRUPLARI

/** What lies above the tabs, such as the account's screens. */
function sekmelerinUstu(yuva: SekmeYuvasi): readonly Ekran[] {
  const ad = SEKME_GRUPLARI[yuva]
  const { routes = [] } = acikYigin(ad) ?? {}
  return routes.slice(routes.findIndex(({ name }) => name === ad) + 1)
}

const anahtarlari = ({ key, state }: Ekran): string[] => [
  key,
  ...(state?.routes.flatMap(anahtarlari) ?? []),
]

/** Whether `useSekmelereIn` may take off what it would. */
export function ustuBirakilir(yuva: SekmeYuvasi): Promise<boolean> {
  const gidenler = new Set(sekmelerinUstu(yuva).flatMap(anahtarlari))
  return ekranlarBirakilir((anahtar) => gidenler.has(anahtar))
}

/** Takes off what lies above the tabs, and leaves them as they are. Where there are none yet, they begin at home. */
export function useSekmelereIn(): (yuva?: SekmeYuvasi) => void {
  const router = useRouter()
  return useCallback(
    (yuva = '/') => {
      const yigin = acikYigin(SEKME_GRUPLARI[yuva])
      if (!yigin) return router.dismissTo(yuva)
      const count = sekmelerinUstu(yuva).length
      if (count) navigationRef.dispatch({ type: 'POP', target: yigin.key, payload: { count } })
    },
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
  const bitti = useEkranBitti()
  return useMemo(() => {
    function ayril(git: () => void) {
      const gidiyor = bitti()
      donunce(() => {
        gidiyor()
        git()
      })
    }
    return {
      back: () => ayril(() => router.back()),
      dismissTo: (hedef) => ayril(() => router.dismissTo(hedef)),
      replace: (hedef) => ayril(() => router.replace(hedef)),
    }
  }, [router, donunce, bitti])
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
