/** HTML on paper: as a PDF file, or through the system's print dialog. */
import * as Print from 'expo-print'
import { Platform } from 'react-native'
import { KAGIT_BOYLARI, type KagitBoyu, type KagitOlcusu } from '@/domain'
import { dosyaOku, dosyaSil } from './dosya'
import { disarida, ortuKalkinca } from './ortu'

function kagidaGore(
  html: string,
  { genislik, kenar: { sol, sag, ust, alt } }: KagitOlcusu,
): string {
  if (Platform.OS === 'android') {
    // Margins come only from the page's style there. A rule of the page's own comes later and wins.
    const kural = `<style>@page { margin: ${ust}pt ${sag}pt ${alt}pt ${sol}pt }</style>`
    return html.replace('<head>', `$&${kural}`)
  }
  // An iPhone would take the style's margins off as well, and enlarge what is narrower than the paper.
  const kural = `<style>@page { margin: 0 } html { width: ${genislik - sol - sag}pt }</style>`
  return html.replace('</head>', `${kural}$&`)
}

function baski(html: string, kagit: KagitOlcusu) {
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

/** Prints a page into the bytes of a PDF file. */
export async function pdfUret(html: string, boy: KagitBoyu = 'A4'): Promise<Uint8Array> {
  const { uri } = await Print.printToFileAsync(baski(html, KAGIT_BOYLARI[boy]))
  try {
    return await dosyaOku(uri)
  } finally {
    await dosyaSil(uri)
  }
}

const bas = (html: string, boy: KagitBoyu) => Print.printAsync(baski(html, KAGIT_BOYLARI[boy]))

/** Hands a page to the system's print dialog. */
export function kagidaBas(html: string, boy: KagitBoyu): Promise<void> {
  return disarida(() => bas(html, boy))
}

/** The same from a screen that shows secrets: whoever is away in the dialog may be locked out as ever. */
export function sirYanindaBas(html: string, boy: KagitBoyu): Promise<void> {
  return ortuKalkinca(() => bas(html, boy))
}
