import { Decimal } from 'decimal.js'
import { katla } from '../temel/arama'
import type { TlTutar } from '../temel/bicim'
import type { RenkTeklifi, SifirSatiri, SifirTeklifi } from './cevaplar'
import { hafizaEtiketi, hafizaGrupla, type ModelGrubu, sonCikis } from './modeller'
import { renkEsle } from './renk'

// New-phone prices: the cheapest offer, the maker's price where no store has the phone, and colours.

export function enUcuz({ offers }: SifirSatiri): SifirTeklifi | null {
  return offers[0] ?? null
}

export function fiyatVar({ offers, official }: SifirSatiri): boolean {
  return offers.length > 0 || official !== null
}

/** Whether a storage's offers are all out of date. */
export function eskiMi({ offers }: SifirSatiri): boolean {
  return offers.length > 0 && !offers.some(({ fresh }) => fresh)
}

// --- A model's prices at a glance

export interface HafizaFiyati {
  storageGb: number
  etiket: string
  priceTry: TlTutar
  /** The maker's price, since no store offers this storage. */
  resmi: boolean
}

export interface SifirModeli extends ModelGrubu<SifirSatiri> {
  ozet: HafizaFiyati[]
  /** No store offers any storage at a price of these days. */
  eski: boolean
  cikis: string | null
}

function hafizaFiyati(satir: SifirSatiri): HafizaFiyati[] {
  const { storageGb, official } = satir
  const teklif = enUcuz(satir)
  const priceTry = (teklif ?? official)?.priceTry
  if (!priceTry) return []
  return [{ storageGb, etiket: hafizaEtiketi(storageGb), priceTry, resmi: teklif === null }]
}

/** The models that have a price in some storage. */
export function sifirModeller(satirlar: readonly SifirSatiri[]): SifirModeli[] {
  return hafizaGrupla(satirlar)
    .map((grup) => ({
      ...grup,
      ozet: grup.satirlar.flatMap(hafizaFiyati),
      eski: !grup.satirlar.some(({ offers }) => offers.some(({ fresh }) => fresh)),
      cikis: sonCikis(grup.satirlar),
    }))
    .filter(({ ozet }) => ozet.length > 0)
}

// --- Colours

/** The colour of a storage's cheapest offer, as the model's maker names it. */
export function enUcuzRenk(satir: SifirSatiri): string | null {
  const teklif = enUcuz(satir)
  if (!teklif) return null
  const ayniTeklif = ({ store, priceTry }: RenkTeklifi) =>
    store === teklif.store && priceTry === teklif.priceTry
  const renk = teklif.color?.trim() || satir.colors.find(ayniTeklif)?.color
  return renk ? renkEsle(renk, satir.modelColors ?? []) : null
}

export interface RenkFiyati {
  color: string
  /** The cheapest offer in this colour; null when nobody sells it in the chosen storage. */
  teklif: RenkTeklifi | null
}

/** The colours of a model with their prices in one storage, colours on sale first. */
export function sifirRenkleri(satirlar: readonly SifirSatiri[], satir: SifirSatiri): RenkFiyati[] {
  const modelRenkleri = satirlar.flatMap(({ modelColors = [] }) => modelColors)
  const renkler = new Map<string, RenkFiyati>()

  function ekle(renk: string, teklif: RenkTeklifi | null): void {
    const color = renk.trim()
    const onceki = renkler.get(katla(color))
    if (!color || (onceki && !dahaUcuz(teklif, onceki.teklif))) return
    renkler.set(katla(color), { color, teklif: teklif && { ...teklif, color } })
  }

  for (const teklif of satir.colors) {
    const renk = renkEsle(teklif.color, modelRenkleri)
    if (renk !== null) ekle(renk, teklif)
  }
  for (const renk of modelRenkleri) ekle(renk, null)
  if (modelRenkleri.length === 0) {
    for (const { color } of satirlar.flatMap(({ colors }) => colors)) ekle(color, null)
  }
  return [...renkler.values()]
}

/** Stores write one colour in several ways, and the dearer offer may come first. */
function dahaUcuz(teklif: RenkTeklifi | null, onceki: RenkTeklifi | null): boolean {
  return teklif !== null && onceki !== null && new Decimal(teklif.priceTry).lt(onceki.priceTry)
}
