import type { TlTutar } from '../temel/bicim'
import { BOS_SERVIS_ICERIGI, type ServisIcerigi } from './kayit'

// A new repair, on its way from the form to the server.

/** As the form left it, not sealed yet. It may wait on the phone until there is a connection. */
export interface YeniServis {
  id: string
  cihaz: string
  icerik: ServisIcerigi
  tahminiTry: TlTutar | null
  /** Liras for a dollar; only beside an estimate. */
  usdTry: string | null
  teslimAt: string | null
  musteriNotu: string | null
  /** The earlier repair whose warranty brought the phone back. */
  garantiOf: string | null
}

/** Stands in for what a stored one lacks. */
export const BOS_YENI_SERVIS: Omit<YeniServis, 'id'> = {
  cihaz: '',
  icerik: BOS_SERVIS_ICERIGI,
  tahminiTry: null,
  usdTry: null,
  teslimAt: null,
  musteriNotu: null,
  garantiOf: null,
}

/** What the server is told of a new repair, and may read. */
interface ServisGovdesi {
  id: string
  deviceLabel: string
  priceEstimateTry?: TlTutar
  usdTry?: string
  promisedAt?: string
  publicNote?: string
  warrantyOf?: string
  keyVersion: number
  enc: string
}

export function servisGovdesi(yeni: YeniServis, keyVersion: number, enc: string): ServisGovdesi {
  const { id, cihaz, tahminiTry, usdTry, teslimAt, musteriNotu, garantiOf } = yeni
  return {
    id,
    deviceLabel: cihaz,
    ...(tahminiTry && usdTry && { priceEstimateTry: tahminiTry, usdTry }),
    ...(teslimAt && { promisedAt: teslimAt }),
    ...(musteriNotu && { publicNote: musteriNotu }),
    ...(garantiOf && { warrantyOf: garantiOf }),
    keyVersion,
    enc,
  }
}
