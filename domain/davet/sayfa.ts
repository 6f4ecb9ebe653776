import { type Html, html, htmlSayfasi } from '../kagit/html'
import { qrSvg } from '../kagit/karekod'
import { davetBaglantisi, SITE_ADRESI } from '../kaynak/kaynak'
import { kirp } from '../temel/metin'

// What a shop hangs up to invite its customers to the app.

const ORTAK = `
* { box-sizing: border-box; margin: 0 }
body { font-family: system-ui, "Helvetica Neue", Arial, sans-serif; color: #111; text-align: center;
  overflow-wrap: anywhere; text-wrap: balance;
  -webkit-print-color-adjust: exact; print-color-adjust: exact }
main { display: flex; flex-direction: column; align-items: center }
svg { display: block; width: 100%; height: 100% }
.kod { font-variant-numeric: tabular-nums }
.kod, .adres { white-space: nowrap }
`

/** Installations that come from paper count apart from those of a shared link. */
const baskiBaglantisi = (kod: string) => davetBaglantisi(kod, SITE_ADRESI, 'afis')

/** The poster for the counter, on A5. */
export function davetAfisiHtml(dukkan: string, kod: string): string {
  return htmlSayfasi(`${dukkan} davet`, ORTAK + AFIS, afis(dukkan, kod))
}

const AFIS = `
@page { size: A5; margin: 12mm }
main { min-height: 180mm; justify-content: center }
h1 { font-size: 20pt; margin-bottom: 4mm }
p { font-size: 11pt; line-height: 1.4; margin-bottom: 4mm }
.karekod { width: 70mm; height: 70mm; margin: 6mm 0 }
.kod { font-size: 22pt; font-weight: 700; letter-spacing: 3px }
.dip { font-size: 9pt; color: #555; margin-top: 4mm }
`

function afis(dukkan: string, kod: string): Html {
  const adres = baskiBaglantisi(kod)
  return html`<main>
<h1>Telefonunuzu güvenle alın, satın</h1>
<p>Almadan önce IMEI'ye bakın, tamirdeki telefonunuzu takip edin, yakındaki varnocuları görün.</p>
<div class="karekod">${qrSvg(adres)}</div>
<p>Kamerayla okutun, uygulamayı indirin. Açılışta sorulursa davet kodu:</p>
<div class="kod">${kod}</div>
<div class="dip">${dukkan} · <span class="adres">${adres.replace(/^https?:\/\//, '')}</span></div>
</main>`
}

/** The sticker for the window, 100 mm square. It is cut along its dashes. */
export function vitrinCikartmasiHtml(dukkan: string, kod: string): string {
  return htmlSayfasi(`${dukkan} vitrin çıkartması`, ORTAK + CIKARTMA, cikartma(dukkan, kod))
}

const CIKARTMA = `
@page { size: 100mm 100mm; margin: 0 }
/* A hair's breadth smaller than the page, which is whole points high: more would feed another one. */
main { width: 99.8mm; height: 99.5mm; padding: 6mm; border: 0.4mm dashed #999; overflow: hidden;
  justify-content: space-evenly }
h1 { font-size: 13pt; line-height: 1.2 }
p { font-size: 8.5pt; line-height: 1.3 }
b { font-size: 10pt }
b.uzun { font-size: 8pt }
.karekod { width: 52mm; height: 52mm; flex: none }
.kod { letter-spacing: 1px }
`

/** A longer name is written smaller, and one that is longer still is cut: the code needs white around it. */
const UZUN_AD = 36
const EN_UZUN_AD = 70

function cikartma(dukkan: string, kod: string): Html {
  const sigan = dukkan.length > EN_UZUN_AD ? `${kirp(dukkan, EN_UZUN_AD).trimEnd()}…` : dukkan
  return html`<main>
<h1>Telefonunuz tamirde mi?<br>Uygulamadan takip edin</h1>
<div class="karekod">${qrSvg(baskiBaglantisi(kod))}</div>
<p>Hazır olunca haber gelir. IMEI'ye bakın, dükkânımızı haritada bulun.</p>
<p><b class="${dukkan.length > UZUN_AD && 'uzun'}">${sigan}</b> · <span class="kod">Davet kodu ${kod}</span></p>
</main>`
}
