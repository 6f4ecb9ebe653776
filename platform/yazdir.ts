/** HTML on paper: as a PDF file, or through the system's print dialog. Lengths are in points. */
import * as Print from 'expo-print'
import { Platform } from 'react-native'
import { dosyaOku, dosyaSil } from './dosya'
import { disarida } from './ortu'

/** A sheet, and how much of it stays white on each side. */
export interface Kagit {
  genislik: number
  yukseklik: number
  kenar: { sol: number; sag: number; ust: number; alt: number }
}

function kagidaGore(html: string, { genislik, kenar: { sol, sag, ust, alt } }: Kagit): string {
  if (Platform.OS === 'android') {
    // Margins come only from the page's style there. A rule of the page's own comes later and wins.
    const kural = `<style>@page { margin: ${ust}pt ${sag}pt ${alt}pt ${sol}pt }</style>`
    return html.replace('<head>', `$&${kural}`)
  }
  // An iPhone would take the style's margins off as well, and enlarge what is narrower than the paper.
  const kural = `<style>@page { margin: 0 } html { width: ${genislik - sol - sag}pt }</style>`
  return html.replace('</head>', `${kural}$&`)
}

function baski(html: string, kagit: Kagit) {
  const { sol, sag, ust, alt } = kagit.kenar
  return {
    html: kagidaGore(html, kagit),
    width: kagit.genislik,
    height: kagit.yukseklik,
    margins: { left: sol, right: sag, top: ust, bottom: alt },
    // Android would print letters as large as the phone's owner reads them on the screen.
    textZoom: 100,
  }
}

export async function pdfYap(html: string, kagit: Kagit): Promise<Uint8Array> {
  const { uri } = await Print.printToFileAsync(baski(html, kagit))
  try {
    return await dosyaOku(uri)
  } finally {
    await dosyaSil(uri)
  }
}

/** Opens the print dialog. */
export function yazdir(html: string, kagit: Kagit): Promise<void> {
  return disarida(() => Print.printAsync(baski(html, kagit)))
}
