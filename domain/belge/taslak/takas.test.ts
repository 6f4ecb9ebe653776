import { expect, it } from 'vitest'
import { ALIM, BUGUN, SIMDI, STOKTAN_SATIS } from './ornekler'
import { type TakasAdimi, takasAdimlari, takasEksik, taslakFarki } from './takas'
import type { Taslak } from './taslak'

const SATIS: Taslak = { ...STOKTAN_SATIS, fiyat: '25.000,50', imza: null, personel: false }

it('asks for the customer once, then for each phone', () => {
  const idler = (satis: Taslak) => takasAdimlari(ALIM, satis).map(({ id }) => id)
  const stoktan = [
    'ortak-kisi',
    'ortak-aydinlatma',
    'alim-imei',
    'alim-cihaz',
    'alim-kontrol',
    'alim-fatura',
    'alim-fiyat',
    'alim-foto',
    'satis-secim',
    'satis-imei',
    'satis-fatura',
    'satis-fiyat',
    'ortak-imza',
  ]
  expect(idler(SATIS)).toEqual(stoktan)
  expect(idler({ ...SATIS, stok: null })).toEqual(stoktan.toSpliced(10, 0, 'satis-cihaz'))
})

type Durum = [TakasAdimi['id'], string | null, { alim?: Partial<Taslak>; satis?: Partial<Taslak> }]

it.each<Durum>([
  ['satis-imei', 'IMEI sorgusunu yapın.', { satis: { imei: null } }],
  ['satis-imei', null, { alim: { imei: null } }],
  [
    'satis-imei',
    'Bu, müşterinin verdiği cihaz. Müşterinin aldığı cihazı seçin.',
    { satis: { stok: null, stokCihaz: null, imei: ALIM.imei } },
  ],
  ['alim-fiyat', 'Tutarı yazın (ör. 15.000 ya da 15.000,50).', { alim: { fiyat: '' } }],
  ['ortak-kisi', null, { satis: { kisi: { ...ALIM.kisi, fullName: '' } } }],
  ['ortak-imza', null, {}],
  [
    'ortak-imza',
    'Satıcı beyanını işaretleyin (verilen cihaz).',
    { alim: { beyan: false }, satis: { beyan: false } },
  ],
  [
    'ortak-imza',
    'Alıcı beyanını işaretleyin (alınan cihaz).',
    { satis: { beyan: false }, alim: { imza: null } },
  ],
  ['ortak-imza', 'Müşteri imzalasın.', { alim: { imza: null, personel: false } }],
  ['ortak-imza', 'Personel onayını işaretleyin.', { alim: { personel: false } }],
])('%s: %j', (id, metin, { alim, satis }) => {
  const adim = takasAdimlari(ALIM, SATIS).find((aday) => aday.id === id)
  if (!adim) throw new Error(id)
  const eksik = takasEksik(adim, { ...ALIM, ...alim }, { ...SATIS, ...satis }, BUGUN, SIMDI)
  expect(eksik).toBe(metin)
})

it('knows the difference once both prices can be read', () => {
  expect(taslakFarki(ALIM, SATIS)).toMatchObject({ yon: 'musteri_oder', tutarTry: '10000.50' })
  expect(taslakFarki(ALIM, { ...SATIS, fiyat: '25.' })).toBeNull()
})
