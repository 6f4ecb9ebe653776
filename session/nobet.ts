import {
  createContext,
  use,
  useCallback,
  useEffect,
  useEffectEvent,
  useSyncExternalStore,
} from 'react'
import { haberci } from '@/domain'
import { eminMi } from '@/platform/soru'

interface Ekran {
  /** The router's own name for it. */
  anahtar: string
  /** As its header names it. */
  ad: string
}

/** The screen that unsaved work belongs to; null where nobody would miss what is entered. */
export const EkranBaglami = createContext<Ekran | null>(null)

interface Birakma {
  /**
   * Asks in words of its own whether the work may go, or knows that without asking. It speaks for all that
   * its screen holds.
   */
  sor?: () => Promise<boolean> | undefined
  /** The screen goes: nothing may stand in its way any more. */
  birak?: () => void
}

interface YarimIs extends Required<Birakma> {
  ekran: Ekran | null
}

/** All that was entered anywhere and isn't known to be saved. */
const yarimIsler = new Set<YarimIs>()
const { haberVer, dinle } = haberci()

/** Screens whose work is done, and that go by themselves as soon as their user is back. */
const bitenler = new WeakSet<Ekran>()

/** All work that would be lost now, were its screen to go or the app to start anew. */
const kaybolacaklar = () =>
  [...yarimIsler].filter(({ ekran }) => ekran === null || !bitenler.has(ekran))

/**
 * Marks the screen as one with unsaved work, for as long as that is so. The kit's fields do it by themselves.
 * The tab bar keeps such screens, and whatever else would take them down asks first.
 */
export function useYarimIs(yarim: boolean, birakma?: Birakma): void {
  useIs(yarim, use(EkranBaglami), birakma)
}

/** A window hides the countdown to a restart, and would end with it. What it holds marks the screen by itself. */
export function useAcikPencere(acik: boolean): void {
  useIs(acik, null)
}

function useIs(yarim: boolean, ekran: Ekran | null, birakma: Birakma = {}) {
  const sor = useEffectEvent(() => birakma.sor?.())
  const birak = useEffectEvent(() => birakma.birak?.())
  useEffect(() => {
    if (!yarim) return
    const is = { ekran, sor: () => sor(), birak: () => birak() }
    yarimIsler.add(is)
    haberVer()
    return () => {
      yarimIsler.delete(is)
      haberVer()
    }
  }, [yarim, ekran])
}

/** What has to hear that the user has given its screen up. */
const duyacaklar = new Set<Pick<YarimIs, 'ekran' | 'birak'>>()

/** Runs once the user has agreed that the screen goes, whether it holds unsaved work or not. */
export function useEkranBirakildi(is: () => void): void {
  const ekran = use(EkranBaglami)
  const birak = useEffectEvent(is)
  useEffect(() => {
    const duyan = { ekran, birak: () => birak() }
    duyacaklar.add(duyan)
    return () => void duyacaklar.delete(duyan)
  }, [ekran])
}

/**
 * Says that the screen's work is done, and that the screen only waits for its user before it goes: what still stands
 * there is saved. Gives what to call when it goes.
 */
export function useEkranBitti(): () => () => void {
  const ekran = use(EkranBaglami)
  return useCallback(() => {
    if (ekran) bitenler.add(ekran)
    haberVer()
    return () => {
      if (ekran) bitenler.delete(ekran)
      haberVer()
    }
  }, [ekran])
}

const yarimIsVarMi = () => kaybolacaklar().length > 0

export const useYarimIsVar = (): boolean => useSyncExternalStore(dinle, yarimIsVarMi, yarimIsVarMi)

/** The screens with unsaved work, as the router names them. */
export const yarimEkranlar = (): ReadonlySet<string> =>
  new Set(kaybolacaklar().flatMap(({ ekran }) => ekran?.anahtar ?? []))

export function useEkranYarimMi(anahtar: string): boolean {
  const oku = () => yarimEkranlar().has(anahtar)
  return useSyncExternalStore(dinle, oku, oku)
}

/** Those of some screens that still hold unsaved work. */
export function useYarimOlanlar(anahtarlar: readonly string[]): readonly string[] {
  const sec = () => {
    const yarimlar = yarimEkranlar()
    return anahtarlar.filter((anahtar) => yarimlar.has(anahtar))
  }
  const oku = () => sec().join()
  useSyncExternalStore(dinle, oku, oku)
  return sec()
}

/**
 * Whether screens may go: all, or those that `gider` names. Nothing is given up before everything may go, and
 * then it isn't asked about again.
 */
export async function ekranlarBirakilir(
  gider: (anahtar: string) => boolean = () => true,
): Promise<boolean> {
  const giden = ({ ekran }: Pick<YarimIs, 'ekran'>) => ekran !== null && gider(ekran.anahtar)
  const gidenler = kaybolacaklar().reverse().filter(giden)
  const adlar = new Map(gidenler.map(({ ekran }) => [ekran?.anahtar, ekran?.ad]))
  for (const { ekran, sor } of gidenler) {
    const cevap = sor()
    if (!cevap) continue
    if (!(await cevap)) return false
    adlar.delete(ekran?.anahtar)
  }
  if (adlar.size > 0 && !(await eminMi(kayipSorusu([...adlar.values()])))) return false

  for (const is of gidenler) {
    yarimIsler.delete(is)
    is.birak()
  }
  for (const { birak } of [...duyacaklar].filter(giden)) birak()
  haberVer()
  return true
}

const kayipSorusu = (ekranlar: readonly unknown[]) => ({
  baslik: 'Kaydedilmemiş bilgileriniz var',
  metin: `Çıkarsanız girdikleriniz silinir: ${ekranlar.join(', ')}.`,
  eylem: 'Çık',
  vazgec: 'Kal',
})
