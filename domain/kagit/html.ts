// Printed pages are HTML, written with `html`: whatever stands in its gaps is escaped, unless it was
// written with `html` itself. So no text of a customer's can become part of a page's markup.

import { yonleriAyir } from '../temel/metin'

const VARLIKLAR: Record<string, string> = {
  '&': '&amp;',
  '<': '&lt;',
  '>': '&gt;',
  '"': '&quot;',
  "'": '&#39;',
}

function escapeHtml(deger: unknown): string {
  return String(deger ?? '').replace(/[&<>"']/g, (isaret) => VARLIKLAR[isaret] ?? isaret)
}

/** Markup that goes into a page as it stands. Never make one of a text that people can write. */
export class Html {
  constructor(private readonly metin: string) {}

  toString(): string {
    return this.metin
  }
}

/** What isn't there, or is false, prints nothing; a list prints its parts. */
export type Yazilan = Html | string | number | false | null | undefined | readonly Yazilan[]

export function html(kalip: TemplateStringsArray, ...yazilanlar: Yazilan[]): Html {
  return new Html(kalip.reduce((once, sonra, sira) => once + yaz(yazilanlar[sira - 1]) + sonra))
}

function yaz(yazilan: Yazilan): string {
  if (yazilan instanceof Html) return yazilan.toString()
  if (Array.isArray(yazilan)) return yazilan.map(yaz).join('')
  return yazilan === false ? '' : yonleriAyir(escapeHtml(yazilan))
}

/** Each on a line of its own, without those that are missing. */
export function satirlar(parcalar: readonly Yazilan[]): Html {
  const yazilanlar = parcalar.map(yaz).filter(Boolean)
  return new Html(yazilanlar.join('<br>'))
}

/** "Pil %87 · Kutu yok": those that are there, on one line. */
export function yanYana(parcalar: readonly (string | false | null | undefined)[], ara = ' · ') {
  return parcalar.filter(Boolean).join(ara)
}

/** A whole page. The style is the program's own text. */
export function htmlSayfasi(baslik: string, stil: string, govde: Yazilan): string {
  const sayfa = html`<!doctype html>
<html lang="tr"><head><meta charset="utf-8"><title>${baslik}</title><style>${new Html(stil)}</style></head>
<body>${govde}</body></html>`
  return sayfa.toString()
}

const RESIM = /^data:image\/(?:png|jpeg);base64,[A-Za-z\d+/=]+$/

/** A picture's data address, or null when it is anything else. */
export function resimAdresi(adres: string | null | undefined): string | null {
  return adres && RESIM.test(adres) ? adres : null
}
