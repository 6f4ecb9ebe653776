import { expect, it, vi } from 'vitest'
import type { StockDevice, StokKaydi, TradeDevice } from '@/domain'
import { okunaniSec, type StokTaramasi, stokDisiUyarisi } from './okunanCihaz'
import { stokSecenekleri } from './stokSecenekleri'

const kayit = (id: string, gun: number, cihaz: Partial<TradeDevice> | null): StokKaydi => ({
  s: { id, acquiredAt: `2026-03-0${gun}T09:00:00Z`, priceTry: null } as StockDevice,
  c: cihaz && {
    imei1: '356938035643809',
    imei2: null,
    brand: 'Apple',
    model: 'iPhone 13',
    storageGb: 128,
    color: null,
    notes: null,
    ...cihaz,
  },
})

const STOK = [
  kayit('kapali', 1, null),
  kayit('eski', 2, {}),
  kayit('yeni', 3, { brand: 'SAMSUNG', imei1: '353003110000012', imei2: '490154203237518' }),
]

it.each([
  ['', 'Tümü', 'yeni eski kapali'],
  ['', 'Samsung', 'yeni'],
  ['', 'Diğer', 'kapali'],
  ['sam 128', null, 'yeni'],
  ['3803 5643', null, 'eski'],
  ['2375', null, 'yeni'],
  ['2375', 'Apple', ''],
  // Too few digits for an IMEI, but there is a storage of that size.
  ['128', null, 'yeni eski'],
  ['380', null, ''],
])('finds %j of the brand %s: %j', (sorgu, marka, beklenen) => {
  const bulunanlar = stokSecenekleri(STOK, ['Apple', 'Samsung']).bul(sorgu, marka)
  expect(bulunanlar.map(({ s }) => s.id).join(' ')).toBe(beklenen)
})

const STOKTAKI = '356938035643809'
const YABANCI = '352099001761481'
const surekli = (sonuc: boolean, dolu?: string): StokTaramasi => ({
  surekli: true,
  bulunamadi: () => sonuc,
  dolu,
})

it.each<[string, string, StokTaramasi, string | null, boolean, string]>([
  ['one', STOKTAKI, { bulunamadi: () => {} }, 'eski', true, 'Seçildi: Apple iPhone 13 128 GB'],
  ['one', YABANCI, { bulunamadi: () => {} }, null, false, `IMEI ${YABANCI} stokta yok.`],
  [
    'many',
    STOKTAKI,
    surekli(true),
    'eski',
    true,
    `Eklendi: Apple iPhone 13 128 GB · IMEI ${STOKTAKI}`,
  ],
  [
    'many',
    '490154203237518',
    surekli(true),
    null,
    false,
    'Zaten listede: SAMSUNG iPhone 13 128 GB',
  ],
  [
    'many',
    YABANCI,
    surekli(true),
    null,
    true,
    `IMEI ${YABANCI} stokta yok; stokta olmayan cihaz olarak eklendi.`,
  ],
  ['many', YABANCI, surekli(false), null, false, `Zaten listede: IMEI ${YABANCI}`],
  ['too many', STOKTAKI, surekli(true, 'Yer yok.'), null, false, 'Yer yok.'],
  ['too many', YABANCI, surekli(true, 'Yer yok.'), null, false, 'Yer yok.'],
])('choosing %s, answers the scanned %s', (_, imei1, tarama, secilen, ok, mesaj) => {
  const dokun = vi.fn()
  const okunan = { imei1, imei2: null, candidates: [imei1] }
  const secim = { secili: (id: string) => id === 'yeni', dokun }
  expect(okunaniSec(okunan, STOK, secim, tarama)).toMatchObject({ ok, mesaj })
  expect(dokun.mock.calls.map(([s, , okundu]) => [s.id, okundu])).toEqual(
    secilen ? [[secilen, true]] : [],
  )
})

it.each([
  [STOK.slice(1), 'Bu cihaz stokta yok'],
  // It may be the one whose record was sealed with a key that is gone.
  [STOK, 'Bu cihaz stokta bulunamadı'],
])('says no more than this phone can know: %#', (stok, baslik) => {
  expect(stokDisiUyarisi({ imei1: YABANCI, imei2: null }, stok).baslik).toBe(baslik)
})
