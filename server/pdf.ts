import { type Browser, chromium } from '@playwright/test'

/** Page size and margins in CSS lengths, e.g. "210mm". */
export interface SayfaBoyu {
  width: string
  height: string
  margin: { top: string; right: string; bottom: string; left: string }
}

/**
 * Prints pages for the browser build, which has no printer of its own. The page runs no script and
 * loads nothing from outside.
 */
export class PdfBasici {
  private tarayici: Promise<Browser> | undefined
  private readonly basilanlar = new Set<Promise<unknown>>()

  constructor(private readonly chromiumYolu: string | undefined) {}

  async bas(html: string, boy: SayfaBoyu): Promise<Uint8Array> {
    const baski = this.sayfadan(html, boy)
    this.basilanlar.add(baski)
    try {
      return await baski
    } finally {
      this.basilanlar.delete(baski)
    }
  }

  private async sayfadan(html: string, boy: SayfaBoyu): Promise<Uint8Array> {
    this.tarayici ??= chromium.launch({ executablePath: this.chromiumYolu })
    const baglam = await (await this.tarayici).newContext({ javaScriptEnabled: false })
    try {
      const sayfa = await baglam.newPage()
      await sayfa.route('**', (yol) => yol.abort())
      await sayfa.setContent(html)
      return await sayfa.pdf({ ...boy, printBackground: true })
    } finally {
      await baglam.close()
    }
  }

  /** Waits for what is still being printed, though whoever asked for it may have gone. */
  async bitir(): Promise<void> {
    await Promise.allSettled(this.basilanlar)
  }

  async kapat(): Promise<void> {
    await (await this.tarayici)?.close()
  }
}
