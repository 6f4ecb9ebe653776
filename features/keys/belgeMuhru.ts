/** What trade documents seal. Each value is bound to its place, so one that was copied elsewhere won't open. */
import { buildAad } from '@/crypto'
import {
  BOS_BELGE_ICERIGI,
  BOS_CIHAZ_ICERIGI,
  BOS_TOPLU_ICERIGI,
  batchAad,
  customerAad,
  deviceAad,
  docAad,
  eksigiTamamla,
  type TradeBatchPayload,
  type TradeDevice,
  type TradeDocPayload,
} from '@/domain'
import type { Anahtarlik } from './anahtarlik'

type MuhurlenenBelge = {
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
  const icerik = anahtarlik.ac<TradeDocPayload>(buildAad(docAad(isletmeId, sorguId)), sifreli)
  return eksigiTamamla(icerik, BOS_BELGE_ICERIGI)
}

export function cihazAc(
  anahtarlik: Anahtarlik,
  isletmeId: string,
  imeiBidx: string,
  sifreli: string,
): TradeDevice {
  const cihaz = anahtarlik.ac<TradeDevice>(buildAad(deviceAad(isletmeId, imeiBidx)), sifreli)
  return eksigiTamamla(cihaz, BOS_CIHAZ_ICERIGI)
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
  const icerik = anahtarlik.ac<TradeBatchPayload>(buildAad(batchAad(isletmeId, topluId)), sifreli)
  const devices = icerik.devices.map((cihaz) => eksigiTamamla(cihaz, BOS_CIHAZ_ICERIGI))
  return { ...eksigiTamamla(icerik, BOS_TOPLU_ICERIGI), devices }
}
