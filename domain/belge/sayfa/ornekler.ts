import type { FaturaBilgisi } from '../../fatura/fatura'
import type { IslemYonu } from '../../fiyat/cevaplar'
import type { TradeDoc } from '../cevaplar'
import type { Party, TradeDevice } from '../icerik'
import type { BelgeGirdisi } from './belge'
import type { ShopHeader } from './ortak'
import type { TopluGirdisi } from './toplu'

// Papers for tests: a phone that the shop bought, and a batch of such.

export const DUKKAN: ShopHeader = {
  name: 'Mert İletişim',
  legalName: null,
  taxNo: '6120847315',
  taxOffice: null,
  address: 'Moda Cad. 42',
  district: null,
  city: 'İstanbul',
  phone: '+905321234567',
  logoDataUri: null,
}

const KISI: Party = {
  fullName: 'Ayşe Kaya',
  tcNo: '10000000146',
  birthDate: '1990-03-05',
  address: 'Çınar Mah. 3. Sok. No 5',
  phone: '+905321112233',
  guardian: null,
}

const CIHAZ: TradeDevice = {
  imei1: '356938035643809',
  imei2: null,
  brand: 'Apple',
  model: 'iPhone 13',
  storageGb: 128,
  color: null,
  notes: null,
}

const DOC: TradeDoc = {
  id: 'belge-1',
  docNo: 'A-1',
  kind: 'purchase',
  status: 'issued',
  createdAt: '2026-03-31T22:30:00Z',
  createdBy: 'uye-1',
  retainUntil: '2036-04-01',
  usdTry: '43.1250',
  hasPdf: false,
  legalVersions: {},
  idPhotoConsent: false,
  idPhotoDeletedAt: null,
  replacedBy: null,
  priceTry: '15000.00',
  files: { signature: 'imza-1', idPhoto: null, photos: [] },
  batchId: null,
  swap: null,
  networkResult: 'clear',
  edevletResult: 'import_registered',
  edevletNote: null,
  edevletCheckedAt: '2026-03-31T22:20:00Z',
  registration: null,
  overrideWarning: false,
  checklist: { account_signed_out: true },
  invoiceCheck: 'none',
  deviceKind: null,
  batteryHealth: null,
  screenScore: null,
  bodyScore: null,
  screenCracked: null,
  backGlassCracked: null,
  cosmeticGrade: null,
  warrantyType: null,
  warrantyMonthsLeft: null,
  hasBox: null,
  hasInvoice: null,
  replacedParts: [],
  faceidOk: null,
  cameraOk: null,
}

export const IMZA = 'data:image/png;base64,iVBORw0KGgo='

export interface Degisen {
  doc?: Partial<TradeDoc>
  party?: Partial<Party>
  device?: Partial<TradeDevice>
  invoice?: FaturaBilgisi
}

export function belge({ doc, party, device, invoice }: Degisen = {}): BelgeGirdisi {
  const yazilan = { ...DOC, ...doc }
  return {
    doc: yazilan,
    payload: {
      v: 1,
      kind: yazilan.kind as IslemYonu,
      party: { ...KISI, ...party },
      device: { ...CIHAZ, ...device },
      staffName: 'Mert Demir',
      invoice,
    },
    signatureDataUri: IMZA,
  }
}

/** A batch of these documents' phones, with the person of the first. */
export function toplu(...belgeler: [BelgeGirdisi, ...BelgeGirdisi[]]): TopluGirdisi {
  const [{ doc, payload, signatureDataUri }] = belgeler
  const lines = belgeler.map((satir, sira) => ({
    ...satir.doc,
    docNo: `T-1/${sira + 1}`,
    line: sira + 1,
    deviceId: null,
    device: satir.payload.device,
  }))
  return {
    batch: { ...doc, docNo: 'T-1', totalTry: '99.00', deviceCount: lines.length, lines },
    payload: { ...payload, devices: lines.map(({ device }) => device) },
    lines,
    signatureDataUri,
  }
}
