import { navigationRef } from 'expo-router/build/global-state/navigationRef'
import { useRoute } from 'expo-router/build/react-navigation/core/useRoute'
import { useLayoutEffect, useState } from 'react'
import { ekranlarBirakilir } from '@/session'
import { donusluHedef } from './donus'
import { type EkranYolu, type Hedef, rotaBul } from './rotalar'
import { useBirakilinca } from './useBirakilinca'

// Forms stay open behind others, in whichever tab. Whoever opens one again gets to the screen where it lies.

/** An open screen, as the router keeps it. */
export interface Ekran {
  key: string
  name: string
  params?: Record<string, unknown>
  state?: Yigin
}

export interface Yigin {
  key: string
  type: string
  index: number
  routes: readonly Ekran[]
}

interface EkranYeri {
  yol: string
  ekran: Ekran
  yigin: Yigin
  sekme: Ekran
  sekmeler: Yigin
}

/** The tabs in front, however deep they lie. */
function acikSekmeler(): Yigin | undefined {
  let yigin = navigationRef.isReady() ? (navigationRef.getRootState() as Yigin) : undefined
  while (yigin && yigin.type !== 'tab') yigin = yigin.routes[yigin.index]?.state
  return yigin
}

/** Every screen that is open in them, the lowest of each tab first. */
function acikEkranlar(): EkranYeri[] {
  const sekmeler = acikSekmeler()
  if (!sekmeler) return []
  return sekmeler.routes.flatMap((sekme) => {
    const yigin = sekme.state
    if (!yigin) return []
    const klasor = sekme.name.startsWith('(') ? '' : `/${sekme.name}`
    return yigin.routes.map((ekran) => {
      const yol = `${klasor}/${ekran.name}`
      return { yol, ekran, yigin, sekme, sekmeler }
    })
  })
}

/** By the key of the screen that has its form, the record that the phone keeps of it. */
const kayitlar = new Map<string, string>()

/** The shop's screens begin anew, and so do their keys. */
export function kayitEkranlariniUnut(): void {
  kayitlar.clear()
}

const kaydinEkrani = (kayitId: unknown) =>
  acikEkranlar().find(({ ekran }) => kayitlar.get(ekran.key) === kayitId)

/**
 * Binds a record that the phone keeps to this screen, which has its form: there alone it is saved and sent. False
 * where another screen has it already.
 */
export function useKayitEkrani(kayitId: string | undefined): boolean {
  const { key } = useRoute()
  const [bizde] = useState(() => !kayitId || (kaydinEkrani(kayitId)?.ekran.key ?? key) === key)
  // It stays bound when the form is taken down: only the screen's own end, or another form on it, ends that.
  useLayoutEffect(() => {
    if (!bizde) return
    if (kayitId) kayitlar.set(key, kayitId)
    else kayitlar.delete(key)
  }, [key, kayitId, bizde])
  useBirakilinca(() => kayitlar.delete(key))
  return bizde
}

/** The record whose form this screen had before something took it down, such as a lost approval. */
export function useKalanKayit(): string | undefined {
  const { key } = useRoute()
  const [kalan] = useState(() => kayitlar.get(key))
  return kalan
}

/** What a screen was opened for, however its user gets back from it. */
const konusu = ({ don: _, ...params }: Record<string, unknown> = {}) =>
  Object.entries(params)
    .filter(([, deger]) => deger !== undefined)
    .map(([ad, deger]) => `${ad}=${deger}`)
    .sort()
    .join('&')

/**
 * Where a form lies that a target leads to: the one of the record that it names, or one that was left half filled, in
 * whichever tab, after it was opened for the same thing. A plain path asks for a new record, and so for no form that
 * changes another one.
 */
function yarimEkran({ pathname, params }: Hedef, tutulanlar: ReadonlySet<string>) {
  if (params?.bekleyen) return kaydinEkrani(params.bekleyen)
  const yarimlar = acikEkranlar().filter(
    ({ ekran }) =>
      tutulanlar.has(ekran.key) &&
      (params ? konusu(ekran.params) === konusu(params) : !ekran.params?.id),
  )
  const { ekran: aranan } = rotaBul(pathname) ?? {}
  return (
    yarimlar.findLast(({ yol }) => yol === pathname) ??
    yarimlar.findLast(({ yol }) => aranan && rotaBul(yol)?.ekran === aranan)
  )
}

/**
 * Brings up the form that a target leads to. False where there is none. What lies over it goes: phones can't change
 * the order of a stack, and would leave screens there that hear no touch. Where that holds unsaved work, a new form
 * opens, but for a record that the phone keeps the user decides.
 */
export function yarimiOneAl(
  hedef: Hedef,
  acikYol: string,
  tutulanlar: ReadonlySet<string>,
): boolean {
  const yer = yarimEkran(hedef, tutulanlar)
  if (!yer) return false
  const { yol, ekran, yigin, sekme, sekmeler } = yer
  const sira = yigin.routes.indexOf(ekran)
  const ustundekiler = yigin.routes.slice(sira + 1).map(({ key }) => key)
  if (ustundekiler.some((anahtar) => tutulanlar.has(anahtar))) {
    if (!hedef.params?.bekleyen) return false
    void ekranlarBirakilir((anahtar) => ustundekiler.includes(anahtar)).then((birakilir) => {
      if (birakilir) yarimiOneAl(hedef, acikYol, new Set())
    })
    return true
  }
  // Going back leads to the tab where it was asked for this time.
  const { don, ...params } = ekran.params ?? {}
  const one = { ...ekran, params: { ...params, ...donusluHedef(acikYol, yol as EkranYolu).params } }
  navigationRef.dispatch({
    type: 'RESET',
    target: yigin.key,
    payload: { ...yigin, routes: [...yigin.routes.slice(0, sira), one], index: sira },
  })
  if (sekmeler.routes[sekmeler.index] !== sekme) {
    navigationRef.dispatch({
      type: 'JUMP_TO',
      target: sekmeler.key,
      payload: { name: sekme.name },
    })
  }
  return true
}
