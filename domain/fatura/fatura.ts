import { fmtTry, type TlTutar } from '../temel/bicim'
import { tlYaz } from '../temel/para'

// An e-invoice as its QR code tells it, and the words for what was found out about it.

export const SENARYOLAR = [
  'EARSIVFATURA',
  'TEMELFATURA',
  'TICARIFATURA',
  'KAMU',
  'IHRACAT',
  'YOLCUBERABERFATURA',
  'HKS',
  'ENERJI',
  'ILAC_TIBBICIHAZ',
  'YATIRIMTESVIK',
  'IDIS',
  'OZELFATURA',
] as const

/** Any other scenario is shown as its code. */
export const FATURA_SENARYO_LABEL: Readonly<Record<string, string>> = {
  EARSIVFATURA: 'e-Arşiv fatura',
  TEMELFATURA: 'e-Fatura (temel)',
  TICARIFATURA: 'e-Fatura (ticari)',
}

export const FATURA_TIPLERI = [
  'SATIS',
  'IADE',
  'TEVKIFAT',
  'TEVKIFATIADE',
  'ISTISNA',
  'OZELMATRAH',
  'IHRACKAYITLI',
  'SGK',
  'KOMISYONCU',
  'KONAKLAMAVERGISI',
  'TEKNOLOJIDESTEK',
  'SARJ',
  'SARJANLIK',
  'YTBSATIS',
  'YTBIADE',
  'YTBISTISNA',
  'YTBTEVKIFAT',
] as const

/** The fields that can be corrected by hand. */
export const FATURA_ALANLARI = ['satici', 'no', 'tarih', 'senaryo', 'odenecek'] as const
export type FaturaAlani = (typeof FATURA_ALANLARI)[number]

export const FATURA_ALAN_LABEL: Readonly<Record<FaturaAlani, string>> = {
  satici: 'satıcı VKN/TCKN',
  no: 'fatura no',
  tarih: 'tarih',
  senaryo: 'tür',
  odenecek: 'ödenecek tutar',
}

export interface OranliTutar {
  /** The VAT rate in percent. */
  oran: number
  tutar: TlTutar
}

export interface Fatura {
  /** The seller's tax or identity number, as read: it may be wrong. */
  satici: string
  alici: string | null
  senaryo: string | null
  tip: string | null
  tarih: string | null
  no: string
  /** The invoice's universal id. */
  ettn: string | null
  paraBirimi: string | null
  /** Taxable base and VAT, by rising rate. */
  matrah: OranliTutar[]
  kdv: OranliTutar[]
  vergiDahil: TlTutar | null
  odenecek: TlTutar | null
  /** The code told no payable; the total with taxes stands in for it. */
  odenecekTahmin?: true
  /** What was corrected by hand, in the order of `FATURA_ALANLARI`; never empty. */
  elle?: FaturaAlani[]
}

/** The invoice as a trade document keeps it. */
export interface FaturaBilgisi {
  no: string
  ettn: string | null
  date: string | null
  sellerTaxNo: string
  buyerId: string | null
  scenario: string | null
  type: string | null
  payable: TlTutar | null
  currency: string | null
  edited?: FaturaAlani[]
}

export function faturaBilgisi(fatura: Fatura): FaturaBilgisi {
  return {
    no: fatura.no,
    ettn: fatura.ettn,
    date: fatura.tarih,
    sellerTaxNo: fatura.satici,
    buyerId: fatura.alici,
    scenario: fatura.senaryo,
    type: fatura.tip,
    payable: fatura.odenecek,
    currency: fatura.paraBirimi,
    ...(fatura.elle?.length && { edited: [...fatura.elle] }),
  }
}

/** What a document says of its invoice. */
export const INVOICE_CHECKS = [
  'gib_found',
  'gib_canceled',
  'gib_not_found',
  'format_only',
  'none',
] as const
export type InvoiceCheck = (typeof INVOICE_CHECKS)[number]

export const INVOICE_CHECK_LABEL: Readonly<Record<InvoiceCheck, string>> = {
  gib_found: 'GİB sorgusunda bulundu',
  gib_canceled: 'GİB sorgusunda iptal görünüyor',
  gib_not_found: 'GİB sorgusunda bulunamadı',
  format_only: 'Yalnız karekod denetlendi, GİB sonucu işaretlenmedi',
  none: 'Fatura doğrulanmadı',
}

/** "6.171,00": the currency stands elsewhere. */
export function trTutar(tutar: TlTutar): string {
  return fmtTry(tlYaz(tutar)).replace(/ ₺$/, '')
}
