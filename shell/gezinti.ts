import { usePathname, useRouter } from 'expo-router'
import { navigationRef } from 'expo-router/build/global-state/navigationRef'
// The hook that it offers for this draws whoever uses it again with each step of navigation.
import { useNavigation } from 'expo-router/build/react-navigation/core/useNavigation'
import { useCallback, useLayoutEffect, useMemo } from 'react'
import { haberci } from '@/domain'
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
import { katmanlar, kokeIndir } from './katmanlar'
import { type EkranYolu, type Hedef, rota, rotaBul } from './rotalar'
import { MISAFIR_SEKMELERI, SEKMELER, sekmeRotaAdi } from './sekmeler'
import {
  acikFormuOneAl,
  type Ekran,
  oneGetir,
  sonucEkrani,
  type Yigin,
  yeniKayitMi,
  yiginiDegistir,
} from './yarimEkran'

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
 * from it returns to the tab it was opened from. The form of a record that exists comes up again where it lies.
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

/** Leads back to a form that was left, by its screen's key. */
export const formaDon = (anahtar: string) => oneGetir(anahtar, acikYol)

/** How the screens lay when the last one was opened. */
let acilirken: unknown

/** Nothing has opened by then: the path leads nowhere. */
const ACILMA_MS = 1000

/** A busy phone hands over several taps at once, before the first has opened anything. */
function aciliyorMu(): boolean {
  const simdi = navigationRef.getRootState()
  if (acilirken === simdi) return true
  acilirken = simdi
  setTimeout(() => {
    if (acilirken === simdi) acilirken = undefined
  }, ACILMA_MS)
  return false
}

function ac(router: ReturnType<typeof useRouter>, hedef: EkranYolu | Hedef): void {
  const kayit = typeof hedef === 'string' ? { pathname: hedef } : hedef
  if (aciliyorMu() || acikFormuOneAl(kayit, acikYol)) return
  const donuslu = donusluHedef(acikYol, kayit)
  if (donuslu.params?.don) yeniKayidaYerAc(kayit)
  // The account's screens lie over whatever they were opened from.
  router.push(donuslu, { withAnchor: rotaBul(kayit.pathname)?.sekme !== undefined })
}

/** A new form in another tab must not lie on one that was left there: that one could no longer come up without it. */
function yeniKayidaYerAc({ pathname, params }: Hedef): void {
  const yarimlar = yarimEkranlar()
  const yigin = sekmeninYigini(pathname)
  const onde = katmanlar(yigin?.routes ?? []).at(-1)
  const yarim = onde?.some(({ key }) => yarimlar.has(key))
  if (!yigin || !yarim || !yeniKayitMi(rota(pathname).ekran, params)) return
  yiginiDegistir(yigin, kokeIndir(yigin.routes, 'index', yarimlar))
}

export interface UzakHedef {
  /** The shop that it belongs to; none for the customer's part. */
  isletmeId: string | undefined
  hedef: Hedef
}

const uzakHedefler = haberci<[UzakHedef]>()

/** Hears of screens that are asked for from anywhere; gives the operation that ends it. */
export const uzakHedefDinle = uzakHedefler.dinle

/**
 * Opens a screen for a question that has come up over whatever the user was doing: the screen that asks may be in
 * another tab by now, or in another shop, or gone.
 */
export function useKayitAc(): (hedef: Hedef) => void {
  const isletmeId = useIsletmeBaglami().isletme?.id
  return useCallback((hedef) => uzakHedefler.haberVer({ isletmeId, hedef }), [isletmeId])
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

/** The screens of the tab in which a path lies. */
function sekmeninYigini(yol: EkranYolu): Yigin | undefined {
  const sekme = [...SEKMELER, ...MISAFIR_SEKMELERI].find(({ id }) => id === rota(yol).sekme)
  const sekmeAdi = sekme ? sekmeRotaAdi(sekme) : ''
  return acikYigin(sekmeAdi)?.routes.find(({ name }) => name === sekmeAdi)?.state
}

/** Opens a screen that the tab bar itself leads to, wherever its tab was left. Unsaved work stays beneath it. */
export function useKokeGit(): (kok: EkranYolu) => void {
  const router = useRouter()
  return useCallback(
    (kok) => {
      const yigin = sekmeninYigini(kok)
      if (yigin?.key) {
        const sekmeKoku = [...SEKMELER, ...MISAFIR_SEKMELERI].some((sekme) => sekme.kok === kok)
        const sonuclu = sekmeKoku && sonucEkrani(yigin)
        if (sonuclu) return void oneGetir(sonuclu.key, acikYol)
        const ad = sekmeKoku ? 'index' : kok.slice(1)
        yiginiDegistir(yigin, kokeIndir(yigin.routes, ad, yarimEkranlar()))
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
