import { type QueryKey, useMutation, useQueryClient } from '@tanstack/react-query'
import {
  useCallback,
  useContext,
  useEffect,
  useEffectEvent,
  useLayoutEffect,
  useRef,
  useState,
} from 'react'
import { eminMi, type Soru } from '@/platform/soru'
import { ApiHatasi, birKez, cevapsiz, enCok, oturumBitti, useOturumVarsa } from '@/session'
import type { Gonderim } from '../dugme/formKilidi'
import { EkranEylemi } from '../tema/eylem'
import { hataMetni } from './hataMetni'
import { useKapanmadi } from './useKapanmadi'
import { konununSirasi, yazmaSirasi } from './yazmaSirasi'

interface YazmaAyari<Girdi> {
  /** The write puts its result on the screens itself, so nobody is kept waiting until all is read again. */
  gosterir?: boolean
  /**
   * What exists already and is decided about, as a rule by its id. The last decision holds, from whichever
   * screen: it is sent after the earlier ones and ends their repeats. Whoever opens a screen again finds
   * the one that is under way. Null stands for what `useKonusuzIs` is for.
   */
  konu: string | null
  /** Which of several things under one subject it is: each has its own last decision. */
  hangi?: (girdi: Girdi) => string
  /** Where several writes share a subject, each has a name of its own. */
  is?: string
  /** The screen shows whether it holds: a failure without an answer goes once that has changed. */
  gorunur?: boolean
}

/**
 * Work that a button starts, as a rule a change to something that exists. That goes through `birKez` as a whole, so
 * `yaz` may run again; a part that needs a look calls it with one, and with the `surer` that `yaz` gets. Whatever
 * lies under `anahtar` is read again afterwards, also after a failure: the server may have heard it all the same. A
 * write that succeeded stays busy until the screens know of it, or people would enter it twice. So call this above
 * whatever the new data takes off the screen: callbacks of a form that is gone are never called.
 */
export function useYazma<Girdi = void, Cevap = unknown>(
  yaz: (girdi: Girdi, surer: () => boolean) => Promise<Cevap>,
  anahtar: QueryKey | undefined,
  { gosterir = false, konu, hangi, is, gorunur = false }: YazmaAyari<Girdi>,
) {
  const onbellek = useQueryClient()
  const oturum = useOturumVarsa()?.api
  const [kendiSirasi] = useState(yazmaSirasi)
  const sira = oturum && konu !== null ? konununSirasi(oturum, konu) : kendiSirasi
  const katilinan = useRef<Promise<unknown>>(undefined)
  const kapanmadi = useKapanmadi()
  const ekran = useContext(EkranEylemi)
  /** The write whose end this screen shows: the newest one, until that is forgotten. */
  const gosterilen = useRef<Promise<unknown>>(undefined)

  const yenidenOku = async () => {
    if (!anahtar) return
    // A read that began before the write knows nothing of it.
    void onbellek.cancelQueries({ queryKey: anahtar, type: 'inactive' })
    void onbellek.cancelQueries({ queryKey: anahtar, type: 'active' }, YERINE_YENISI)
    const okuma = onbellek.invalidateQueries({ queryKey: anahtar })
    await enCok(OKUMA_SINIRI_MS, okuma).catch(() => {})
  }
  const okunanlar = () =>
    anahtar
      ? onbellek.getQueriesData({ queryKey: anahtar }).filter(([, veri]) => veri !== undefined)
      : []
  function gonder(girdi: Girdi): Promise<Cevap> {
    const yazilan = { hangi: hangi?.(girdi), is, sonuncuGecer: konu !== null }
    const sonuc: Promise<Cevap> = sira.yaz(yazilan, girdi, async (karar) => {
      try {
        const surer = () => !karar.gecti
        const bir = () => yaz(girdi, surer)
        const cevap = await (konu === null ? bir() : birKez(bir, undefined, surer))
        const okuma = yenidenOku()
        if (!gosterir) await okuma
        return cevap
      } catch (hata) {
        const okuma = yenidenOku()
        if (konu !== null && !karar.gecti && !oturumBitti(hata)) void gorulmediyseSor(hata, okuma)
        throw hata
      }
    })
    /** A decision may fail behind another screen. Whoever made it hears of that wherever they are by then. */
    async function gorulmediyseSor(hata: unknown, okuma: Promise<unknown>) {
      // With what is gone, the place on the screen goes where the failure stands.
      if (hata instanceof ApiHatasi && hata.durum === 404) await okuma.then(cizilince)
      const gosterenler = gorenler.get(sonuc)?.filter(({ gosterir }) => gosterir()) ?? []
      if (gosterenler.some(({ ekran }) => ekran.onde)) return
      // A screen that is only covered still has what was entered, and its own button.
      const { eylem, ...haber } = gitmedi(hata)
      const soru = gosterenler.length > 0 ? haber : { ...haber, eylem }
      if (await eminMi(soru)) gonder(girdi).catch(() => {})
    }
    return sonuc
  }
  const yazma = useMutation({
    onMutate: () => ({ katildi: katilinan.current !== undefined, okunanlar: okunanlar() }),
    mutationFn: (girdi: Girdi) => {
      const suren = katilinan.current as Promise<Cevap> | undefined
      katilinan.current = undefined
      const sonuc = suren ?? gonder(girdi)
      gosterilen.current = sonuc
      const gosterir = () => kapanmadi.current && gosterilen.current === sonuc
      gorenler.set(sonuc, [...(gorenler.get(sonuc) ?? []), { ekran, gosterir }])
      return sonuc
    },
    // What was typed doesn't outlive its screen.
    gcTime: 0,
  })

  const { mutate, error, context, reset: sifirla } = yazma
  useLayoutEffect(() => {
    const suren = konu === null ? undefined : sira.suren(is)
    if (!suren) return
    katilinan.current = suren.cevap
    mutate(suren.girdi as Girdi)
  }, [konu, is, sira, mutate])
  const reset = useCallback(() => {
    gosterilen.current = undefined
    sifirla()
  }, [sifirla])

  // Without an answer, what is read later tells what became of it: "no connection" says nothing of that any more.
  const bayatladi = useEffectEvent(() => {
    const degisti = context?.okunanlar.some(([ad, veri]) => onbellek.getQueryData(ad) !== veri)
    if (degisti) reset()
  })
  const bekler = gorunur && cevapsiz(error)
  useEffect(() => {
    if (!bekler) return
    bayatladi()
    return onbellek.getQueryCache().subscribe(({ type }) => {
      if (type === 'updated') bayatladi()
    })
  }, [bekler, onbellek])

  const gonderiliyor = yazma.isPending && !yazma.context?.katildi
  return { ...yazma, reset, gonderiliyor } as typeof yazma & Pick<Gonderim, 'gonderiliyor'>
}

/**
 * Work that no later decision can contradict: new records, look-ups, exports, what stays on this phone.
 * Whatever changes something that the server has already says what, with `useYazma`.
 */
export const useKonusuzIs = <Girdi = void, Cevap = unknown>(
  yap: (girdi: Girdi) => Promise<Cevap>,
  anahtar?: QueryKey,
) => useYazma(yap, anahtar, KONUSUZ)

const KONUSUZ = { konu: null }

export type Yazma<Girdi = void, Cevap = unknown> = ReturnType<typeof useYazma<Girdi, Cevap>>

const OKUMA_SINIRI_MS = 8000

/** Whoever waits for the read gets the one that takes its place. */
const YERINE_YENISI = { revert: false, silent: true }

interface Goren {
  ekran: { readonly onde: boolean }
  gosterir: () => boolean
}

/** The screens that show how a write ends, as long as they do. */
const gorenler = new WeakMap<Promise<unknown>, readonly Goren[]>()

const CIZIM_MS = 300
const cizilince = () => new Promise((gec) => setTimeout(gec, CIZIM_MS))

/** Only what got no answer may go through when it is sent once more. */
const gitmedi = (hata: unknown): Soru => ({
  baslik: 'Son işleminiz tamamlanamadı',
  metin: hataMetni(hata),
  ...(cevapsiz(hata) && { eylem: 'Yeniden dene', zararsiz: true }),
})
