import type { Registration } from '../../fiyat/cihazDurumu'
import type { ImeiLookup } from '../../imei/cevaplar'
import { kontrolSonucu } from '../../imei/kontrolSonucu'
import type { StockDevice } from '../cevaplar'
import type { TradeDevice } from '../icerik'
import { cihazUygula } from './cihazFormu'
import { bosTaslak, imeiUygula, type Taslak } from './taslak'

// Drafts for tests: a used phone that the shop buys, and one from stock that it sells.

export const BUGUN = '2026-03-17'
export const SIMDI = Date.parse('2026-03-17T12:00:00+03:00')
export const IMEI = '356938035643809'

export const SORGU: ImeiLookup = {
  lookupId: 'sorgu-1',
  tac: { brand: 'Apple', model: 'iPhone 13', source: 'tac', catalogId: null },
  resultHidden: false,
  matched: false,
}

export function kontrol(
  lookup: ImeiLookup = SORGU,
  result: Registration | null = 'import_registered',
  onaylanan = 0,
  not: string | null = null,
) {
  const edevlet = result && { result, checkedAt: '2026-03-17T08:59:00.000Z' }
  return kontrolSonucu({ imei1: IMEI, imei2: null, lookup }, null, {
    edevlet,
    not,
    onaylanan,
  })
}

export const KISI = {
  fullName: ' Ayşe   Kaya ',
  tcNo: '100 000 001 46',
  birthDate: '5.3.1990',
  address: 'Çınar Mah. 3. Sok. No 5\nNilüfer/Bursa',
  phone: '0532 123 45 67',
  guardian: { fullName: 'Can Kaya', tcNo: '12345678950', phone: '05321234568', relation: ' baba ' },
}

const sorgulu = imeiUygula(bosTaslak('purchase'), kontrol(), SIMDI)

export const ALIM: Taslak = {
  ...sorgulu,
  cihaz: cihazUygula(sorgulu.cihaz, { pil: '87', ekran: 9, govde: 8 }),
  kisi: KISI,
  aydinlatma: true,
  kontrol: { account_signed_out: true, frp_off: true },
  fiyat: '15.000',
  beyan: true,
  personel: true,
  imza: 'data:image/png;base64,AA==',
}

export const STOK_CIHAZI: TradeDevice = {
  imei1: IMEI,
  imei2: '490154203237518',
  brand: 'Apple',
  model: 'iPhone 13',
  storageGb: 128,
  color: 'Mavi',
  notes: null,
}

export const STOK: StockDevice = {
  id: 'stok-1',
  imeiBidx: 'a1',
  encPayload: 'AA==',
  acquiredAt: '2026-02-01T09:00:00.000Z',
  priceTry: '12000.00',
  catalogId: 'katalog-1',
  modelSource: 'catalog',
  deviceKind: 'used',
  batteryHealth: 91,
  screenScore: 7,
  bodyScore: 8,
  screenCracked: null,
  backGlassCracked: false,
  cosmeticGrade: 'B',
  warrantyType: 'shop',
  warrantyMonthsLeft: 3,
  hasBox: true,
  hasInvoice: null,
  replacedParts: ['battery'],
  faceidOk: true,
  cameraOk: null,
}

export const STOKTAN_SATIS: Taslak = {
  ...ALIM,
  tur: 'sale',
  stok: STOK,
  stokCihaz: STOK_CIHAZI,
}
