/** What trade documents seal. Each value is bound to its place, so one that was copied elsewhere won't open. */
import { buildAad } from '@/crypto'
import {
  batchAad,
  customerAad,
  deviceAad,
  docAad,
  type TradeBatchPayload,
  type TradeDevice,
  type TradeDocPayload,
} from '@/domain'
import type { Anahtarlik } from './anahtarlik'

export type MuhurlenenBelge = {
  payload: TradeDocPayload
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
  const muhurle = (yer: ReturnType<typeof docAad>, icerik: object) =>
    anahtarlik.muhurle(buildAad(yer), icerik)
  const customerTcBidx = anahtarlik.tcIndeks(payload.party.tcNo)
  return {
    customerTcBidx,
    docEnc: muhurle(docAad(isletmeId, sorguId), payload),
    customerEnc: muhurle(customerAad(isletmeId, customerTcBidx), payload.party),
    ...(cihazKaydi && { deviceEnc: muhurle(deviceAad(isletmeId, imeiBidx), payload.device) }),
  }
}

export function belgeAc(
  anahtarlik: Anahtarlik,
  isletmeId: string,
  sorguId: string,
  sifreli: string,
): TradeDocPayload {
  return anahtarlik.ac(buildAad(docAad(isletmeId, sorguId)), sifreli)
}

export function cihazAc(
  anahtarlik: Anahtarlik,
  isletmeId: string,
  imeiBidx: string,
  sifreli: string,
): TradeDevice {
  return anahtarlik.ac(buildAad(deviceAad(isletmeId, imeiBidx)), sifreli)
}

export function topluMuhurle(
  anahtarlik: Anahtarlik,
  isletmeId: string,
  topluId: string,
  icerik: TradeBatchPayload,
): string {
  return anahtarlik.muhurle(buildAad(batchAad(isletmeId, topluId)), icerik)
}

export function topluAc(
  anahtarlik: Anahtarlik,
  isletmeId: string,
  topluId: string,
  sifreli: string,
): TradeBatchPayload {
  return anahtarlik.ac(buildAad(batchAad(isletmeId, topluId)), sifreli)
}
