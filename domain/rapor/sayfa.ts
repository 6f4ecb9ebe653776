import { type Html, html, htmlSayfasi } from '../kagit/html'
import { type RaporTablosu, tabloBolumu } from './tablo'

interface RaporSayfasi {
  /** The name of the PDF, which printers show as the page's title. */
  dosyaAdi: string
  kenar: '12mm' | '14mm'
  punto: 9.5 | 10
  /** The title, and who made the report when. */
  baslik: string
  kunye: string
  /** What a reader looks for first. */
  ozet: Html
  tablolar: readonly RaporTablosu[]
  notlar?: readonly string[]
  son: string
}

const stil = ({ kenar, punto }: Pick<RaporSayfasi, 'kenar' | 'punto'>) => `
@page { size: A4; margin: ${kenar} }
* { box-sizing: border-box; margin: 0 }
body {
  font: ${punto}pt/1.35 system-ui, "Helvetica Neue", Arial, sans-serif;
  color: #000; overflow-wrap: anywhere; font-variant-numeric: tabular-nums;
  -webkit-print-color-adjust: exact; print-color-adjust: exact;
}
header { border-bottom: 1.5px solid #000; padding-bottom: 8px }
h1 { font-size: 15pt }
.kunye { font-size: 9pt; color: #555 }
.net { font-size: 20pt; font-weight: bold; margin-top: 6px }
.sayilar { display: flex; flex-wrap: wrap; gap: 4px 24px; margin-top: 6px }
/* Reaches under its table's first row, as an iPhone would leave it alone at the foot of a sheet. */
h2 { font-size: 11pt; margin: 14px 0 -45px; padding-bottom: 48px; break-inside: avoid }

table { width: 100%; border-collapse: collapse; table-layout: fixed; font-size: 8pt }
thead { display: table-header-group }
th, td { padding: 0; text-align: left; font-weight: normal }
th { color: #555 }
.satir { display: grid; grid-template-columns: var(--sutunlar); gap: 0 8px; padding: 3px 0;
  border-bottom: 0.5px solid #bbb; break-inside: avoid }
th .satir { border-bottom: 0.5px solid #000 }
.sag { text-align: right }
.toplam { border-top: 1px solid #000 }
/* Not the row itself: its columns would come out wider than those above. */
.toplam span { font-weight: bold }
.bos { color: #777; font-style: italic; padding: 3px 0 }

ul { font-size: 9pt; padding-left: 16px }
.son { font-size: 8pt; color: #555; margin-top: 14px }
`

export function raporSayfasi({ baslik, kunye, ozet, tablolar, notlar = [], ...ek }: RaporSayfasi) {
  return htmlSayfasi(
    ek.dosyaAdi,
    stil(ek),
    html`<header><h1>${baslik}</h1><p class="kunye">${kunye}</p>${ozet}</header>
${tablolar.map(tabloBolumu)}
${notlar.length > 0 && html`<h2>Notlar</h2><ul>${notlar.map((not) => html`<li>${not}</li>`)}</ul>`}
<p class="son">${ek.son}</p>`,
  )
}
