/** HTML on paper: as a PDF file, or through the system's print dialog. Lengths are in points. */
import * as Print from 'expo-print'
import { Platform } from 'react-native'
import { dosyaOku, dosyaSil } from './dosya'

export type SayfaBoyu = { genislik: number; yukseklik: number }

export type Kenarlar = { sol: number; sag: number; ust: number; alt: number }

/** Android takes margins only from the page's style; a rule of the page's own comes later and wins. */
function kenarKurali(html: string, { sol, sag, ust, alt }: Kenarlar): string {
  const kural = `<style>@page { margin: ${ust}pt ${sag}pt ${alt}pt ${sol}pt }</style>`
  return html.replace(/<head(\s[^>]*)?>/i, (bas) => bas + kural)
}

export async function pdfYap(
  html: string,
  { genislik, yukseklik }: SayfaBoyu,
  kenar: Kenarlar,
): Promise<Uint8Array> {
  const { sol, sag, ust, alt } = kenar
  const { uri } = await Print.printToFileAsync({
    html: Platform.OS === 'android' ? kenarKurali(html, kenar) : html,
    width: genislik,
    height: yukseklik,
    margins: { left: sol, right: sag, top: ust, bottom: alt },
  })
  try {
    return await dosyaOku(uri)
  } finally {
    await dosyaSil(uri)
  }
}

/** Opens the print dialog; without a size the page's own rule decides. */
export function yazdir(html: string, boy?: SayfaBoyu): Promise<void> {
  return Print.printAsync({ html, width: boy?.genislik, height: boy?.yukseklik })
}
