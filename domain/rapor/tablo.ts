import { type Html, html } from '../kagit/html'
import { fmtTry, type TlTutar } from '../temel/bicim'
import { type XlsxHucre, type XlsxSayfasi, xlsxUret } from './xlsx'

// A report is a list of tables, written alike as a workbook and as a page.

export interface RaporTablosu {
  baslik: string
  sutunlar: readonly string[]
  /** The columns that hold money, counted from 0. */
  tutar: readonly number[]
  satirlar: readonly (readonly (string | number | null)[])[]
  /** The last row adds up the others. */
  toplam?: boolean
  /** On paper all but the first column stand on the right, and not the figures alone. */
  sagda?: boolean
}

/** "+1.000,00 ₺": what has grown says so. */
export function farkMetni(fark: TlTutar | null): string {
  return `${Number(fark) > 0 ? '+' : ''}${fmtTry(fark)}`
}

/** A sheet for each table. What belongs to the whole report stands below the first one. */
export function raporXlsx(
  tablolar: readonly RaporTablosu[],
  altSatirlar: readonly (readonly XlsxHucre[])[],
): Uint8Array {
  const [ilk, ...digerleri] = tablolar.map(tabloSayfasi)
  if (!ilk) throw new Error('A report without tables')
  return xlsxUret([{ ...ilk, satirlar: [...ilk.satirlar, ...altSatirlar] }, ...digerleri])
}

/** In characters. The names below the first table want some room as well. */
const EN_DAR = 22
const EN_GENIS = 60

function tabloSayfasi({ baslik, sutunlar, tutar, satirlar }: RaporTablosu): XlsxSayfasi {
  const eni = (sutun: string, sira: number) => {
    const hucreler = satirlar.map((satir) => {
      const deger = satir[sira] ?? ''
      return tutar.includes(sira) ? fmtTry(String(deger)) : String(deger)
    })
    const uzunu = Math.max(...[sutun, ...hucreler].map(({ length }) => length)) + 2
    return Math.min(sira === 0 ? Math.max(uzunu, EN_DAR) : uzunu, EN_GENIS)
  }
  return {
    ad: baslik,
    genislik: sutunlar.map(eni),
    satirlar: [
      sutunlar,
      ...satirlar.map((satir) =>
        satir.map((deger, sira) =>
          typeof deger === 'string' && tutar.includes(sira) ? { tl: deger } : deger,
        ),
      ),
    ],
  }
}

// --- On paper

/**
 * Each row is a block, as a table's own rows would be split between two sheets by an iPhone. The table is
 * there for its titles, which are repeated.
 */
export function tabloBolumu(tablo: RaporTablosu): Html {
  const { baslik, sutunlar, tutar, satirlar, toplam } = tablo
  const metinler = satirlar.map((satir) =>
    satir.map((deger, sira) => {
      if (!tutar.includes(sira)) return String(deger ?? '-')
      const tl = deger === null ? null : String(deger)
      return sutunlar[sira] === 'Fark' ? farkMetni(tl) : fmtTry(tl)
    }),
  )
  const sagda = sutunlar.map(
    (_, sira) =>
      tutar.includes(sira) ||
      (tablo.sagda && sira > 0) ||
      satirlar.some((satir) => typeof satir[sira] === 'number'),
  )
  const satirYaz = (hucreler: readonly string[], tur: string) =>
    html`<div class="satir${tur}">${hucreler.map((hucre, sira) =>
      sagda[sira] ? html`<span class="sag">${hucre}</span>` : html`<span>${hucre}</span>`,
    )}</div>`
  return html`<h2>${baslik}</h2>
<table style="--sutunlar: ${sutunEnleri(sutunlar, metinler, toplam)}">
<thead><tr><th>${satirYaz(sutunlar, '')}</th></tr></thead>
<tbody><tr><td>${
    metinler.length > 0
      ? metinler.map((satir, sira) =>
          satirYaz(satir, toplam && sira === metinler.length - 1 ? ' toplam' : ''),
        )
      : html`<p class="bos">Kayıt yok</p>`
  }</td></tr></tbody>
</table>`
}

/** Figures and dates stay on one line, bold ones too. Words take what is left and may go on below. */
function sutunEnleri(
  sutunlar: readonly string[],
  satirlar: readonly (readonly string[])[],
  kalin = false,
): string {
  return sutunlar
    .map((baslik, sira) => {
      const hucreler = satirlar.map((satir) => satir[sira] ?? '')
      const en = enUzunu([baslik, ...hucreler])
      const sozlu = !hucreler.length || hucreler.some((hucre) => /[a-zçğıöşü]/i.test(hucre))
      if (!sozlu) return `${kalin ? en + 1 : en}ch`
      const kelimeler = [baslik, ...hucreler].flatMap((hucre) => hucre.split(' '))
      return `minmax(${Math.min(enUzunu(kelimeler), 13)}ch, ${Math.min(en, 26)}fr)`
    })
    .join(' ')
}

/** How much room the longest text takes, in digits: capitals are wider, and dots and blanks narrower. */
function enUzunu(metinler: readonly string[]): number {
  const uzun = metinler.reduce((uzun, metin) => (metin.length > uzun.length ? metin : uzun), '')
  const dar = uzun.replace(/[^ .,:()-]/g, '').length
  const genis = uzun.replace(/[^A-ZÇĞİÖŞÜ+₺]/g, '').length
  return Math.ceil(uzun.length - dar * 0.5 + genis * 0.15)
}
