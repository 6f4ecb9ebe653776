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

/** What the server may read, and what it calls that. All else is sealed. */
const SUNUCU_ADLARI = {
  id: 'id',
  cihaz: 'deviceLabel',
  tahminiTry: 'priceEstimateTry',
  usdTry: 'usdTry',
  teslimAt: 'promisedAt',
  musteriNotu: 'publicNote',
  garantiOf: 'warrantyOf',
} as const satisfies Record<Exclude<keyof YeniServis, 'icerik'>, string>

type AcikAd = keyof typeof SUNUCU_ADLARI

type ServisGovdesi = Partial<Record<(typeof SUNUCU_ADLARI)[AcikAd], string>> & {
  keyVersion: number
  enc: string
}

/** Leaves out what is empty. An estimate and its rate go together or not at all. */
export function servisGovdesi(yeni: YeniServis, keyVersion: number, enc: string): ServisGovdesi {
  const kurlu = yeni.tahminiTry && yeni.usdTry ? yeni : { ...yeni, tahminiTry: null, usdTry: null }
  const acik = (Object.keys(SUNUCU_ADLARI) as AcikAd[]).flatMap((ad) =>
    kurlu[ad] ? [[SUNUCU_ADLARI[ad], kurlu[ad]]] : [],
  )
  return { ...Object.fromEntries(acik), keyVersion, enc }
}
