/**
 * What trade documents seal, and under which additional data. It names the value's table, row and
 * shop, so a sealed value that was copied elsewhere won't open.
 */
import { buildAad } from '@/crypto'
import type { Anahtarlik } from './anahtarlik'

export type BelgeDosyaTuru = 'imza' | 'kimlik' | 'foto' | 'pdf'
export type TopluDosyaTuru = Exclude<BelgeDosyaTuru, 'foto'>

const aad = (table: string, rowId: string, shopId: string) =>
  buildAad({ table, rowId, shopId, schemaVersion: 1 })

export const docAad = (isletmeId: string, sorguId: string) =>
  aad('trade_documents', sorguId, isletmeId)

export const customerAad = (isletmeId: string, tcIndeks: string) =>
  aad('customers', tcIndeks, isletmeId)

export const deviceAad = (isletmeId: string, imeiIndeks: string) =>
  aad('devices', imeiIndeks, isletmeId)

export const batchAad = (isletmeId: string, topluId: string) =>
  aad('trade_batches', topluId, isletmeId)

export const docFileAad = (isletmeId: string, sorguId: string, tur: BelgeDosyaTuru) =>
  aad('trade_documents.file', `${sorguId}/${tur}`, isletmeId)

export const batchFileAad = (isletmeId: string, topluId: string, tur: TopluDosyaTuru) =>
  aad('trade_batches.file', `${topluId}/${tur}`, isletmeId)

export type MuhurlenenBelge = {
  payload: { party: { tcNo: string }; device: object }
  imeiBidx: string
  /** The device isn't in stock yet, so its record is sealed as well. */
  cihazKaydi: boolean
}

/** Seals a trade document, its party and, for a new device, the device record. */
export function belgeMuhurle(
  anahtarlik: Anahtarlik,
  isletmeId: string,
  sorguId: string,
  { payload, imeiBidx, cihazKaydi }: MuhurlenenBelge,
) {
  const customerTcBidx = anahtarlik.tcIndeks(payload.party.tcNo)
  return {
    customerTcBidx,
    docEnc: anahtarlik.muhurle(docAad(isletmeId, sorguId), payload),
    customerEnc: anahtarlik.muhurle(customerAad(isletmeId, customerTcBidx), payload.party),
    ...(cihazKaydi && {
      deviceEnc: anahtarlik.muhurle(deviceAad(isletmeId, imeiBidx), payload.device),
    }),
  }
}

export function belgeAc<Belge>(
  anahtarlik: Anahtarlik,
  isletmeId: string,
  sorguId: string,
  sifreli: string,
): Belge {
  return anahtarlik.ac(docAad(isletmeId, sorguId), sifreli)
}

export function cihazAc<Cihaz>(
  anahtarlik: Anahtarlik,
  isletmeId: string,
  imeiBidx: string,
  sifreli: string,
): Cihaz {
  return anahtarlik.ac(deviceAad(isletmeId, imeiBidx), sifreli)
}

export function topluMuhurle(
  anahtarlik: Anahtarlik,
  isletmeId: string,
  topluId: string,
  icerik: object,
): string {
  return anahtarlik.muhurle(batchAad(isletmeId, topluId), icerik)
}

export function topluAc<Toplu>(
  anahtarlik: Anahtarlik,
  isletmeId: string,
  topluId: string,
  sifreli: string,
): Toplu {
  return anahtarlik.ac(batchAad(isletmeId, topluId), sifreli)
}
