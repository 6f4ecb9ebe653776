import type { ImeiLookup } from '../../imei/cevaplar'
import { checkSummary } from '../../imei/kontrolOzeti'
import type { MetinSurumleri } from '../cevaplar'
import {
  type Party,
  TRADE_DOC_SCHEMA,
  type TradeBatchPayload,
  type TradeDocPayload,
} from '../icerik'
import {
  belgeAlanlari,
  cihazBilgisi,
  gosterilenMetinler,
  type KesimBilgisi,
  type TradeDocFields,
} from '../taslak/kesim'
import { checkParty } from '../taslak/kisi'
import type { Taslak } from '../taslak/taslak'
import type { TopluSatir, TopluTaslak } from './taslak'

// What a finished batch becomes. Its first phones may have been looked up long before the last ones.

/** A lookup carries a document for half an hour; this leaves five minutes to issue it. */
const YENILEME_ESIGI_MS = 25 * 60_000

/** The places of the phones that have to be looked up again. */
export function eskiSorgular(satirlar: readonly TopluSatir[], simdi: number): number[] {
  return satirlar.flatMap(({ t: { imei } }, sira) =>
    imei && simdi - imei.zaman > YENILEME_ESIGI_MS ? [sira] : [],
  )
}

/** Puts a new lookup in place of the old one; null when it tells something that nobody has seen yet. */
export function sorguYenile(t: Taslak, lookup: ImeiLookup, simdi: number): Taslak | null {
  const { imei } = t
  if (!imei) return null
  const ozet = checkSummary({ tac: lookup.tac, lookup, edevlet: imei.edevlet })
  const degisti = ozet.networkResult !== imei.ozet.networkResult
  if (degisti || (ozet.needsConfirm && !imei.onay)) return null
  return { ...t, imei: { ...imei, lookup, ozet, zaman: simdi } }
}

interface TopluOrtakAlanlar
  extends Pick<TradeDocFields, 'kind' | 'minorWithGuardian' | 'idPhotoConsent' | 'legalVersions'> {
  party: Party
}

/** What all lines share. Fails with "kisi_gecersiz" when the person's step was skipped. */
export function topluOrtakAlanlar(
  { tur, ortak }: TopluTaslak,
  bugun: string,
  legal: MetinSurumleri,
): TopluOrtakAlanlar {
  const kisi = checkParty(ortak.kisi, bugun)
  if (!kisi.ok) throw new Error('kisi_gecersiz')
  const idPhotoConsent = ortak.kimlikRiza && ortak.kimlikFoto !== null
  return {
    kind: tur,
    minorWithGuardian: kisi.party.guardian !== null,
    idPhotoConsent,
    legalVersions: gosterilenMetinler(tur, idPhotoConsent, legal),
    party: kisi.party,
  }
}

/** What the server may read of one line. Fails with "taslak_eksik" when a step was skipped. */
export function satirAlanlari(
  { t }: TopluSatir,
  { ortak }: TopluTaslak,
  bugun: string,
  bilgi: KesimBilgisi,
) {
  const {
    kind,
    minorWithGuardian,
    idPhotoConsent,
    usdTry,
    legalVersions,
    invoiceCheck,
    ...alanlar
  } = belgeAlanlari({ ...t, kisi: ortak.kisi }, bugun, bilgi)
  return alanlar
}

/** What is sealed for the whole batch. */
export function topluIcerik(
  toplu: TopluTaslak,
  bugun: string,
  staffName: string | null,
): TradeBatchPayload {
  const { kind, party } = topluOrtakAlanlar(toplu, bugun, {})
  const devices = toplu.satirlar.map(({ t }) => cihazBilgisi(t))
  return { v: TRADE_DOC_SCHEMA, kind, party, devices, staffName }
}

/** What is sealed for one of its phones alone. */
export function satirIcerigi(
  { t }: TopluSatir,
  { devices, ...ortak }: TradeBatchPayload,
): TradeDocPayload {
  return { ...ortak, device: cihazBilgisi(t) }
}
