/** From an issued document to its printed page, which only a phone can make. */

import {
  type BelgeGirdisi,
  type TopluGirdisi,
  type TradeBatch,
  type TradeBatchPayload,
  type TradeDoc,
  type TradeDocPayload,
  tradeBatchHtml,
  tradeDocHtml,
} from '@/domain'
import {
  belgeAc,
  belgeDosyasi,
  pdfYukle,
  topluAc,
  topluDosyasi,
  topluPdfYukle,
  veriAdresi,
} from '@/features/keys'
import type { AcikKanal } from '@/features/records'
import { pdfUret } from '@/platform/yazdir'
import { birKez, cevapsiz } from '@/session'
import { belgeOku, topluOku } from '../kagitlar'
import type { Baski } from './baslik'

/** `payload` is the content, where somebody has it already. */
export async function pdfGirdisi(
  { api, anahtarlik, isletmeId }: AcikKanal,
  doc: TradeDoc,
  payload?: TradeDocPayload,
): Promise<BelgeGirdisi> {
  const { encPayload, lookupId, files } = doc
  if (!encPayload || !lookupId) throw new Error('belge_imha')
  return {
    doc,
    payload: payload ?? belgeAc(anahtarlik, isletmeId, lookupId, encPayload),
    signatureDataUri: await imzaAdresi(files.signature, (dosyaId) =>
      belgeDosyasi(api, anahtarlik, isletmeId, doc, dosyaId, 'imza'),
    ),
  }
}

export async function topluPdfGirdisi(
  { api, anahtarlik, isletmeId }: AcikKanal,
  batch: TradeBatch,
  icerik?: TradeBatchPayload,
): Promise<TopluGirdisi> {
  const { id, encPayload, files } = batch
  if (!encPayload) throw new Error('belge_imha')
  const payload = icerik ?? topluAc(anahtarlik, isletmeId, id, encPayload)
  const lines = batch.lines.map((satir) => {
    const device = payload.devices[satir.line - 1]
    if (!device) throw new Error('toplu_icerik_uyusmuyor')
    return { ...satir, device }
  })
  const signatureDataUri = await imzaAdresi(files.signature, (dosyaId) =>
    topluDosyasi(api, anahtarlik, isletmeId, id, dosyaId, { tur: 'imza' }),
  )
  return { batch, payload, lines, signatureDataUri }
}

/**
 * A signature that doesn't open never stops a page: the page says that it is missing. A line that broke does,
 * or the document would keep a PDF without its signature for good.
 */
async function imzaAdresi(
  dosyaId: string | null,
  ac: (dosyaId: string) => Promise<Uint8Array>,
): Promise<string | null> {
  if (!dosyaId) return null
  try {
    return veriAdresi('image/png', await ac(dosyaId))
  } catch (hata) {
    if (cevapsiz(hata)) throw hata
    return null
  }
}

export interface HazirPdf<Belge> {
  /** The document as it now stands at the server. */
  detay: Belge
  pdf: Uint8Array
}

/** Makes a document's PDF, and stores it with the document when that has none yet. */
export async function pdfTamamla(
  kanal: AcikKanal,
  { baslik, metinler }: Baski,
  doc: TradeDoc,
  payload?: TradeDocPayload,
): Promise<HazirPdf<TradeDoc>> {
  const pdf = await pdfUret(tradeDocHtml(baslik, await pdfGirdisi(kanal, doc, payload), metinler))
  const { api, anahtarlik, isletmeId } = kanal
  const sorguId = doc.lookupId ?? ''
  return bagla(doc, pdf, {
    yukle: () => pdfYukle(api, anahtarlik, isletmeId, doc.id, sorguId, pdf),
    oku: () => belgeOku(kanal, doc.id),
  })
}

export async function topluPdfTamamla(
  kanal: AcikKanal,
  { baslik, metinler }: Baski,
  batch: TradeBatch,
  payload?: TradeBatchPayload,
): Promise<HazirPdf<TradeBatch>> {
  const girdi = await topluPdfGirdisi(kanal, batch, payload)
  const pdf = await pdfUret(tradeBatchHtml(baslik, girdi, metinler))
  const { api, anahtarlik, isletmeId } = kanal
  return bagla(batch, pdf, {
    yukle: () => topluPdfYukle(api, anahtarlik, isletmeId, batch.id, pdf),
    oku: () => topluOku(kanal, batch.id),
  })
}

/** A cancelled document's PDF is made only to be shared. */
async function bagla<Belge extends Pick<TradeDoc, 'hasPdf' | 'status'>>(
  belge: Belge,
  pdf: Uint8Array,
  { yukle, oku }: Record<'yukle' | 'oku', () => Promise<Belge>>,
): Promise<HazirPdf<Belge>> {
  if (belge.hasPdf || belge.status !== 'issued') return { detay: belge, pdf }
  const detay = await birKez(yukle, async () => {
    const simdiki = await oku()
    return simdiki.hasPdf ? simdiki : undefined
  })
  return { detay, pdf }
}
