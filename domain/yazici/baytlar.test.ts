import { describe, expect, it } from 'vitest'
import { YAZICI_AYAR_VARSAYILAN, type YaziciAyari, yaziciAyarCoz, yaziciKaydiCoz } from './ayar'
import { fisBaytlari, fisOnizleme } from './baytlar'
import type { FisSatiri } from './satir'

const bayt = (onaltilik: string) => Buffer.from(onaltilik.replace(/\s/g, ''), 'hex')
const yazi = (metin: string) => Buffer.from(metin).toString('hex')
const bas = (satir: FisSatiri, ayar: Partial<YaziciAyari> = {}) =>
  Buffer.from(fisBaytlari([satir], { ...YAZICI_AYAR_VARSAYILAN, ...ayar }))

const BAS = '1b40 1b740d'
const SON = '1b6404 1d564200'

describe('the bytes for the printer', () => {
  it.each<[string, FisSatiri, string]>([
    ['plain text', { t: 'metin', metin: 'Ab' }, '1b6100 41620a 1b6100'],
    ['no text', { t: 'metin', metin: '', hiza: 'sag' }, '1b6102 0a 1b6100'],
    [
      'a heading',
      { t: 'metin', metin: 'Ab', hiza: 'orta', kalin: true, buyuk: true },
      '1b6101 1b4501 1d2111 41620a 1d2100 1b4500 1b6100',
    ],
    [
      'a sum',
      { t: 'iki', sol: 'TOPLAM', sag: '12.345,00 ₺', kalin: true },
      `1b4501 ${yazi('TOPLAM              12.345,00 TL')} 0a 1b4500`,
    ],
    ['a rule', { t: 'cizgi' }, `${'2d'.repeat(32)} 0a`],
    ['blank lines', { t: 'bos', n: 2 }, '0a 0a'],
    ['a cut', { t: 'kes' }, SON],
    [
      'a QR code, in plain letters whatever the printer knows',
      { t: 'qr', veri: 'aş' },
      `1b6101 1d286b0400 31413200 1d286b0300 314306 1d286b0300 314531
       1d286b0500 315030 6173 1d286b0300 315130 0a 61730a 1b6100`,
    ],
  ])('%s', (_, satir, baytlar) => {
    expect(bas(satir)).toEqual(bayt(`${BAS} ${baytlar} ${SON}`))
  })

  it('writes letters as the printer knows them, or a question mark', () => {
    const harfler: FisSatiri = { t: 'metin', metin: 'ÇĞİÖŞÜçğıöşüÂÎÛâîûéåg\u0306📱' }
    expect(bas(harfler)).toEqual(
      bayt(`${BAS} 1b6100 80a698999e9a 87a78d949f81 b6d7ea 838c96 823f a7 3f 0a 1b6100 ${SON}`),
    )
    expect(bas(harfler, { kodSayfasi: 'harfsiz' })).toEqual(
      bayt(`1b40 1b6100 ${yazi('CGIOSUcgiosuAIUaiu??g?')} 0a 1b6100 ${SON}`),
    )
  })

  it('marks where to tear when the printer does not cut', () => {
    const yirtma = yazi(`${'- '.repeat(15)}-`)
    expect(bas({ t: 'kes' }, { kes: false })).toEqual(bayt(`${BAS} 1b6404 ${yirtma} 0a 1b6404`))
  })
})

describe('the lines', () => {
  const onizle = (satir: FisSatiri, genislik: 58 | 80 = 58) =>
    fisOnizleme([satir], { ...YAZICI_AYAR_VARSAYILAN, genislik })

  it.each<[FisSatiri, string[]]>([
    [
      { t: 'metin', metin: `  ilk ${'x'.repeat(70)}  son\n\nyeni ` },
      ['ilk', 'x'.repeat(32), 'x'.repeat(32), 'xxxxxx son', '', 'yeni'],
    ],
    [
      { t: 'metin', metin: 'On yedi karakter.', hiza: 'orta', buyuk: true },
      ['    On yedi', '   karakter.'],
    ],
    [
      { t: 'iki', sol: 'Söz verilen teslim günü ve saatleri', sag: '07.03.2026 18:00' },
      ['Söz verilen teslim günü ve', 'saatleri        07.03.2026 18:00'],
    ],
    [
      { t: 'iki', sol: 'Cihaz', sag: 'Samsung Galaxy S23 Ultra 512 GB' },
      ['Cihaz', ' Samsung Galaxy S23 Ultra 512 GB'],
    ],
    [{ t: 'qr', veri: 'abcd' }, [`${' '.repeat(14)}[QR]`, `${' '.repeat(14)}abcd`]],
    [{ t: 'kes' }, ['', '', `${'- '.repeat(15)}-`, '']],
  ])('of %j', (satir, satirlar) => {
    expect(onizle(satir)).toEqual(satirlar)
  })

  it('are longer on wider paper', () => {
    expect(onizle({ t: 'cizgi' }, 80)).toEqual(['-'.repeat(48)])
  })
})

it.each([
  [null, {}],
  ['bozuk', {}],
  [{ genislik: '80', kodSayfasi: 'utf8', kodSayfasiNo: 256, kes: 1 }, {}],
  [{ kodSayfasiNo: 1.5 }, {}],
  [{ genislik: 80, kodSayfasi: 'harfsiz', kodSayfasiNo: 0, kes: false }, 'hepsi'],
])('reads the stored settings %j', (saklanan, beklenen) => {
  const ayar = beklenen === 'hepsi' ? saklanan : YAZICI_AYAR_VARSAYILAN
  expect(yaziciAyarCoz(saklanan)).toEqual(ayar)
})

const YAZICI = { id: '00:11', ad: 'RPP', tur: 'klasik' }
const DAR = { ...YAZICI_AYAR_VARSAYILAN, kes: false }

it.each([
  [null, null, YAZICI_AYAR_VARSAYILAN],
  ['{bozuk', null, YAZICI_AYAR_VARSAYILAN],
  ['null', null, YAZICI_AYAR_VARSAYILAN],
  [JSON.stringify({ yazici: YAZICI, ayar: DAR }), YAZICI, DAR],
  // What is known of the paper still holds for the next printer.
  [JSON.stringify({ yazici: { ...YAZICI, tur: 'usb' }, ayar: DAR }), null, DAR],
])('reads the stored printer %j', (saklanan, yazici, ayar) => {
  expect(yaziciKaydiCoz(saklanan)).toEqual({ yazici, ayar })
})
