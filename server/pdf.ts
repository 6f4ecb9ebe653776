import { type Browser, chromium } from '@playwright/test'

/** Page size and margins in CSS lengths, e.g. "210mm". */
export interface SayfaBoyu {
  width: string
  height: string
  margin?: string
}

/**
 * Prints pages for the browser build, which has no printer of its own. The page runs no script and
 * loads nothing from outside.
 */
export class PdfBasici {
  private tarayici: Promise<Browser> | undefined

  constructor(private readonly chromiumYolu: string | undefined) {}

  async bas(html: string, boy: SayfaBoyu): Promise<Uint8Array> {
    this.tarayici ??= chromium.launch({ executablePath: this.chromiumYolu })
    const baglam = await (await this.tarayici).newContext({ javaScriptEnabled: false })
    try {
      const sayfa = await baglam.newPage()
      await sayfa.route('**', (yol) => yol.abort())
      await sayfa.setContent(html)
      const { margin = '0', ...olcu } = boy
      return await sayfa.pdf({
        ...olcu,
        printBackground: true,
        margin: { top: margin, right: margin, bottom: margin, left: margin },
      })
    } finally {
      await baglam.close()
    }
  }

  async kapat(): Promise<void> {
    await (await this.tarayici)?.close()
  }
}
