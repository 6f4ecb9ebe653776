import type { TlTutar } from '../temel/bicim'
import { tekBosluk } from '../temel/metin'
import { tlSayi, tlYaz } from '../temel/para'
import { barkodMu, barkodTemizle } from './barkod'
import type { StokUrunu } from './urun'

export const EN_COK_STOK = 100_000

/** A typed whole number; an empty text gives `bos`, and null stands for what isn't one. */
export function adetSayi<Bos extends number | null = null>(
  yazilan: string,
  bos: Bos = null as Bos,
  enCok = EN_COK_STOK,
): number | Bos | null {
  const metin = yazilan.trim()
  if (!metin) return bos
  return /^\d+$/.test(metin) && Number(metin) <= enCok ? Number(metin) : null
}

export interface UrunFormuGirdisi {
  ad: string
  /** Empty while none is chosen. */
  kategoriId: string
  barkod: string
  satis: string
  alis: string
  esik: string
  /** Only of a new product. Afterwards the quantity changes through moves. */
  adet?: string
}

export type UrunGovdesi = Pick<
  StokUrunu,
  'categoryId' | 'name' | 'barcode' | 'sellTry' | 'buyTry' | 'minQty'
> & { qty?: number }

type UrunHatalari = Partial<Record<keyof UrunFormuGirdisi, string>>

type UrunFormuSonucu = { hatalar: UrunHatalari; govde: UrunGovdesi | null }

/** Undefined when it can't be read. */
function alisOku(yazilan: string): TlTutar | null | undefined {
  if (!yazilan.trim()) return null
  const alis = tlSayi(yazilan)
  return alis ? tlYaz(alis) : undefined
}

export function urunFormu(form: UrunFormuGirdisi): UrunFormuSonucu {
  const name = tekBosluk(form.ad)
  const barkod = barkodTemizle(form.barkod)
  const satis = tlSayi(form.satis)
  const buyTry = alisOku(form.alis)
  const minQty = adetSayi(form.esik, 0)
  const qty = form.adet === undefined ? undefined : adetSayi(form.adet, 0)
  const hatalar: UrunHatalari = {
    ...((name.length < 2 || name.length > 80) && { ad: 'Ürün adını yazın (2–80 karakter).' }),
    ...(!form.kategoriId && { kategoriId: 'Kategori seçin.' }),
    ...(barkod && !barkodMu(barkod) && { barkod: 'Barkod 4–32 harf ya da rakam olmalı.' }),
    ...(!satis && { satis: 'Satış fiyatını yazın.' }),
    ...(buyTry === undefined && { alis: 'Alış fiyatı geçersiz.' }),
    ...(minQty === null && { esik: 'Eşik tam sayı olmalı.' }),
    ...(qty === null && { adet: 'Adet tam sayı olmalı.' }),
  }
  const eksik = !satis || buyTry === undefined || minQty === null || qty === null
  if (eksik || Object.keys(hatalar).length) return { hatalar, govde: null }
  return {
    hatalar,
    govde: {
      categoryId: form.kategoriId,
      name,
      barcode: barkod || null,
      sellTry: tlYaz(satis),
      buyTry,
      minQty,
      ...(qty !== undefined && { qty }),
    },
  }
}
