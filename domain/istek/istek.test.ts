import { expect, it } from 'vitest'
import { type IstekFormu, istekFormu } from './form'
import { istekDurumu, istekEtiketi, istekHaberMetni } from './istek'

const FORM: IstekFormu = {
  ad: 'Mert Can',
  telefon: '5321112233',
  model: ' iPhone   13 ',
  hafiza: '',
  butce: '',
  sonGun: '2026-04-04',
  not: 'Siyah olsun',
}
const bak = (fark: Partial<IstekFormu>) => istekFormu({ ...FORM, ...fark }, '2026-03-05')

it('parts what the server reads from what is sealed', () => {
  expect(bak({ hafiza: '128', butce: '20.000' })).toEqual({
    hatalar: {},
    govde: {
      model: 'iPhone 13',
      storageGb: 128,
      budgetTry: '20000.00',
      expiresOn: '2026-04-04',
    },
    icerik: { ad: 'Mert Can', telefon: '+905321112233', not: 'Siyah olsun' },
  })
  expect(bak({}).govde).toMatchObject({ storageGb: null, budgetTry: null })
})

const HAFIZA = 'Hafızayı seçin ya da "Fark etmez" bırakın.'
const BUTCE = 'Bütçeyi yazın (1 – 10.000.000 ₺) ya da boş bırakın.'
const TELEFON = 'Haber verebilmek için cep telefonu yazın.'
const SURE = 'Süre 1 ile 90 gün arasında olmalı.'

it.each<[Partial<IstekFormu>, Partial<IstekFormu>]>([
  [{ telefon: '' }, { telefon: TELEFON }],
  [{ telefon: '0312 111 22 33' }, { telefon: TELEFON }],
  [{ model: 'X' }, { model: 'Aranan modeli yazın (örn. iPhone 13).' }],
  [{ hafiza: '2048' }, {}],
  [{ hafiza: '2049' }, { hafiza: HAFIZA }],
  [{ hafiza: '0' }, { hafiza: HAFIZA }],
  [{ hafiza: '12a' }, { hafiza: HAFIZA }],
  [{ butce: '1' }, {}],
  [{ butce: '0,99' }, { butce: BUTCE }],
  [{ butce: '10.000.001' }, { butce: BUTCE }],
  [{ sonGun: '2026-03-05' }, { sonGun: SURE }],
  [{ sonGun: '2026-03-06' }, {}],
  [{ sonGun: '2026-06-03' }, {}],
  [{ sonGun: '2026-06-04' }, { sonGun: SURE }],
])('with %j it finds %j', (fark, hatalar) => {
  const sonuc = bak(fark)
  expect(sonuc.hatalar).toEqual(hatalar)
  expect(sonuc.govde === null).toBe(Object.keys(hatalar).length > 0)
})

it('says what is looked for, and for how long', () => {
  const istek = { model: 'Galaxy S24', storageGb: 1024, budgetTry: '30000.00' }
  expect(istekEtiketi(istek)).toBe('Galaxy S24 · 1 TB · en çok 30.000,00 ₺')
  expect(istekEtiketi({ ...istek, storageGb: null, budgetTry: null })).toBe('Galaxy S24')
  const durum = (expiresOn: string) =>
    istekDurumu({ status: 'open', expiresOn }, '2026-03-05').label
  expect([durum('2026-03-05'), durum('2026-03-04')]).toEqual(['Aranıyor', 'Süresi doldu'])
})

it.each([
  ['  Ayşe Nur Kaya ', 'Merhaba Ayşe, aradığınız'],
  ['', 'Merhaba, aradığınız'],
])('greets %j by the first name', (ad, baslangic) =>
  expect(istekHaberMetni({ ad, cihaz: 'iPhone 13', dukkan: 'Kaya İletişim' })).toMatch(
    new RegExp(`^${baslangic} iPhone 13 elimize geçti. Görmek isterseniz Kaya İletişim olarak`),
  ),
)
