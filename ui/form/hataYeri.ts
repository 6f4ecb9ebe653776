import { type RefObject, useContext, useEffect, useEffectEvent, useRef } from 'react'
import type { HostInstance } from 'react-native'
import { cercevesi } from '../sayfa/gorunen'
import { useSayfaKaydirmasi } from '../sayfa/sayfaKaydirmasi'
import { EkranEylemi } from '../tema/eylem'

interface HataYeri {
  /** What is said there to be wrong. */
  hata?: string
  /** The form can't do without what belongs there. */
  eksik?: boolean
  /** Begins typing there. */
  odakla?: () => void
}

interface Yer extends HataYeri {
  oge: RefObject<HostInstance | null>
  getir: () => void
}

/** Where something is missing or wrong, for each screen. */
const yerler = new WeakMap<object, Set<Yer>>()

/** Marks a part of a form, for as long as something is missing or wrong there: a refused save leads to it. */
export function useHataYeri({ hata, eksik = false, odakla }: HataYeri) {
  const ekran = useContext(EkranEylemi)
  const { ortayaGetir } = useSayfaKaydirmasi()
  const oge = useRef<HostInstance>(null)
  const getir = useEffectEvent(() => {
    ortayaGetir(oge.current)
    odakla?.()
  })
  useEffect(() => {
    if (!hata && !eksik) return
    const ekrandakiler = yerler.get(ekran) ?? new Set()
    yerler.set(ekran, ekrandakiler)
    const yer = { hata, eksik, oge, getir: () => getir() }
    ekrandakiler.add(yer)
    return () => void ekrandakiler.delete(yer)
  }, [ekran, hata, eksik])
  return oge
}

/**
 * Leads to the first thing that is missing or wrong, for each new `ret`: what the refusal was. With `hatalar` it is the
 * first place that says one of them, for a screen may hold other forms.
 */
export function useHatayaGit(ret: unknown, hatalar?: readonly unknown[]): void {
  const ekran = useContext(EkranEylemi)
  const git = useEffectEvent(async () => {
    if (!ekran.onde) return
    const adaylar = [...(yerler.get(ekran) ?? [])].filter(({ hata, eksik }) =>
      hatalar ? hata && hatalar.includes(hata) : eksik,
    )
    const olculenler = await Promise.all(
      adaylar.map(async (yer) => ({ yer, cerceve: await cercevesi(yer.oge.current) })),
    )
    const [ilk] = olculenler
      .flatMap(({ yer, cerceve }) => (cerceve?.boy ? { yer, ...cerceve } : []))
      .sort((a, b) => a.y - b.y || a.x - b.x)
    ilk?.yer.getir()
  })
  useEffect(() => {
    if (ret) void git()
  }, [ret])
}
