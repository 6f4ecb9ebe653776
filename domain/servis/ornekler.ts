import type { ServisIcerigi, ServisKalemi, ServisKaydi } from './kayit'

// A repair for tests: a phone that came in this morning.

const KAYIT: ServisKaydi = {
  id: 'kayit-1',
  no: 1042,
  code: 'ABCDEFG2',
  deviceLabel: 'iPhone 13',
  status: 'alindi',
  createdAt: '2026-03-05T07:30:00Z',
  updatedAt: '2026-03-05T07:30:00Z',
  promisedAt: null,
  priceEstimateTry: null,
  priceFinalTry: null,
  outsideSentAt: null,
  outsideDueAt: null,
  deliveredAt: null,
  warrantyDays: null,
  warrantyOf: null,
  warrantyReturns: [],
  approval: null,
  cash: null,
  delivery: null,
  items: [],
  photos: [],
  events: [],
  links: [],
  technicianUserId: null,
  enc: '',
}

export const servisKaydi = (degisen: Partial<ServisKaydi> = {}): ServisKaydi => ({
  ...KAYIT,
  ...degisen,
})

export const servisIcerigi = (degisen: Partial<ServisIcerigi> = {}): ServisIcerigi => ({
  v: 1,
  musteri: { ad: 'Ayşe Kaya', telefon: '+905321112233' },
  imei: null,
  ariza: 'Ekran kırık',
  sifre: null,
  aksesuar: null,
  not: null,
  ...degisen,
})

export const kalem = (degisen: Partial<ServisKalemi> = {}): ServisKalemi => ({
  id: 'kalem-1',
  kind: 'parca',
  label: 'Ekran',
  qty: 1,
  unitPriceTry: '900.00',
  unitCostTry: null,
  productId: null,
  voidedAt: null,
  ...degisen,
})
