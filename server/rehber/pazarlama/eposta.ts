import { type Html, html } from '@/domain'

interface Dugme {
  metin: string
  url: string
}

interface EpostaMetni {
  govde: string
  dugme?: Dugme | null
  alt: string
  retUrl: string
}

export const pazarlamaEpostaMetni = ({ govde, dugme, alt, retUrl }: EpostaMetni): string =>
  [
    govde.trim(),
    ...(dugme ? [`${dugme.metin}: ${dugme.url}`] : []),
    `—\n${alt.trim()} ${retUrl}`,
  ].join('\n\n')

interface EpostaSayfasi extends EpostaMetni {
  konu: string
  site: string
  marka: string
  /** Of the header, the button and the links. */
  renk: string
}

const VARSAYILAN_RENK = '#0a63c9'
const EN_UZUN_ONIZLEME = 140

export function pazarlamaEpostaHtml(eposta: EpostaSayfasi): string {
  const { konu, govde, dugme, site, marka, alt, retUrl } = eposta
  const renk = /^#[\da-f]{6}$/i.test(eposta.renk) ? eposta.renk : VARSAYILAN_RENK
  const metin = govde.trim()
  const sayfa = html`<!doctype html>
<html lang="tr">
<head>
<meta charset="utf-8">
<meta name="viewport" content="width=device-width">
<meta name="color-scheme" content="light">
<meta name="supported-color-schemes" content="light">
<title>${konu}</title>
</head>
<body style="margin:0;background:#f2f3f5;font-family:-apple-system,'Segoe UI',Roboto,Arial,sans-serif">
<div style="display:none;max-height:0;overflow:hidden">${metin.split('\n')[0]?.slice(0, EN_UZUN_ONIZLEME)}</div>
<table role="presentation" width="100%" cellpadding="0" cellspacing="0"><tr><td align="center" style="padding:24px 12px">
<table role="presentation" width="100%" cellpadding="0" cellspacing="0" style="max-width:560px;background:#ffffff;border-radius:14px;overflow:hidden">
<tr><td style="background:${renk};padding:20px 24px"><a href="${site}" style="color:#ffffff;font-size:22px;font-weight:700;text-decoration:none">${marka}</a></td></tr>
<tr><td style="padding:24px;color:#1c1c1e;font-size:16px;line-height:1.5">${bloklar(metin, renk)}${
    dugme &&
    html`<p style="margin:24px 0 0"><a href="${dugme.url}" style="display:inline-block;background:${renk};color:#ffffff;font-weight:600;text-decoration:none;padding:12px 20px;border-radius:10px">${dugme.metin}</a></p>`
  }</td></tr>
<tr><td style="padding:16px 24px;border-top:1px solid #e5e5ea;color:#8e8e93;font-size:12px;line-height:1.5">${alt.trim()} <a href="${retUrl}" style="color:#8e8e93">Listeden çık</a></td></tr>
</table>
</td></tr></table>
</body>
</html>`
  return sayfa.toString()
}

const MADDE = /^\s*[-•]\s+/

/** Blank lines part paragraphs. One whose lines all begin with a dash is a list. */
const bloklar = (metin: string, renk: string): Html[] =>
  metin.split(/\n\s*\n/).map((blok) => {
    const satirlar = blok.split('\n')
    if (satirlar.every((satir) => MADDE.test(satir))) {
      const maddeler = satirlar.map((satir) => {
        return html`<li>${baglantilariyla(satir.replace(MADDE, ''), renk)}</li>`
      })
      return html`<ul style="margin:0 0 16px;padding-left:20px">${maddeler}</ul>`
    }
    const yazilan = satirlar.map((satir, sira) => {
      return html`${sira > 0 && html`<br>`}${baglantilariyla(satir, renk)}`
    })
    return html`<p style="margin:0 0 16px">${yazilan}</p>`
  })

/** A quote ends an address, also the apostrophe of "varnocu.example'dan". */
const ADRES = /(https?:\/\/[^\s<>"'“”‘’«»]*[^\s<>"'“”‘’«».,;:!?)])/i

const baglantilariyla = (satir: string, renk: string) =>
  satir
    .split(ADRES)
    .map((parca, sira) =>
      sira % 2 === 1
        ? html`<a href="${parca}" style="color:${renk};text-decoration:underline">${parca}</a>`
        : parca,
    )
