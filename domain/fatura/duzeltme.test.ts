import { expect, it } from 'vitest'
import { type FaturaFormu, faturaDuzelt, faturaGirdisi } from './duzeltme'
import type { Fatura } from './fatura'

const fatura: Fatura = {
  satici: '1234567890',
  alici: null,
  senaryo: 'EARSIVFATURA',
  tip: 'SATIS',
  tarih: '2024-05-01',
  no: 'GIB2024000000001',
  ettn: null,
  paraBirimi: 'TRY',
  matrah: [],
  kdv: [],
  vergiDahil: '6171.00',
  odenecek: '6171.00',
  odenecekTahmin: true,
}
const girdi: FaturaFormu = {
  satici: '1234567890',
  no: 'GIB2024000000001',
  tarih: '01.05.2024',
  senaryo: 'EARSIVFATURA',
  odenecek: '6.171,00',
}

it('changes nothing when the form is saved as it was filled', () => {
  expect(faturaGirdisi(fatura)).toEqual(girdi)
  expect(faturaDuzelt(fatura, girdi)).toEqual({ ok: true, fatura })
  // As a Turkish keyboard writes capitals.
  expect(faturaDuzelt(fatura, { ...girdi, no: 'GİB2024000000001' })).toEqual({ ok: true, fatura })
})

it('remembers what was typed, even when it is typed back', () => {
  const ilk = faturaDuzelt(fatura, { ...girdi, odenecek: '₺ 5.000 TL', tarih: ' 2024-05-02 ' })
  const { odenecekTahmin: _, ...kalan } = fatura
  const duzeltilen: Fatura = {
    ...kalan,
    tarih: '2024-05-02',
    odenecek: '5000.00',
    elle: ['tarih', 'odenecek'],
  }
  expect(ilk).toEqual({ ok: true, fatura: duzeltilen })
  expect(faturaDuzelt(duzeltilen, { ...girdi, senaryo: '' })).toEqual({
    ok: true,
    fatura: { ...kalan, senaryo: null, elle: ['tarih', 'senaryo', 'odenecek'] },
  })
})

it.each([
  ['', null],
  ['6171', '6171.00'],
  ['6.171', '6171.00'],
  ['₺ 1.236.171,5 TL', '1236171.50'],
  ['1,236,171.50', '1236171.50'],
  ['6,171', undefined], // six lira or six thousand
  ['6.17,00', undefined], // a digit is missing
  ['61,71.00', undefined],
  ['6171.000', undefined],
  ['6.171,005', undefined],
])('takes the typed payable %j for %j', (odenecek, beklenen) => {
  const sonuc = faturaDuzelt(fatura, { ...girdi, odenecek })
  expect(sonuc.ok ? sonuc.fatura.odenecek : undefined).toBe(beklenen)
})

it('names every fault at once', () => {
  const bozuk = { ...girdi, satici: '123', no: 'gib-1', tarih: '31.02.2024', odenecek: '-5' }
  expect(faturaDuzelt(fatura, bozuk)).toEqual({
    ok: false,
    hatalar: {
      satici: '10 haneli VKN ya da 11 haneli T.C. kimlik no yazın.',
      no: 'Fatura numarasını harf ve rakamla yazın (en çok 18).',
      tarih: 'Tarihi GG.AA.YYYY biçiminde yazın.',
      odenecek: 'Tutarı kuruşuyla yazın: 6.171,00',
    },
  })
})
