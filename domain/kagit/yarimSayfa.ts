import type { IsletmeGorunumu } from '../isletme/cevaplar'
import { fmtTrPhone } from '../temel/iletisim'
import { html, htmlSayfasi, type Yazilan, yanYana } from './html'

// Half a sheet with the shop above: what customers take home from the counter.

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
.not { font-size: 8pt; margin-top: 8px; break-inside: avoid }
`

export type FisDukkani = Pick<IsletmeGorunumu, 'name' | 'address' | 'district' | 'city' | 'phone'>

/** `stil` is for what only this kind of paper has. */
export function yarimSayfa(
  baslik: string,
  { name, address, district, city, phone }: FisDukkani,
  stil: string,
  govde: Yazilan,
): string {
  const dukkan = html`<b>${name}</b><br>${yanYana([address, district, city], ', ')}${
    phone && html`<br>Tel: ${fmtTrPhone(phone)}`
  }`
  return htmlSayfasi(baslik, STIL + stil, html`<header>${dukkan}</header>${govde}`)
}
