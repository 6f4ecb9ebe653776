import { expect, it } from 'vitest'
import { type BildirimFormu, bildirimFormuDenetle } from './kayipFormu'

const BUGUN = '2026-03-17'
const IMEI = '356938035643809'

const kendi: BildirimFormu = {
  magdurAdina: false,
  imei1: '35-693803-564380-9',
  imei2: ' ',
  marka: ' Apple ',
  model: '',
  renk: ' ',
  olay: 'shop_theft',
  tarih: BUGUN,
  il: ' Bursa ',
  ilce: '',
  belge: 'none',
  belgeNo: '2026/14',
  kanitVar: false,
  magdurAd: 'Ayşe',
  magdurTel: '1',
  ihbar: true,
}
const magdurun: BildirimFormu = {
  ...kendi,
  magdurAdina: true,
  olay: 'customer_theft',
  imei2: '490154203237518',
  belge: 'karakol_tutanagi',
  kanitVar: true,
  magdurAd: ' Ayşe Kaya ',
  magdurTel: ' 0532 123 45 67 ',
}

it('sends nothing of a victim with a report of the shop’s own device', () => {
  expect(bildirimFormuDenetle(kendi, BUGUN)).toEqual({
    ok: true,
    govde: {
      imei1: IMEI,
      brand: 'Apple',
      incidentType: 'shop_theft',
      incidentDate: BUGUN,
      city: 'Bursa',
      evidenceKind: 'none',
      onBehalfOfVictim: false,
      edevletReported: false,
    },
    magdur: null,
  })
})

it('parts the victim’s contact from what the server reads', () => {
  expect(bildirimFormuDenetle(magdurun, BUGUN)).toEqual({
    ok: true,
    govde: {
      imei1: IMEI,
      imei2: '490154203237518',
      brand: 'Apple',
      incidentType: 'customer_theft',
      incidentDate: BUGUN,
      city: 'Bursa',
      evidenceKind: 'karakol_tutanagi',
      evidenceRef: '2026/14',
      onBehalfOfVictim: true,
      edevletReported: true,
    },
    magdur: { ad: 'Ayşe Kaya', telefon: '0532 123 45 67' },
  })
})

it.each([
  [{ imei1: ' ' }, { imei1: 'IMEI numarasını yazın.' }],
  [{ imei2: '12' }, { imei2: 'IMEI 15 haneli olmalı (*#06# ile görünür).' }],
  [{ imei2: `${IMEI} ` }, { imei2: 'IMEI 2, IMEI 1 ile aynı olamaz.' }],
  [{ olay: 'shop_theft' }, { incidentType: 'Olay türünü seçin.' }],
  [{ magdurAdina: false }, { incidentType: 'Olay türünü seçin.' }],
  [{ tarih: null }, { incidentDate: 'Olay tarihi gerekli.' }],
  [{ tarih: '2026-02-30' }, { incidentDate: 'Olay tarihi gerekli.' }],
  [{ tarih: '2026-03-18' }, { incidentDate: 'Olay tarihi ileri bir tarih olamaz.' }],
  [{ il: ' B ' }, { city: 'İl gerekli.' }],
  [{ belgeNo: ' 1 ' }, { evidenceRef: 'Tutanak numarası gerekli.' }],
  [{ kanitVar: false }, { kanit: 'Tutanağın fotoğrafını ekleyin ya da "Belge yok" seçin.' }],
  [{ magdurAd: '' }, { magdurAd: 'Mağdurun adı gerekli.' }],
  [{ magdurTel: '532 123 4' }, { magdurTel: 'Mağdurun telefonu gerekli.' }],
] satisfies [Partial<BildirimFormu>, object][])('%j is refused', (fark, hatalar) => {
  expect(bildirimFormuDenetle({ ...magdurun, ...fark }, BUGUN)).toEqual({ ok: false, hatalar })
})
