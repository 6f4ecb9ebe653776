import type { FaturaBilgisi } from '../fatura/fatura'
import type { IslemYonu } from '../fiyat/cevaplar'
import type { CihazImeileri } from '../imei/kontrolSonucu'

// What documents keep sealed, so that only the shop's own phones can read it.

/** The version of what is sealed. A value of another version doesn't open. */
export const TRADE_DOC_SCHEMA = 1

/** Stands for somebody under age. */
export interface Veli {
  fullName: string
  tcNo: string
  phone: string
  /** "Anne", "vasi" */
  relation: string
}

/** The person who sells to the shop or buys from it. */
export interface Party {
  fullName: string
  /** `TC_PAYLASILMADI` when the person didn't share it. */
  tcNo: string
  birthDate: string
  /** `PAYLASILMADI` when the person didn't share it. */
  address: string
  phone: string
  guardian: Veli | null
}

export interface TradeDevice extends CihazImeileri {
  brand: string | null
  model: string | null
  storageGb: number | null
  color: string | null
  notes: string | null
  /** Only for phones that were entered into stock without a document. */
  seller?: { fullName: string; phone: string | null } | null
}

interface BelgeIcerigi {
  v: typeof TRADE_DOC_SCHEMA
  kind: IslemYonu
  party: Party
  /** Who issued the document, as typed. */
  staffName: string | null
}

export interface TradeDocPayload extends BelgeIcerigi {
  device: TradeDevice
  invoice?: FaturaBilgisi
  /** The lookup that the photos were sealed for, where it had grown old before the document was issued. */
  photoLookupId?: string
}

export interface TradeBatchPayload extends BelgeIcerigi {
  /** In the order of the batch's lines. */
  devices: TradeDevice[]
}

// --- What older ones lack

const BOS_TARAF: Party = {
  fullName: '',
  tcNo: '',
  birthDate: '',
  address: '',
  phone: '',
  guardian: null,
}

export const BOS_CIHAZ_ICERIGI: TradeDevice = {
  imei1: '',
  imei2: null,
  brand: null,
  model: null,
  storageGb: null,
  color: null,
  notes: null,
}

type Ortak = Omit<BelgeIcerigi, 'v' | 'kind'>

export const BOS_TOPLU_ICERIGI: Ortak = { party: BOS_TARAF, staffName: null }

export const BOS_BELGE_ICERIGI: Ortak & Pick<TradeDocPayload, 'device'> = {
  ...BOS_TOPLU_ICERIGI,
  device: BOS_CIHAZ_ICERIGI,
}

// --- Where each sealed value belongs. Copied elsewhere it doesn't open.

const yer = (table: string, rowId: string, shopId: string) => ({
  table,
  rowId,
  shopId,
  schemaVersion: TRADE_DOC_SCHEMA,
})

export type BelgeDosyaTuru = 'imza' | 'kimlik' | 'foto' | 'pdf'
export type TopluDosyaTuru = Exclude<BelgeDosyaTuru, 'foto'>

/** A `TradeDocPayload`, of a batch's line as well. */
export const docAad = (shopId: string, lookupId: string) => yer('trade_documents', lookupId, shopId)

/** A `Party` alone, under the blind index of its identity number. */
export const customerAad = (shopId: string, tcBidx: string) => yer('customers', tcBidx, shopId)

/** A `TradeDevice` alone, under the blind index of its first IMEI. */
export const deviceAad = (shopId: string, imeiBidx: string) => yer('devices', imeiBidx, shopId)

export const batchAad = (shopId: string, batchId: string) => yer('trade_batches', batchId, shopId)

export const docFileAad = (shopId: string, lookupId: string, tur: BelgeDosyaTuru) =>
  yer('trade_documents.file', `${lookupId}/${tur}`, shopId)

export const batchFileAad = (shopId: string, batchId: string, tur: TopluDosyaTuru) =>
  yer('trade_batches.file', `${batchId}/${tur}`, shopId)
