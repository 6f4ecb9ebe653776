import { type Html, html, type Yazilan } from './html'

// The plain parts that the papers are put together from.

export function bolum(baslik: string, icerik: Yazilan): Html {
  return html`<section><h2>${baslik}</h2>${icerik}</section>`
}

/** One line, part of it at each end. */
export function ikiUc(tur: 'kunye' | 'toplam', sol: Yazilan, sag: Yazilan): Html {
  return html`<p class="iki-uc ${tur}"><span>${sol}</span><span>${sag}</span></p>`
}

export type BelkiSatir = readonly [ad: string, deger: Yazilan] | false | null | ''

/** Names and what they are. A row that doesn't apply is left out. */
export function bilgiTablosu(satirlari: readonly BelkiSatir[]): Html {
  const yazilanlar = satirlari.map(
    (satir) => satir && html`<tr><th>${satir[0]}</th><td>${satir[1]}</td></tr>`,
  )
  return html`<table class="bilgi">${yazilanlar}</table>`
}

/**
 * A list that may run over many sheets. An iPhone would split a table's own rows between two of them, so
 * the rows are blocks in one large cell; the table is there for its headings, which others repeat.
 */
export function liste(
  tur: 'cihazlar' | 'belgeler' | 'urunler',
  basliklar: readonly string[],
  satirlari: readonly Html[],
  /** Names the list on each of its sheets. */
  ad?: string,
): Html {
  return html`<table class="liste ${tur}">
<thead><tr><th>${ad && html`<h2>${ad}</h2>`}${listeSatiri(basliklar)}</th></tr></thead>
<tbody><tr><td>${satirlari}</td></tr></tbody>
</table>`
}

export function listeSatiri(hucreler: readonly Yazilan[]): Html {
  return html`<div class="satir">${hucreler.map((hucre) => html`<span>${hucre}</span>`)}</div>`
}
