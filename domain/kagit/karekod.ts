import qrcode from 'qrcode-generator'
import { type Html, html } from './html'

/**
 * The QR code of a web address, without a margin: it fills the box that the page gives it. Each row is
 * drawn in as few strokes as it has, since a report prints thousands of codes.
 */
export function qrSvg(adres: string): Html {
  const karekod = qrcode(0, 'M')
  karekod.addData(adres)
  karekod.make()
  const siralar = Array.from({ length: karekod.getModuleCount() }, (_, sira) => sira)
  const cizgiler = siralar.flatMap((y) => {
    const satir = siralar.map((x) => (karekod.isDark(y, x) ? '#' : ' ')).join('')
    return Array.from(
      satir.matchAll(/#+/g),
      ({ 0: koyu, index }) => `M${index * 2} ${y * 2 + 1}h${koyu.length * 2}`,
    )
  })
  const boy = siralar.length * 2
  return html`<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${boy} ${boy}"><path stroke="#000" stroke-width="2" d="${cizgiler.join('')}"/></svg>`
}
