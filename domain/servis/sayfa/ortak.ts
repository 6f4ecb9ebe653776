import {
  type Html,
  html,
  htmlSayfasi,
  satirlar,
  type Yazilan,
  yanYana,
} from '../../belge/sayfa/html'
import type { IsletmeGorunumu } from '../../isletme/cevaplar'
import { fmtTrPhone } from '../../temel/iletisim'

// The papers of a repair: half a sheet each, with the shop above and room to sign below.

const STIL = `
@page { size: A5; margin: 10mm }
* { box-sizing: border-box; margin: 0 }
body {
  font: 10pt/1.3 system-ui, "Helvetica Neue", Arial, sans-serif;
  color: #000; overflow-wrap: anywhere; font-variant-numeric: tabular-nums;
  -webkit-print-color-adjust: exact; print-color-adjust: exact;
}
header { font-size: 9pt; padding-bottom: 5px; border-bottom: 1px solid #000 }
header b { font-size: 11pt }
h1 { font-size: 13pt; margin-top: 8px }
.iki-uc { display: flex; justify-content: space-between; gap: 16px; font-size: 9.5pt }

.kod { display: flex; align-items: center; gap: 12px; border: 1px solid #000; padding: 8px;
  margin-top: 8px; font-size: 8.5pt }
.kod svg { flex: none; width: 84px; height: 84px }
.kod b { display: block; font-size: 20pt; line-height: 1.2; letter-spacing: 2px; white-space: nowrap }

.bilgi { width: 100%; border-collapse: collapse; table-layout: fixed; margin-top: 8px }
.bilgi th, .bilgi td { padding: 3px 6px 3px 0; border-bottom: 1px solid #ccc; text-align: left;
  vertical-align: top }
/* A long text goes on over the page, but a name isn't torn in two. */
.bilgi th { width: 36%; font-weight: normal; color: #444; orphans: 9 }
.bilgi td { white-space: pre-line }

.beyan { font-size: 9.5pt; margin-top: 10px; break-after: avoid }
.imzalar { display: flex; gap: 10px; margin-top: 10px; font-size: 8.5pt; break-inside: avoid }
.imzalar div { flex: 1; min-height: 56px; border: 1px solid #000; padding: 3px 6px }
.imzalar img { display: block; height: 52px; max-width: 100%; object-fit: contain }
.not { font-size: 8pt; margin-top: 8px; break-inside: avoid }
`

export function servisSayfasi(baslik: string, shop: IsletmeGorunumu, govde: Yazilan): string {
  const { name, address, district, city, phone } = shop
  const dukkan = satirlar([
    html`<b>${name}</b>`,
    yanYana([address, district, city], ', '),
    phone && `Tel: ${fmtTrPhone(phone)}`,
  ])
  return htmlSayfasi(baslik, STIL, html`<header>${dukkan}</header>${govde}`)
}

export function imzalar(kutular: readonly Yazilan[]): Html {
  return html`<div class="imzalar">${kutular.map((kutu) => html`<div>${kutu}</div>`)}</div>`
}
