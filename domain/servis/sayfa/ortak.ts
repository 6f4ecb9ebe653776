import type { IsletmeGorunumu } from '../../isletme/cevaplar'
import { type Html, html, type Yazilan } from '../../kagit/html'
import { yarimSayfa } from '../../kagit/yarimSayfa'

// The papers of a repair, with room to sign below.

const STIL = `
.kod { display: flex; align-items: center; gap: 12px; border: 1px solid #000; padding: 8px;
  margin-top: 8px; font-size: 8.5pt }
.kod svg { flex: none; width: 84px; height: 84px }
.kod b { display: block; font-size: 20pt; line-height: 1.2; letter-spacing: 2px; white-space: nowrap }

.bilgi { width: 100%; border-collapse: collapse; table-layout: fixed; margin-top: 8px }
.bilgi th, .bilgi td { padding: 3px 6px 3px 0; border-bottom: 1px solid #ccc; text-align: left;
  vertical-align: top }
.bilgi th { width: 36%; font-weight: normal; color: #444 }
.bilgi td { white-space: pre-line }
/* An iPhone tears a table's rows in two, which is right for a long text alone. */
.kisa table, .kisa tbody { display: block }
.kisa tr { display: grid; grid-template-columns: 36% 64%; break-inside: avoid }
.kisa th { width: auto }

section { break-inside: avoid }
.beyan { font-size: 9.5pt; margin-top: 10px }
.imzalar { display: flex; gap: 10px; margin-top: 10px; font-size: 8.5pt; break-inside: avoid }
.imzalar div { flex: 1; border: 1px solid #000; padding: 3px 6px }
.imzalar img { display: block; height: 52px; max-width: 100%; object-fit: contain }
`

export const servisSayfasi = (baslik: string, shop: IsletmeGorunumu, govde: Yazilan): string =>
  yarimSayfa(baslik, shop, STIL, govde)

/** `boy`: the least height of the boxes, in pixels. */
export function imzalar(boy: number, kutular: readonly Yazilan[]): Html {
  return html`<div class="imzalar">${kutular.map((kutu) => html`<div style="min-height: ${boy}px">${kutu}</div>`)}</div>`
}
