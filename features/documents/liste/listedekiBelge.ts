import {
  type BelgeKisisi,
  deviceLabel,
  type KatliKisi,
  kisiKatla,
  type Party,
  type TradeDocRow,
} from '@/domain'
import { type Anahtarlik, belgeAc, topluAc } from '@/features/keys'

/** A line of the list, with what its sealed content tells. */
export interface ListedekiBelge extends TradeDocRow {
  /** Null where the content doesn't open here. */
  kisi: string | null
  cihaz: string | null
  /** Sealed under a key that the shop has given up. */
  eski: boolean
  katli: KatliKisi
}

const KIMSE: BelgeKisisi = { ad: null, tc: null, telefon: null }

export function belgeSatiriAc(
  anahtarlik: Anahtarlik,
  isletmeId: string,
  satir: TradeDocRow,
): ListedekiBelge {
  const { id, deviceCount, encPayload, lookupId } = satir
  const adet = deviceCount === null ? null : `${deviceCount} cihaz`

  function satirYaz(party: Party | null, cihaz: string | null, eski = false): ListedekiBelge {
    const kisi = party ? { ad: party.fullName, tc: party.tcNo, telefon: party.phone } : KIMSE
    return { ...satir, kisi: kisi.ad, cihaz, eski, katli: kisiKatla(kisi) }
  }

  if (!encPayload) return satirYaz(null, adet)
  try {
    if (adet) {
      const { party, devices } = topluAc(anahtarlik, isletmeId, id, encPayload)
      const ilk = devices[0] && `${deviceLabel(devices[0])}${devices.length > 1 ? ' …' : ''}`
      return satirYaz(party, [adet, ilk].filter(Boolean).join(' · '))
    }
    if (!lookupId) return satirYaz(null, null)
    const { party, device } = belgeAc(anahtarlik, isletmeId, lookupId, encPayload)
    return satirYaz(party, deviceLabel(device))
  } catch {
    return satirYaz(null, adet, anahtarlik.eskiMi(encPayload))
  }
}

/** The same line once nobody may read whom it names. */
export const belgeSatiriKapat = (belge: ListedekiBelge): ListedekiBelge => ({
  ...belge,
  kisi: null,
  cihaz: null,
  katli: kisiKatla(KIMSE),
})
