import { gunMu } from '../temel/gun'
import { INCIDENT_TYPES, type IncidentType, type KayipBelgesi } from './etiketler'
import { IMEI_ERROR_TEXT, validateImeiPair } from './imei'

// A new report to the shops' network, of a shop's own device or for a victim who came in.

/** As typed, nothing trimmed. */
export interface BildirimFormu {
  magdurAdina: boolean
  imei1: string
  imei2: string
  marka: string
  model: string
  renk: string
  olay: IncidentType
  /** Null when the typed text is no day. */
  tarih: string | null
  il: string
  ilce: string
  belge: KayipBelgesi
  belgeNo: string
  kanitVar: boolean
  magdurAd: string
  magdurTel: string
  /** The victim has had the phone closed on e-Devlet. */
  ihbar: boolean
}

/** What the server may read of the report. */
export interface KayipGovdesi {
  imei1: string
  imei2?: string
  brand?: string
  model?: string
  color?: string
  incidentType: IncidentType
  incidentDate: string
  city: string
  district?: string
  evidenceKind: KayipBelgesi
  evidenceRef?: string
  onBehalfOfVictim: boolean
  edevletReported: boolean
}

/** How the shop reaches the victim. To be sealed; only the shop can read it. */
export interface Magdur {
  ad: string
  telefon: string
}

/** The place that a contact is sealed for. The phone seals it before the report has an id. */
export const magdurAad = (shopId: string, imei1: string) => ({
  table: 'device_reports.victim_contact',
  rowId: imei1,
  shopId,
  schemaVersion: 1,
})

type KayipFormuHatalari = Partial<
  Record<
    // The server's own names, and those that only the phone knows.
    | 'imei1'
    | 'imei2'
    | 'incidentType'
    | 'incidentDate'
    | 'city'
    | 'evidenceRef'
    | 'kanit'
    | 'magdurAd'
    | 'magdurTel',
    string
  >
>

type KayipDenetimi =
  | { ok: false; hatalar: KayipFormuHatalari }
  | { ok: true; govde: KayipGovdesi; magdur: Magdur | null }

/** The incidents to choose from. Each kind of report has a theft of its own. */
export function olayTurleri(magdurAdina: boolean): IncidentType[] {
  const digerinin = magdurAdina ? 'shop_theft' : 'customer_theft'
  return INCIDENT_TYPES.filter((olay) => olay !== digerinin)
}

const EN_KISA = 2
const EN_KISA_TELEFON = 10

export function bildirimFormuDenetle(form: BildirimFormu, bugun: string): KayipDenetimi {
  const { imei1, imei2, duplicate } = validateImeiPair(form.imei1, form.imei2)
  const { magdurAdina, tarih } = form
  const belgeli = form.belge !== 'none'
  const kisa = (metin: string, enAz = EN_KISA) => metin.trim().length < enAz

  const hatalar: KayipFormuHatalari = {
    ...(!imei1.ok && { imei1: IMEI_ERROR_TEXT[imei1.error] }),
    ...(imei2?.ok === false && { imei2: IMEI_ERROR_TEXT[imei2.error] }),
    ...(duplicate && { imei2: 'IMEI 2, IMEI 1 ile aynı olamaz.' }),
    ...(!olayTurleri(magdurAdina).includes(form.olay) && { incidentType: 'Olay türünü seçin.' }),
    ...tarihHatasi(tarih, bugun),
    ...(kisa(form.il) && { city: 'İl gerekli.' }),
    ...(belgeli && kisa(form.belgeNo) && { evidenceRef: 'Tutanak numarası gerekli.' }),
    ...(belgeli &&
      !form.kanitVar && { kanit: 'Tutanağın fotoğrafını ekleyin ya da "Belge yok" seçin.' }),
    ...(magdurAdina && kisa(form.magdurAd) && { magdurAd: 'Mağdurun adı gerekli.' }),
    ...(magdurAdina &&
      kisa(form.magdurTel, EN_KISA_TELEFON) && { magdurTel: 'Mağdurun telefonu gerekli.' }),
  }
  if (!imei1.ok || !tarih || Object.keys(hatalar).length) return { ok: false, hatalar }

  const govde: KayipGovdesi = {
    imei1: imei1.imei,
    ...(imei2?.ok && { imei2: imei2.imei }),
    ...dolu('brand', form.marka),
    ...dolu('model', form.model),
    ...dolu('color', form.renk),
    incidentType: form.olay,
    incidentDate: tarih,
    city: form.il.trim(),
    ...dolu('district', form.ilce),
    evidenceKind: form.belge,
    ...(belgeli && dolu('evidenceRef', form.belgeNo)),
    onBehalfOfVictim: magdurAdina,
    edevletReported: magdurAdina && form.ihbar,
  }
  const magdur = { ad: form.magdurAd.trim(), telefon: form.magdurTel.trim() }
  return { ok: true, govde, magdur: magdurAdina ? magdur : null }
}

function tarihHatasi(tarih: string | null, bugun: string): KayipFormuHatalari {
  if (!tarih || !gunMu(tarih)) return { incidentDate: 'Olay tarihi gerekli.' }
  return tarih > bugun ? { incidentDate: 'Olay tarihi ileri bir tarih olamaz.' } : {}
}

/** Optional fields are left out of the body, not sent empty. */
function dolu<Ad extends keyof KayipGovdesi>(ad: Ad, yazilan: string): { [A in Ad]?: string } {
  const metin = yazilan.trim()
  return (metin ? { [ad]: metin } : {}) as { [A in Ad]?: string }
}
