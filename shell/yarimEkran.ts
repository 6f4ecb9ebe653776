import { useNavigation } from 'expo-router'
import { navigationRef } from 'expo-router/build/global-state/navigationRef'
import { useRoute } from 'expo-router/build/react-navigation/core/useRoute'
import { useEffect, useLayoutEffect, useRef } from 'react'
import { ekranlarBirakilir, useYarimIs, yarimEkranlar } from '@/session'
import { donusluHedef } from './donus'
import { type Ekran as KatmandakiEkran, katmanlar, oneAl } from './katmanlar'
import { type EkranYolu, type Hedef, rotaBul } from './rotalar'

// Forms stay open behind others, in whichever tab. A new one is empty all the same: the form of a record that exists
// already comes up again, and any other is offered by name.

/** An open screen, as the router keeps it. */
export interface Ekran extends KatmandakiEkran {
  key: string
  params?: Record<string, unknown>
  state?: Yigin
}

export interface Yigin {
  key: string
  type: string
  index: number
  routes: readonly Ekran[]
}

interface AcikSekmeler {
  sekmeler: Yigin
  /** What lies over them, such as the account's screens, in the stack that holds them all. */
  ustundekiler: readonly Ekran[]
  yigin: Yigin
}

interface EkranYeri extends AcikSekmeler {
  yol: string
  ekran: Ekran
  sekme: Ekran
  sekmeninYigini: Yigin
}

const acikSekmeler = (yigin: Yigin): AcikSekmeler[] =>
  yigin.routes.flatMap(({ state }, sira) => {
    if (!state) return []
    if (state.type !== 'tab') return acikSekmeler(state)
    return { sekmeler: state, ustundekiler: yigin.routes.slice(sira + 1), yigin }
  })

/** Every screen that is open in a tab, the lowest of each first. */
function acikEkranlar(): EkranYeri[] {
  if (!navigationRef.isReady()) return []
  return acikSekmeler(navigationRef.getRootState() as Yigin).flatMap((yer) =>
    yer.sekmeler.routes.flatMap((sekme) => {
      const sekmeninYigini = sekme.state
      if (!sekmeninYigini) return []
      const klasor = sekme.name.startsWith('(') ? '' : `/${sekme.name}`
      return sekmeninYigini.routes.map((ekran) => {
        const yol = `${klasor}/${ekran.name}`
        return { ...yer, yol, ekran, sekme, sekmeninYigini }
      })
    }),
  )
}

const kaydinEkrani = (kayitId: unknown) =>
  acikEkranlar().find(({ ekran }) => ekran.params?.bekleyen === kayitId)

/**
 * Puts the record that the phone keeps of a form into the address of its screen: there alone it is saved and sent. It
 * is found by that from everywhere, also by the form itself once something has taken it down.
 */
export function useKayitAdresi(kayitId: string | undefined): void {
  const navigation = useNavigation<{ setParams: (params: object) => void }>()
  const yazilan = useRef<string>(undefined)
  useLayoutEffect(() => {
    if (yazilan.current === kayitId) return
    yazilan.current = kayitId
    navigation.setParams({ bekleyen: kayitId })
  }, [navigation, kayitId])
}

/** By their keys, the screens where something has come of a form that nobody has seen yet. */
const sonuclular = new Set<string>()

const KAYIPSIZ = { sor: () => Promise.resolve(true) }

/** Keeps a form's screen until its user has seen what has come of it: back in its tab, they find that first. */
export function useSonucEkrani(sonuc: 'beklenir' | 'geldi' | undefined): void {
  const { key } = useRoute()
  useYarimIs(sonuc !== undefined, KAYIPSIZ)
  useEffect(() => {
    if (sonuc !== 'geldi') return
    sonuclular.add(key)
    return () => void sonuclular.delete(key)
  }, [sonuc, key])
}

export const sonucEkrani = ({ routes }: Yigin) => routes.findLast(({ key }) => sonuclular.has(key))

/**
 * What these hold exists once in a shop: opened again, they come up as they were left. Any other form is for the next
 * customer, and begins empty.
 */
const TEK_FORMLAR: ReadonlySet<string> = new Set([
  'AnaDuzenle',
  'AyarlarDavet',
  'AyarlarIsletme',
  'AyarlarPersonel',
  'AyarlarYazici',
  'HatHedef',
  'HatMutabakat',
  'HatTablo',
  'KasaGunSonu',
  'KasaKategori',
  'KasaSabit',
  'Satis',
  'SifrelemeKurtarma',
  'SifrelemeKurulum',
  'StokKategori',
])

/** They name a record that exists: one that is open for changes, kept on the phone, or written anew. */
const KAYIT_PARAMETRELERI = ['id', 'bekleyen', 'yerine'] as const

/** Whether a screen that was opened so begins a record of its own. */
export function yeniKayitMi(ekran: string, params: Record<string, unknown> = {}): boolean {
  return !TEK_FORMLAR.has(ekran) && KAYIT_PARAMETRELERI.every((ad) => !params[ad])
}

/**
 * What a screen was opened for: its record, whatever else it was told of that, or all that it was told. How its user
 * gets back from it says nothing of that, nor does what the phone has kept of it since.
 */
const konusu = ({ don: _, bekleyen: __, id, ...params }: Record<string, unknown> = {}) =>
  id
    ? `id=${id}`
    : Object.entries(params)
        .filter(([, deger]) => deger !== undefined)
        .map(([ad, deger]) => `${ad}=${deger}`)
        .sort()
        .join('&')

/** Where the form of what a target names lies, in whichever tab. */
function acikFormu({ pathname, params }: Hedef, tutulanlar: ReadonlySet<string>) {
  if (params?.bekleyen) return kaydinEkrani(params.bekleyen)
  const { ekran: aranan } = rotaBul(pathname) ?? {}
  if (!aranan || yeniKayitMi(aranan, params)) return undefined
  return acikEkranlar().findLast(
    ({ yol, ekran }) =>
      rotaBul(yol)?.ekran === aranan &&
      tutulanlar.has(ekran.key) &&
      (params ? konusu(ekran.params) === konusu(params) : !ekran.params?.id),
  )
}

/** Brings up the form of what a target names. False where none is open. */
export function acikFormuOneAl(hedef: Hedef, acikYol: string): boolean {
  const yer = acikFormu(hedef, yarimEkranlar())
  if (yer) void oneGetir(yer.ekran.key, acikYol)
  return yer !== undefined
}

const anahtarlari = ({ key, state }: Ekran): string[] => [
  key,
  ...(state?.routes.flatMap(anahtarlari) ?? []),
]

/**
 * Brings up a screen that was left. What lies over it in its own layer goes, after a question where that holds
 * something unsaved.
 */
export async function oneGetir(anahtar: string, acikYol: string): Promise<void> {
  const yer = acikEkranlar().find(({ ekran }) => ekran.key === anahtar)
  if (!yer) return
  const { yol, ekran, sekme, sekmeninYigini, sekmeler, ustundekiler, yigin } = yer
  const katman = katmanlar(sekmeninYigini.routes).find((ekranlar) => ekranlar.includes(ekran)) ?? []
  const gidenler = [...katman.slice(katman.indexOf(ekran) + 1), ...ustundekiler].flatMap(
    anahtarlari,
  )
  const yarimlar = yarimEkranlar()
  if (gidenler.some((giden) => yarimlar.has(giden))) {
    const birakilir = await ekranlarBirakilir((giden) => gidenler.includes(giden))
    return birakilir ? oneGetir(anahtar, acikYol) : undefined
  }

  if (ustundekiler.length) {
    const payload = { count: ustundekiler.length }
    navigationRef.dispatch({ type: 'POP', target: yigin.key, payload })
  }
  // Going back leads to the tab where it was asked for this time.
  const { don, ...params } = ekran.params ?? {}
  const one = { ...ekran, params: { ...params, ...donusluHedef(acikYol, yol as EkranYolu).params } }
  yiginiDegistir(sekmeninYigini, oneAl(sekmeninYigini.routes, one, yarimlar))
  if (sekmeler.routes[sekmeler.index] !== sekme) {
    navigationRef.dispatch({
      type: 'JUMP_TO',
      target: sekmeler.key,
      payload: { name: sekme.name },
    })
  }
}

/** Gives a tab other screens; those that stay keep what they show. */
export function yiginiDegistir(yigin: Yigin, routes: readonly KatmandakiEkran[]): void {
  navigationRef.dispatch({
    type: 'RESET',
    target: yigin.key,
    payload: { ...yigin, index: routes.length - 1, routes },
  })
}

/** The screens on which a form of this kind was begun and left, the last one first. */
export function kalanFormlar(anahtar: string, tur: string): string[] {
  const yarimlar = yarimEkranlar()
  return acikEkranlar()
    .filter(({ yol, ekran }) => rotaBul(yol)?.ekran === tur && !ekran.params?.id)
    .map(({ ekran }) => ekran.key)
    .filter((kalan) => kalan !== anahtar && yarimlar.has(kalan) && !sonuclular.has(kalan))
    .reverse()
}
