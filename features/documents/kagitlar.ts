import type {
  BelgeDurumu,
  BelgelerYaniti,
  IslemYonu,
  KasaHareketi,
  KasaKaynagi,
  TlTutar,
  TradeBatch,
  TradeDoc,
  TradeDocRow,
} from '@/domain'
import type { Kanal } from '@/features/records'
import { yol } from '@/session'

// The shop's documents at the server. A paper is a single document, or a batch with a document for each
// of its phones.

export type Kagit = TradeDoc | TradeBatch

export const topluMu = (kagit: Kagit): kagit is TradeBatch => 'lines' in kagit

/**
 * What the cash book calls a trade-in, by each of its papers. Only the answer to its issue tells this, so it is
 * known here until the app ends.
 */
export const takasKimlikleri = new Map<string, string>()

type Sunucu = Pick<Kanal, 'api' | 'isletmeId'>

const DIZINLER = { belge: 'documents', toplu: 'document-batches' } as const

export type KagitTuru = keyof typeof DIZINLER

export const kagitAdresi = (isletmeId: string, tur: KagitTuru, id: string) =>
  yol`/shops/${isletmeId}/${DIZINLER[tur]}/${id}`

/** The document of one phone, which may be a line of a batch. */
export const belgeOku = ({ api, isletmeId }: Sunucu, id: string) =>
  api.get<TradeDoc>(kagitAdresi(isletmeId, 'belge', id))

export const topluOku = ({ api, isletmeId }: Sunucu, id: string) =>
  api.get<TradeBatch>(kagitAdresi(isletmeId, 'toplu', id))

export const kagitOku = (kanal: Sunucu, tur: KagitTuru, id: string): Promise<Kagit> =>
  (tur === 'belge' ? belgeOku : topluOku)(kanal, id)

/** Null for content that this phone can't open. */
export function acilirsa<Icerik>(ac: () => Icerik): Icerik | null {
  try {
    return ac()
  } catch {
    return null
  }
}

export interface SatilanCihaz {
  /** Its entry on hand, until now; none of a phone that the shop didn't have there. */
  cihazId: string | undefined
  docId: string
  tutar: TlTutar
}

/** The phones of a sale, each with its own document. */
export function satilanlar(kagit: Kagit): SatilanCihaz[] {
  if (kagit.kind !== 'sale') return []
  return (topluMu(kagit) ? kagit.lines : [kagit]).map(({ id, deviceId, priceTry }) => ({
    cihazId: deviceId ?? undefined,
    docId: id,
    tutar: priceTry,
  }))
}

/** The most papers that the server gives at once. */
export const OKUMA_BOYU = 200

export interface BelgeSuzgeci {
  kind?: IslemYonu | null
  /** The first day and the last. */
  from?: string | null
  to?: string | null
}

interface BelgeSorgusu extends BelgeSuzgeci {
  status?: BelgeDurumu
  /** Only those that were issued before this moment. */
  before?: string | null
  limit?: number
}

/** Papers as the list has them, the newest first. */
export async function belgeleriOku(
  { api, isletmeId }: Sunucu,
  { limit = OKUMA_BOYU, ...suzgec }: BelgeSorgusu,
): Promise<TradeDocRow[]> {
  const sorgu = new URLSearchParams({ limit: `${limit}` })
  for (const [ad, deger] of Object.entries(suzgec)) if (deger) sorgu.set(ad, deger)
  const adres = yol`/shops/${isletmeId}/documents`
  return (await api.get<BelgelerYaniti>(`${adres}?${sorgu}`)).documents
}

/** What stands in the cash book for a paper, among some moves. A trade-in's difference may name either paper, or both. */
export function kagidinHareketi(
  hareketler: readonly KasaHareketi[],
  kagit: Kagit,
  kaynak: Extract<KasaKaynagi, 'belge' | 'belge_iade'>,
): KasaHareketi | undefined {
  const takas = topluMu(kagit) ? null : kagit.swap
  const nolar = takas ? [takas.purchaseDocNo, takas.saleDocNo] : [kagit.docNo]
  return hareketler.find(
    ({ source, refNo, canceledAt }) =>
      source === kaynak &&
      !canceledAt &&
      // One number may begin with another.
      refNo?.split(/[\s+,]+/).some((no) => nolar.includes(no)),
  )
}
