import { type Html, html, resimAdresi } from '../../kagit/html'
import { qrSvg } from '../../kagit/karekod'
import type { KesilmisBelge } from '../cevaplar'
import { legalUrl } from './yasalMetin'

// An audit report prints the same logo and the same QR codes on hundreds of papers. So a page holds
// each drawing once, out of sight, and its papers refer to it.

const LOGO = 'logo'
const karekodAdi = (anahtar: string, surum: number) => `metin-${anahtar}-${surum}`

const goster = (ad: string) => html`<svg><use href="#${encodeURIComponent(ad)}"/></svg>`

/** Stays empty when the page holds no logo, as it takes only pictures that can be printed. */
export const logo = () => goster(LOGO)

/** The QR code that leads to one version of a legal text. */
export function metinKarekodu(anahtar: string, surum: number): Html {
  return goster(karekodAdi(anahtar, surum))
}

/** All that the papers of these documents refer to. */
export function cizimler(logoAdresi: string | null, belgeler: readonly KesilmisBelge[]): Html {
  const resim = resimAdresi(logoAdresi)
  const metinler = new Map(
    belgeler
      .flatMap(({ legalVersions }) => Object.entries(legalVersions))
      .map(([anahtar, { v }]) => [karekodAdi(anahtar, v), legalUrl(anahtar, v)]),
  )
  const karekodlar = Array.from(metinler, ([ad, adres]) => html`<g id="${ad}">${qrSvg(adres)}</g>`)
  return html`<svg class="cizimler">${
    resim &&
    html`<image id="${LOGO}" href="${resim}" width="120" height="40" preserveAspectRatio="xMaxYMid"/>`
  }${karekodlar}</svg>`
}
