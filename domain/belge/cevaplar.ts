import type { InvoiceCheck } from '../fatura/fatura'
import type { IslemYonu } from '../fiyat/cevaplar'
import type {
  CosmeticGrade,
  DeviceKind,
  Registration,
  ReplacedPart,
  WarrantyType,
} from '../fiyat/cihazDurumu'
import type { KayitDurumu } from '../imei/etiketler'
import type { AgSonucu } from '../imei/kontrolOzeti'
import type { TlTutar } from '../temel/bicim'
import type { Gelen } from '../temel/gelen'
import type { AlimMaddesi, BelgeDurumu } from './etiketler'

// What the server tells of a shop's documents. `encPayload` holds what was sealed (`icerik.ts`); after
// the time for which the law has a document kept, only number, date and amount are left of it.

export interface BelgeKullanimi {
  /** Issued this month. */
  used: number
}

/** The legal texts that the person was shown, by their key. */
export type MetinSurumleri = Record<string, { v: number; sha256: string }>

/** A phone's condition as documents keep it. What nobody said is null. */
export interface BelgeKosulu {
  deviceKind: Gelen<DeviceKind> | null
  batteryHealth: number | null
  screenScore: number | null
  bodyScore: number | null
  screenCracked: boolean | null
  backGlassCracked: boolean | null
  cosmeticGrade: Gelen<CosmeticGrade> | null
  warrantyType: Gelen<WarrantyType> | null
  warrantyMonthsLeft: number | null
  hasBox: boolean | null
  hasInvoice: boolean | null
  replacedParts: Gelen<ReplacedPart>[]
  faceidOk: boolean | null
  cameraOk: boolean | null
}

/** What was checked before one phone changed hands. */
export interface BelgeKontrolleri {
  networkResult: Gelen<AgSonucu>
  edevletResult: Gelen<Registration>
  /** Describes the result "other". */
  edevletNote: string | null
  registration: Gelen<KayitDurumu> | null
  /** There was a warning, and the shop confirmed that it had read it. */
  overrideWarning: boolean
  /** Empty for a sale. */
  checklist: Partial<Record<AlimMaddesi, boolean>>
}

/** What single documents and batches tell alike. */
export interface KesilmisBelge {
  id: string
  docNo: string
  kind: Gelen<IslemYonu>
  status: Gelen<BelgeDurumu>
  createdAt: string
  /** The member who issued it. */
  createdBy: string
  retainUntil: string
  /** Liras for a dollar, at the moment of issue. */
  usdTry: string
  encPayload?: string | null
  hasPdf: boolean
  legalVersions: MetinSurumleri
  /** A photo of the ID card was taken, with the person's separate consent. */
  idPhotoConsent: boolean
  /** When it was deleted, as the person took the consent back. */
  idPhotoDeletedAt: string | null
  cancelledAt?: string | null
  cancelReason?: string | null
  /** The document issued in place of this cancelled one. */
  replacedBy: string | null
}

interface BelgeDosyalari {
  signature: string | null
  idPhoto: string | null
}

/** The two documents of a trade-in. */
export interface TakasCifti {
  purchaseDocId: string
  purchaseDocNo: string
  saleDocId: string
  saleDocNo: string
  /** The sale's amount less the purchase's. */
  diffTry: TlTutar
  status: Gelen<BelgeDurumu>
}

/** The document of one phone, which may be a line of a batch. */
export interface TradeDoc extends KesilmisBelge, BelgeKosulu, BelgeKontrolleri {
  priceTry: TlTutar
  /** The IMEI lookup that the document rests on. Content and files are sealed for it. */
  lookupId?: string | null
  /** The phone's entry on hand, where it was sold from there. */
  deviceId?: string | null
  files: BelgeDosyalari & { photos: string[] }
  batchId: string | null
  swap: TakasCifti | null
  edevletCheckedAt: string
  invoiceCheck: Gelen<InvoiceCheck>
}

export interface TradeBatchLine extends BelgeKosulu, BelgeKontrolleri {
  /** The line is a document of its own. */
  id: string
  /** From 1; its phone is number `line - 1` of the batch's sealed `devices`. */
  line: number
  docNo: string
  status: Gelen<BelgeDurumu>
  priceTry: TlTutar
  deviceId: string | null
}

/** One person's document for several phones. */
export interface TradeBatch extends KesilmisBelge {
  totalTry: TlTutar
  deviceCount: number
  files: BelgeDosyalari
  lines: TradeBatchLine[]
}

/** A line of the documents list: a single document or a whole batch. */
export type TradeDocRow = Pick<
  TradeDoc,
  'id' | 'docNo' | 'kind' | 'status' | 'createdAt' | 'priceTry' | 'hasPdf'
> & {
  /** Null for a single document. */
  deviceCount: number | null
  lookupId: string | null
  encPayload: string | null
}

export interface BelgelerYaniti {
  documents: TradeDocRow[]
}

// --- Issuing

export interface BelgeKesimi {
  docId: string
  docNo: string
  retainUntil: string
  /** The stock entry that a purchase made. */
  deviceId?: string
}

export interface TopluKesim {
  batchId: string
  docNo: string
  totalTry: TlTutar
  retainUntil: string
  lines: Pick<BelgeKesimi, 'deviceId'>[]
}

export interface TakasKesimi {
  swapId: string
  diffTry: TlTutar
  purchase: Pick<BelgeKesimi, 'docId' | 'docNo'>
  sale: Pick<BelgeKesimi, 'docId' | 'docNo'>
}

// --- Phones in stock

/** Where a phone's model is known from: the catalog, its IMEI, or somebody's typing. */
export type ModelKaynagi = 'catalog' | 'tac' | 'manual'

/** A phone that the shop bought and hasn't sold yet. */
export interface StockDevice extends BelgeKosulu {
  id: string
  imeiBidx: string
  /** The sealed `TradeDevice`. */
  encPayload: string
  acquiredAt: string | null
  priceTry: TlTutar | null
  catalogId: string | null
  modelSource: Gelen<ModelKaynagi> | null
}

export interface StokCihazlariYaniti {
  devices: StockDevice[]
}

// --- The shop's own warranty

/** What a shop promises for a phone that it sold. */
export interface SaleWarranty {
  docId: string
  docNo: string
  /** One of `SATIS_GARANTI_GUNLERI`. */
  days: number
  startsOn: string
  /** The last day that is covered. */
  endsOn: string
  active: boolean
  /** The sale was cancelled, and the warranty with it. */
  canceled: boolean
}

export interface SatisGarantiYaniti {
  warranty: SaleWarranty | null
}

/** A running warranty in the shop's list of them. */
export interface GarantiSatiri extends Omit<SaleWarranty, 'startsOn'> {
  model: string | null
}
