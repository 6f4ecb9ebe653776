import { Decimal } from 'decimal.js'
import { katla } from '../temel/arama'
import { fmtPhone, type TlTutar } from '../temel/bicim'
import { normalizeTrMobile } from '../temel/iletisim'
import { arananRakamlar, numaraKatla } from '../temel/kisi'
import { kirp } from '../temel/metin'
import { tlYaz } from '../temel/para'

// One sale of SIM lines: what is typed, sealed, searched and shown of it.

export interface HatSatisKaydi {
  id: string
  operatorId: string
  kindId: string
  qty: number
  soldAt: string
  sellerPhone: string | null
  /** The trade document of the phone that was sold with the line. */
  documentNo: string | null
  /** The month's table had amounts for it. */
  priced: boolean
  /** Of the whole quantity, before steps. Staff aren't told the shop's side. */
  shopTry: TlTutar | null
  staffTry: TlTutar | null
  canceledAt: string | null
  cancelReason: string | null
  /** The operator has closed the line early. Its amounts are deducted in `clawMonth`. */
  clawedAt: string | null
  clawMonth: string | null
  clawReason: string | null
  /** The sealed customer. */
  enc?: string | null
}

/** The customer, sealed on the phone. A sale without any of it has no content at all. */
export interface HatSatisIcerigi {
  /** Digits only. */
  numara: string | null
  ad: string | null
  not: string | null
}

export const BOS_HAT_ICERIGI: HatSatisIcerigi = { numara: null, ad: null, not: null }

const HAT_ICERIK_SURUMU = 1

/** Where a sale's sealed customer belongs. Copied to another sale it doesn't open. */
export const hatAad = (shopId: string, satisId: string) => ({
  table: 'operator_sales',
  rowId: satisId,
  shopId,
  schemaVersion: HAT_ICERIK_SURUMU,
})

export const HAT_EN_UZUN = { ad: 80, not: 200 } as const

export function hatIcerigi(
  numara: string,
  ad: string,
  not: string,
): { icerik: HatSatisIcerigi | null; hata: string | null } {
  const rakamlar = numara.replace(/\D/g, '')
  if (numara.trim() && (rakamlar.length < 10 || rakamlar.length > 12)) {
    return { icerik: null, hata: 'Numarayı 10 haneli yazın (5xx…).' }
  }
  const icerik = {
    numara: rakamlar || null,
    ad: kirp(ad.trim(), HAT_EN_UZUN.ad) || null,
    not: kirp(not.trim(), HAT_EN_UZUN.not) || null,
  }
  return { icerik: Object.values(icerik).some(Boolean) ? icerik : null, hata: null }
}

/** A stored number for reading; one that is no mobile number stays as it was typed. */
export function hatNumarasi(rakamlar: string): string {
  const numara = normalizeTrMobile(rakamlar)
  return numara.ok ? fmtPhone(numara.phone) : rakamlar
}

interface ArananHatSatisi {
  operator: string
  tur: string
  /** The phone number of who sold it. */
  satan?: string | null
}

/** A sale, folded once for many searches. */
export interface KatliHatSatisi {
  metin: string
  numara: string | null
}

export const hatKatla = (
  { operator, tur, satan }: ArananHatSatisi,
  icerik: HatSatisIcerigi | null,
): KatliHatSatisi => ({
  metin: katla([operator, tur, satan, icerik?.ad, icerik?.not].filter(Boolean).join(' ')),
  numara: icerik?.numara ? numaraKatla(icerik.numara) : null,
})

/** Finds sales in which every word of the search stands, or is a part of the customer's number. */
export function hatArayan(sorgu: string): (satis: KatliHatSatisi) => boolean {
  const kelimeler = katla(sorgu).split(' ')
  const rakamlar = arananRakamlar(sorgu)
  return ({ metin, numara }) =>
    (rakamlar !== null && numara?.includes(rakamlar)) ||
    kelimeler.every(
      (kelime) => metin.includes(kelime) || (/^\d+$/.test(kelime) && numara?.includes(kelime)),
    )
}

export const hatEslesir = (
  satis: ArananHatSatisi,
  icerik: HatSatisIcerigi | null,
  sorgu: string,
): boolean => hatArayan(sorgu)(hatKatla(satis, icerik))

/** Whether a phone is sold with the line, so that its document can be named. */
export const cihazliIslem = (tur: string): boolean => katla(tur).includes('cihaz')

export const EN_COK_HAT = 100

/** A typed quantity; null when it isn't one. */
function hatAdedi(yazilan: string): number | null {
  const adet = /^\d{1,3}$/.test(yazilan) ? Number(yazilan) : 0
  return adet >= 1 && adet <= EN_COK_HAT ? adet : null
}

export interface HatSatisFormu {
  /** Empty while none is chosen. */
  operatorId: string
  kindId: string
  adet: string
  numara: string
  ad: string
  not: string
}

export interface HatSatisFormuSonucu {
  hatalar: Partial<Record<'operatorId' | 'kindId' | 'adet' | 'numara', string>>
  govde: Pick<HatSatisKaydi, 'operatorId' | 'kindId' | 'qty'> | null
  /** To be sealed, apart from what the server may read. */
  icerik: HatSatisIcerigi | null
}

export function hatSatisFormu(form: HatSatisFormu): HatSatisFormuSonucu {
  const { operatorId, kindId } = form
  const qty = hatAdedi(form.adet)
  const { icerik, hata } = hatIcerigi(form.numara, form.ad, form.not)
  const hatalar: HatSatisFormuSonucu['hatalar'] = {
    ...(!operatorId && { operatorId: 'Operatör seçin' }),
    ...(!kindId && { kindId: 'İşlem seçin' }),
    ...(!qty && { adet: '1 ile 100 arası' }),
    ...(hata && { numara: hata }),
  }
  if (!qty || Object.keys(hatalar).length) return { hatalar, govde: null, icerik: null }
  return { hatalar, govde: { operatorId, kindId, qty }, icerik }
}

/** What is left of a month: clawbacks are amounts to take off. */
export const hatNet = (temel: TlTutar, kademe: TlTutar, kesinti: TlTutar): TlTutar =>
  tlYaz(new Decimal(temel).plus(kademe).minus(kesinti))
