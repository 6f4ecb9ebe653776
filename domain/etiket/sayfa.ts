import { type Html, html, htmlSayfasi } from '../kagit/html'
import { qrSvg } from '../kagit/karekod'
import {
  type EtiketGirdisi,
  etiketAdi,
  etiketHafiza,
  FIYAT_SORUNUZ,
  OZELLIKLER_ICIN,
  vitrinModelAdresi,
} from './etiket'
import { etiketFiyati } from './fiyat'

/** One label to a page, or a sheet of them to cut apart. */
export type EtiketDuzeni = 'tek' | 'a4'

/** How many labels a sheet has. */
export const ETIKET_A4_ADET = 8

const STIL = `
* { box-sizing: border-box; margin: 0 }
body { font-family: system-ui, "Helvetica Neue", Arial, sans-serif; color: #111;
  -webkit-print-color-adjust: exact; print-color-adjust: exact }
main:not(:last-child) { break-after: page }
section { overflow: hidden; display: flex; flex-direction: column; padding: 4mm 5mm }

.ust { flex: none; font-size: 8pt; color: #666 }
.ust, .hafiza, .fiyat { white-space: nowrap; overflow: hidden; text-overflow: ellipsis }
h1 { font-size: 17pt; line-height: 1.2; margin-top: 1mm; overflow-wrap: anywhere;
  display: -webkit-box; -webkit-box-orient: vertical; -webkit-line-clamp: 2; overflow: hidden;
  flex: none }
.hafiza { font-size: 11pt; margin-top: 1mm; flex: none }

/* The code stands beside the rest, so that many phrases still have room above the price. */
.alt { flex: 1; min-height: 0; display: flex; gap: 3mm; margin-top: 1.5mm }
.sol { flex: 1; min-width: 0; display: flex; flex-direction: column; justify-content: space-between;
  gap: 1mm }
.durum { display: flex; flex-wrap: wrap; gap: 1mm; overflow: hidden }
.durum span { font-size: 8pt; border: 0.25mm solid #999; border-radius: 1mm; padding: 0.4mm 1.4mm }
.fiyat { flex: none; font-size: 22pt; font-weight: 800; line-height: 1.1;
  font-variant-numeric: tabular-nums }
.fiyat.yok { font-size: 12pt; font-weight: 600 }
.karekod { flex: none; align-self: flex-end; width: 19mm; font-size: 6pt; text-align: center }
.karekod svg { display: block; width: 19mm; height: 19mm; margin-bottom: 0.5mm }
`

const DUZENLER: Readonly<Record<EtiketDuzeni, { adet: number; stil: string }>> = {
  tek: {
    adet: 1,
    // A hair's breadth smaller than the page, which is whole points high: more would feed another label.
    stil: `
@page { size: 100mm 70mm; margin: 0 }
section { width: 99.8mm; height: 69.5mm }
`,
  },
  a4: {
    adet: ETIKET_A4_ADET,
    stil: `
@page { size: A4; margin: 8mm }
main { display: grid; grid-template-columns: 95mm 95mm; grid-auto-rows: 67mm; gap: 4mm }
section { border: 0.4mm dashed #999; border-radius: 3mm }
`,
  },
}

/** The labels on paper. `ust` stands above each. */
export function vitrinEtiketHtml(
  ust: string,
  etiketler: readonly EtiketGirdisi[],
  duzen: EtiketDuzeni,
): string {
  const { adet, stil } = DUZENLER[duzen]
  const sayfalar = Array.from({ length: Math.ceil(etiketler.length / adet) }, (_, sayfa) =>
    etiketler.slice(sayfa * adet, (sayfa + 1) * adet),
  )
  return htmlSayfasi(
    'Vitrin etiketi',
    STIL + stil,
    sayfalar.map((sayfa) => html`<main>${sayfa.map((etiket) => kart(ust, etiket))}</main>`),
  )
}

function kart(ust: string, etiket: EtiketGirdisi): Html {
  const { marka, durum, fiyatTry } = etiket
  const hafiza = etiketHafiza(etiket)
  return html`<section>
<p class="ust">${ust}</p>
<h1>${etiketAdi(etiket)}</h1>
${hafiza && html`<p class="hafiza">${hafiza}</p>`}
<div class="alt"><div class="sol"><div class="durum">${durum.map((soz) => html`<span>${soz}</span>`)}</div>
${
  fiyatTry
    ? html`<p class="fiyat">${etiketFiyati(fiyatTry)}</p>`
    : html`<p class="fiyat yok">${FIYAT_SORUNUZ}</p>`
}</div>
${marka && html`<div class="karekod">${qrSvg(vitrinModelAdresi(etiket))}${OZELLIKLER_ICIN}</div>`}
</div>
</section>`
}
