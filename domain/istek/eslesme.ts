import { Decimal } from 'decimal.js'
import { ayniModel, soylenenAd, soylenenHafiza } from '../katalog/modelAramasi'
import { fmtGb, fmtTry, type TlTutar } from '../temel/bicim'
import type { IstekKaydi } from './cevaplar'
import { istekAcik } from './istek'

// Which phones on hand fit what customers have asked for. Only phones of the shop can tell: what a
// device is stands sealed at the server.

/** A phone on hand, as far as requests are concerned. */
export interface EslesenCihaz {
  id: string
  etiket: string
  marka: string | null
  model: string | null
  storageGb: number | null
  /** What the shop paid for it. */
  alisTry: TlTutar | null
}

export type ArananIstek = Pick<IstekKaydi, 'model' | 'storageGb' | 'budgetTry'>

interface IstekKarari {
  uyar: boolean
  /** Why, in the order of the checks. */
  gerekce: string[]
}

type Kisaca = Omit<EslesenCihaz, 'id' | 'etiket'>

const modeliUyan = ({ marka, model }: Kisaca) =>
  model === null ? () => false : ayniModel({ brand: marka ?? '', model })

export function istekEslesir(
  { model, storageGb: secilen, budgetTry }: ArananIstek,
  cihaz: Kisaca,
): IstekKarari {
  if (!modeliUyan(cihaz)(soylenenAd(model))) return { uyar: false, gerekce: ['Model farklı'] }
  const storageGb = secilen ?? soylenenHafiza(model)
  const gerekce = ['Model aynı']
  if (storageGb !== null) {
    const eldeki = cihaz.storageGb
    if (eldeki !== null && eldeki !== storageGb) {
      return { uyar: false, gerekce: [...gerekce, `Hafıza farklı (${fmtGb(eldeki)})`] }
    }
    gerekce.push(
      eldeki === null ? 'Cihazın hafızası bilinmiyor, kontrol edin' : `Hafıza ${fmtGb(eldeki)}`,
    )
  }
  if (budgetTry === null) return { uyar: true, gerekce }
  const { alisTry } = cihaz
  if (alisTry === null) {
    return { uyar: true, gerekce: [...gerekce, 'Alış fiyatı bilinmiyor, bütçeyi kontrol edin'] }
  }
  return {
    uyar: new Decimal(alisTry).lte(budgetTry),
    gerekce: [...gerekce, `Alış ${fmtTry(alisTry)}, bütçe ${fmtTry(budgetTry)}`],
  }
}

export interface IstekEslesmesi<Istek extends IstekKaydi = IstekKaydi> {
  istek: Istek
  cihaz: EslesenCihaz
  gerekce: string[]
}

/** The requests that a phone fits, in their own order. */
const bekleyenIstekler = <Istek extends IstekKaydi>(
  istekler: readonly Istek[],
  cihaz: EslesenCihaz,
  bugun: string,
): IstekEslesmesi<Istek>[] =>
  istekler.flatMap((istek) => {
    if (!istekAcik(istek, bugun)) return []
    const { uyar, gerekce } = istekEslesir(istek, cihaz)
    return uyar ? [{ istek, cihaz, gerekce }] : []
  })

/** By the phone's id; a phone that nobody waits for has no entry. */
export function eslesmeleriBul<Istek extends IstekKaydi>(
  istekler: readonly Istek[],
  cihazlar: readonly EslesenCihaz[],
  bugun: string,
): ReadonlyMap<string, IstekEslesmesi<Istek>[]> {
  // Each name is folded once, not once for every pair.
  const aranan = istekler.map((istek) => ({ istek, ad: soylenenAd(istek.model) }))
  return new Map(
    cihazlar.flatMap((cihaz) => {
      const uyar = modeliUyan(cihaz)
      const adaylar = aranan.flatMap(({ istek, ad }) => (uyar(ad) ? istek : []))
      const eslesenler = bekleyenIstekler(adaylar, cihaz, bugun)
      return eslesenler.length ? [[cihaz.id, eslesenler]] : []
    }),
  )
}
