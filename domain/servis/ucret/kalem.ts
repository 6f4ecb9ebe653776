import { Decimal } from 'decimal.js'
import type { TlTutar } from '../../temel/bicim'
import type { Gelen } from '../../temel/gelen'
import { tekBosluk } from '../../temel/metin'
import { parsePriceTry, tlTopla, tlYaz } from '../../temel/para'
import { servisTamirsiz } from '../durum'
import type { KalemTuru, ServisKalemi, ServisKaydi } from '../kayit'

// The parts and the labour of a repair, and what the shop earns by it.

const SIFIR = /^0+(?:[.,]0{1,2})?$/

/** A typed price or cost. Unlike other prices it may be zero: shops give things away. */
export function kalemTutari(yazilan: string): TlTutar | null {
  return SIFIR.test(yazilan.replace(/\s|₺|TL/gi, '')) ? '0.00' : parsePriceTry(yazilan)
}

interface KalemFormu {
  tur: KalemTuru
  ad: string
  adet: string
  ucret: string
  maliyet: string
}

export const BOS_KALEM_FORMU: KalemFormu = {
  tur: 'parca',
  ad: '',
  adet: '1',
  ucret: '',
  maliyet: '',
}

export const KUR_YOK_METNI = 'Döviz kuru alınamadı; ücretli kalem şimdilik eklenemez.'
export const MALIYET_HATASI = 'Maliyeti rakamla yazın ya da boş bırakın.'

type KalemHatalari = Partial<Record<Exclude<keyof KalemFormu, 'tur'>, string>>

export interface KalemGovdesi
  extends Pick<ServisKalemi, 'kind' | 'label' | 'qty' | 'unitPriceTry'> {
  unitCostTry: TlTutar | null
  /** Liras for a dollar; only when there is something to pay. */
  usdTry?: string
}

type KalemDenetimi = { ok: true; govde: KalemGovdesi } | { ok: false; hatalar: KalemHatalari }

/** Parts that a repair has taken from the shop's own stock, and still has. */
export const stoktanTakilanlar = (kalemler: readonly ServisKalemi[]) =>
  acikKalemler(kalemler).filter(({ productId }) => productId !== null)

/** What a part costs the shop: null when nobody wrote it, undefined when it can't be read. */
export function maliyetOku(tur: Gelen<KalemTuru>, yazilan: string): TlTutar | null | undefined {
  return tur === 'parca' && yazilan.trim() ? (kalemTutari(yazilan) ?? undefined) : null
}

export function kalemFormuDenetle(form: KalemFormu, usdTry: string | null): KalemDenetimi {
  const label = tekBosluk(form.ad)
  const qty = /^\d{1,3}$/.test(form.adet.trim()) ? Number(form.adet) : 0
  const unitPriceTry = kalemTutari(form.ucret)
  const unitCostTry = maliyetOku(form.tur, form.maliyet)
  const hatalar: KalemHatalari = {
    ...((label.length < 2 || label.length > 80) && { ad: 'Kalemin adını yazın (2–80 karakter).' }),
    ...(qty < 1 && { adet: 'Adet 1–999 arası tam sayı.' }),
    ...(!unitPriceTry && { ucret: 'Ücreti rakamla yazın (ör. 1.500 ya da 0).' }),
    ...(unitCostTry === undefined && { maliyet: MALIYET_HATASI }),
  }
  if (!unitPriceTry || unitCostTry === undefined || Object.keys(hatalar).length) {
    return { ok: false, hatalar }
  }

  const ucretli = [unitPriceTry, unitCostTry].some((tutar) => tutar && Number(tutar) > 0)
  if (ucretli && !usdTry) return { ok: false, hatalar: { ucret: KUR_YOK_METNI } }
  return {
    ok: true,
    govde: {
      kind: form.tur,
      label,
      qty,
      unitPriceTry,
      unitCostTry,
      ...(ucretli && usdTry && { usdTry }),
    },
  }
}

// --- Sums

export function acikKalemler(kalemler: readonly ServisKalemi[]): ServisKalemi[] {
  return kalemler.filter(({ voidedAt }) => !voidedAt)
}

type Hesap = Pick<ServisKaydi, 'status' | 'items'>

/** What the customer gets for the money: into a phone that went back as it was nothing was fitted. */
export const takilanKalemler = ({ status, items }: Hesap) =>
  servisTamirsiz(status) ? [] : acikKalemler(items)

const carp = (birim: TlTutar, adet: number) => tlYaz(new Decimal(birim).times(adet))

export function kalemSatirTutari({
  unitPriceTry,
  qty,
}: Pick<ServisKalemi, 'unitPriceTry' | 'qty'>): TlTutar {
  return carp(unitPriceTry, qty)
}

export function kalemToplami(kalemler: readonly ServisKalemi[]): TlTutar {
  return tlTopla(acikKalemler(kalemler).map(kalemSatirTutari))
}

/** What the parts cost, and of how many nobody wrote it. */
export function parcaMaliyeti(hesap: Hesap): { toplam: TlTutar; bilinmeyen: number } {
  const maliyetler = takilanKalemler(hesap)
    .filter(({ kind }) => kind !== 'iscilik')
    .map(({ unitCostTry, qty }) => (unitCostTry ? carp(unitCostTry, qty) : null))
  return {
    toplam: tlTopla(maliyetler),
    bilinmeyen: maliyetler.filter((maliyet) => maliyet === null).length,
  }
}

/** Null until the final price is known. A repair can cost the shop more than it brings. */
export function servisKari({
  priceFinalTry,
  ...hesap
}: Hesap & Pick<ServisKaydi, 'priceFinalTry'>): { kar: TlTutar; bilinmeyen: number } | null {
  if (!priceFinalTry) return null
  const { toplam, bilinmeyen } = parcaMaliyeti(hesap)
  return { kar: tlYaz(new Decimal(priceFinalTry).minus(toplam)), bilinmeyen }
}
