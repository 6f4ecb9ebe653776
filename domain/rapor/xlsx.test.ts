import { describe, expect, it } from 'vitest'
import { type XlsxHucre, xlsxOku, xlsxSutun, xlsxUret } from './xlsx'
import { crc32, zipOku } from './zip'

const sayfaXml = (...satirlar: XlsxHucre[][]) =>
  zipOku(xlsxUret([{ ad: 'Satış', satirlar }])).get('xl/worksheets/sheet1.xml') ?? ''

it.each<[XlsxHucre, string]>([
  [12, '<v>12</v>'],
  [{ tl: '-1234.50' }, ' s="2"><v>-1234.50</v>'],
  ['<b>\f&"', '<t xml:space="preserve">&lt;b&gt;&amp;&quot;</t>'],
  ['=1+1', 't="inlineStr"'], // a text, never a formula
  [{ tl: '1.234,50' }, '<row r="2"></row>'],
  [Number.NaN, '<row r="2"></row>'],
  [null, '<row r="2"></row>'],
])('writes the cell %j as %s', (hucre, beklenen) => {
  expect(sayfaXml([], [hucre])).toContain(beklenen)
})

it('keeps the column titles in bold and in view, over rows only', () => {
  expect(sayfaXml(['Ad'])).toMatch(/<c r="A1" t="inlineStr" s="1">/)
  expect(sayfaXml(['Ad'])).not.toContain('<pane')
  expect(sayfaXml(['Ad'], ['Kılıf'])).toContain('state="frozen"')
})

describe('a workbook that was written here', () => {
  const baytlar = xlsxUret([
    { ad: 'Satış/iade', genislik: [30, 12], satirlar: [['Ürün'], ['Kılıf', null, 3]] },
    { ad: 'satış:Iade', satirlar: [[...'ABCDEFGHIJKLMNOPQRSTUVWXYZ', 'Çöp', { tl: '0.10' }]] },
    { ad: '[]', satirlar: [] },
  ])

  it('is read again, each cell in its column', () => {
    expect(Object.fromEntries(xlsxOku(baytlar))).toEqual({
      'Satış iade': [['Ürün'], ['Kılıf', '', '3']],
      'satış Iade 2': [[...'ABCDEFGHIJKLMNOPQRSTUVWXYZ', 'Çöp', '0.10']],
      Sayfa: [],
    })
  })

  it('has a directory that leads to each of its files', () => {
    const gorunum = new DataView(baytlar.buffer)
    const son = baytlar.length - 22
    let yer = gorunum.getUint32(son + 16, true)
    const adlar: string[] = []
    for (let kalan = gorunum.getUint16(son + 10, true); kalan > 0; kalan--) {
      const adBoyu = gorunum.getUint16(yer + 28, true)
      const [basi, ad] = [gorunum.getUint32(yer + 42, true), yer + 46]
      const okunan = new TextDecoder().decode(baytlar.subarray(ad, ad + adBoyu))
      expect(new TextDecoder().decode(baytlar.subarray(basi + 30, basi + 30 + adBoyu))).toBe(okunan)
      adlar.push(okunan)
      yer = ad + adBoyu
    }
    expect(yer).toBe(son)
    expect(adlar).toEqual([...zipOku(baytlar).keys()])
    expect(adlar).toHaveLength(8)
  })

  it('is refused when a byte of it has changed', () => {
    const bozuk = baytlar.slice()
    bozuk[100] = (bozuk[100] ?? 0) ^ 1
    expect(() => xlsxOku(bozuk)).toThrow('zip: CRC uymuyor ([Content_Types].xml)')
    expect(zipOku(bozuk.subarray(0, 20)).size).toBe(0)
  })
})

it('counts columns and checks bytes as other programs do', () => {
  expect([0, 25, 26, 701, 702].map(xlsxSutun)).toEqual(['A', 'Z', 'AA', 'ZZ', 'AAA'])
  expect(crc32(new TextEncoder().encode('123456789'))).toBe(0xcbf43926)
  expect(() => xlsxUret([])).toThrow('xlsx: sayfa yok')
})
