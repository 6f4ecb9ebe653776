import type { TlTutar } from '../temel/bicim'
import { kirp } from '../temel/metin'
import { zipOku, zipStored } from './zip'

// Workbooks for spreadsheet programs (Office Open XML), as plain as they can be: no formulas and no
// shared texts.

/** A text, a count, or an amount of money. What is null leaves its cell empty. */
export type XlsxHucre = string | number | { tl: TlTutar } | null

export interface XlsxSayfasi {
  ad: string
  /** Of each column, in characters. */
  genislik?: readonly number[]
  /** The first row holds the column titles. */
  satirlar: readonly (readonly XlsxHucre[])[]
}

export const XLSX_MIME = 'application/vnd.openxmlformats-officedocument.spreadsheetml.sheet'

export function xlsxUret(sayfalar: readonly XlsxSayfasi[]): Uint8Array {
  if (sayfalar.length === 0) throw new Error('xlsx: sayfa yok')
  const kodlayici = new TextEncoder()
  return zipStored(dosyalar(sayfalar).map(([ad, xml]) => [ad, kodlayici.encode(xml)]))
}

const PAKET = 'http://schemas.openxmlformats.org/package/2006'
const BELGE = 'http://schemas.openxmlformats.org/officeDocument/2006/relationships'
const TABLO = 'http://schemas.openxmlformats.org/spreadsheetml/2006/main'
const TUR = 'application/vnd.openxmlformats-officedocument.spreadsheetml'

function dosyalar(sayfalar: readonly XlsxSayfasi[]): (readonly [ad: string, xml: string])[] {
  const adlar = ayriAdlar(sayfalar.map(({ ad }) => ad))
  const numaralar = sayfalar.map((_, sira) => sira + 1)
  const icerik = [
    '<Default Extension="rels" ContentType="application/vnd.openxmlformats-package.relationships+xml"/>',
    '<Default Extension="xml" ContentType="application/xml"/>',
    `<Override PartName="/xl/workbook.xml" ContentType="${TUR}.sheet.main+xml"/>`,
    `<Override PartName="/xl/styles.xml" ContentType="${TUR}.styles+xml"/>`,
    ...numaralar.map(
      (no) =>
        `<Override PartName="/xl/worksheets/sheet${no}.xml" ContentType="${TUR}.worksheet+xml"/>`,
    ),
  ]
  const kitap = adlar.map(
    (ad, sira) => `<sheet name="${kacir(ad)}" sheetId="${sira + 1}" r:id="rId${sira + 1}"/>`,
  )
  const baglar = [
    ...numaralar.map((no) => bag(no, 'worksheet', `worksheets/sheet${no}.xml`)),
    bag(sayfalar.length + 1, 'styles', 'styles.xml'),
  ]
  return [
    ['[Content_Types].xml', xml('Types', `${PAKET}/content-types`, icerik)],
    ['_rels/.rels', baglarXml([bag(1, 'officeDocument', 'xl/workbook.xml')])],
    [
      'xl/workbook.xml',
      xml('workbook', `${TABLO}" xmlns:r="${BELGE}`, ['<sheets>', ...kitap, '</sheets>']),
    ],
    ['xl/_rels/workbook.xml.rels', baglarXml(baglar)],
    ['xl/styles.xml', xml('styleSheet', TABLO, BICIMLER)],
    ...sayfalar.map(
      (sayfa, sira) =>
        [`xl/worksheets/sheet${sira + 1}.xml`, xml('worksheet', TABLO, sayfaXml(sayfa))] as const,
    ),
  ]
}

const xml = (kok: string, alan: string, parcalar: readonly string[]) =>
  `<?xml version="1.0" encoding="UTF-8" standalone="yes"?>\n<${kok} xmlns="${alan}">${parcalar.join('')}</${kok}>`

const bag = (no: number, tur: string, hedef: string) =>
  `<Relationship Id="rId${no}" Type="${BELGE}/${tur}" Target="${hedef}"/>`

const baglarXml = (baglar: readonly string[]) =>
  xml('Relationships', `${PAKET}/relationships`, baglar)

// --- How cells look

const BASLIK_BICIMI = 1
const TUTAR_BICIMI = 2

const grup = (ad: string, ogeler: readonly string[]) =>
  `<${ad} count="${ogeler.length}">${ogeler.join('')}</${ad}>`

const YAZI = '<sz val="11"/><name val="Calibri"/>'
const DUZ = 'fillId="0" borderId="0"'

const BICIMLER = [
  grup('numFmts', ['<numFmt numFmtId="164" formatCode="#,##0.00"/>']),
  grup('fonts', [`<font>${YAZI}</font>`, `<font><b/>${YAZI}</font>`]),
  grup('fills', [
    '<fill><patternFill patternType="none"/></fill>',
    '<fill><patternFill patternType="gray125"/></fill>',
  ]),
  grup('borders', ['<border><left/><right/><top/><bottom/><diagonal/></border>']),
  grup('cellStyleXfs', [`<xf numFmtId="0" fontId="0" ${DUZ}/>`]),
  grup('cellXfs', [
    `<xf numFmtId="0" fontId="0" ${DUZ} xfId="0"/>`,
    `<xf numFmtId="0" fontId="1" ${DUZ} xfId="0" applyFont="1"/>`,
    `<xf numFmtId="164" fontId="0" ${DUZ} xfId="0" applyNumberFormat="1"/>`,
  ]),
]

// --- A sheet

function sayfaXml({ genislik = [], satirlar }: XlsxSayfasi): string[] {
  const sutunlar = genislik.map(
    (en, sira) => `<col min="${sira + 1}" max="${sira + 1}" width="${en}" customWidth="1"/>`,
  )
  return [
    satirlar.length > 1 ? BASLIK_SABIT : '',
    sutunlar.length > 0 ? `<cols>${sutunlar.join('')}</cols>` : '',
    '<sheetData>',
    ...satirlar.map((satir, sira) => satirXml(satir, sira + 1)),
    '</sheetData>',
  ]
}

/** The column titles stay while the rows move. */
const BASLIK_SABIT =
  '<sheetViews><sheetView workbookViewId="0"><pane ySplit="1" topLeftCell="A2" activePane="bottomLeft" state="frozen"/></sheetView></sheetViews>'

function satirXml(satir: readonly XlsxHucre[], no: number): string {
  const hucreler = satir.map((hucre, sira) => hucreXml(hucre, `${xlsxSutun(sira)}${no}`, no === 1))
  return `<row r="${no}">${hucreler.join('')}</row>`
}

const TUTAR = /^-?\d+(\.\d+)?$/

function hucreXml(hucre: XlsxHucre, yer: string, baslik: boolean): string {
  if (hucre === null || hucre === '') return ''
  if (typeof hucre === 'number') {
    return Number.isFinite(hucre) ? `<c r="${yer}"><v>${hucre}</v></c>` : ''
  }
  if (typeof hucre === 'object') {
    return TUTAR.test(hucre.tl) ? `<c r="${yer}" s="${TUTAR_BICIMI}"><v>${hucre.tl}</v></c>` : ''
  }
  const bicim = baslik ? ` s="${BASLIK_BICIMI}"` : ''
  return `<c r="${yer}" t="inlineStr"${bicim}><is><t xml:space="preserve">${kacir(hucre)}</t></is></c>`
}

/** The letters of a column, counted from 0: "A", "Z", "AA". */
export function xlsxSutun(sira: number): string {
  const once = Math.floor(sira / 26)
  return `${once > 0 ? xlsxSutun(once - 1) : ''}${String.fromCharCode(65 + (sira % 26))}`
}

// biome-ignore lint/suspicious/noControlCharactersInRegex: XML can't hold these at all.
const YASAK = /[\u0000-\u0008\u000b\u000c\u000e-\u001f\ufffe\uffff]/g

const kacir = (metin: string) =>
  metin
    .replace(YASAK, '')
    .replaceAll('&', '&amp;')
    .replaceAll('<', '&lt;')
    .replaceAll('>', '&gt;')
    .replaceAll('"', '&quot;')

// --- Names of sheets

const EN_UZUN_AD = 31

/** A title without what the name of a sheet can't have. */
function sayfaAdi(baslik: string): string {
  return kirp(baslik.replace(/[[\]:*?/\\]/g, ' ').trim(), EN_UZUN_AD) || 'Sayfa'
}

/** "Özet", "Özet 2": programs refuse a workbook with two sheets of one name, in whatever case. */
function ayriAdlar(basliklar: readonly string[]): string[] {
  const alinanlar = new Set<string>()
  return basliklar.map((baslik) => {
    const ilk = sayfaAdi(baslik)
    let ad = ilk
    for (let no = 2; alinanlar.has(ad.toLowerCase()); no++) {
      ad = `${kirp(ilk, EN_UZUN_AD - 3)} ${no}`
    }
    alinanlar.add(ad.toLowerCase())
    return ad
  })
}

// --- Reading

const coz = (metin: string) =>
  metin
    .replaceAll('&quot;', '"')
    .replaceAll('&gt;', '>')
    .replaceAll('&lt;', '<')
    .replaceAll('&amp;', '&')

/** The sheets of a workbook that was written here, by name; every cell comes back as text. */
export function xlsxOku(baytlar: Uint8Array): Map<string, string[][]> {
  const metinler = zipOku(baytlar)
  const adlar = (metinler.get('xl/workbook.xml') ?? '').matchAll(/<sheet name="([^"]*)"/g)
  return new Map(
    Array.from(adlar, ([, ad = ''], sira) => [
      coz(ad),
      satirlariOku(metinler.get(`xl/worksheets/sheet${sira + 1}.xml`) ?? ''),
    ]),
  )
}

const satirlariOku = (xml: string) =>
  Array.from(xml.matchAll(/<row r="\d+">(.*?)<\/row>/g), ([, icerik = '']) => {
    const hucreler: string[] = []
    for (const [, harfler = '', hucre = ''] of icerik.matchAll(
      /<c r="([A-Z]+)\d+"[^>]*>(.*?)<\/c>/g,
    )) {
      while (hucreler.length < sutunNo(harfler) - 1) hucreler.push('')
      const [, metin, sayi] = /<t[^>]*>(.*?)<\/t>|<v>(.*?)<\/v>/.exec(hucre) ?? []
      hucreler.push(coz(metin ?? sayi ?? ''))
    }
    return hucreler
  })

const sutunNo = (harfler: string) =>
  Array.from(harfler).reduce((no, harf) => no * 26 + harf.charCodeAt(0) - 64, 0)
