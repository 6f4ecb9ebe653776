import { disarida } from './ortu'
import type { Kagit } from './yazdir'

const inc = (nokta: number) => `${nokta / 72}in`

/** The local server's own browser prints the page. */
export async function pdfYap(
  html: string,
  { genislik, yukseklik, kenar: { sol, sag, ust, alt } }: Kagit,
): Promise<Uint8Array> {
  const cevap = await fetch('/__gelistirme/pdf', {
    method: 'POST',
    headers: { 'content-type': 'application/json' },
    body: JSON.stringify({
      html,
      width: inc(genislik),
      height: inc(yukseklik),
      margin: { left: inc(sol), right: inc(sag), top: inc(ust), bottom: inc(alt) },
    }),
  })
  if (!cevap.ok) throw new Error(`Printing failed: ${cevap.status}`)
  return new Uint8Array(await cevap.arrayBuffer())
}

export const yazdir = (html: string): Promise<void> => disarida(() => bas(html))

async function bas(html: string): Promise<void> {
  const cerceve = document.createElement('iframe')
  cerceve.hidden = true
  cerceve.srcdoc = html
  const hazir = new Promise((resolve) => cerceve.addEventListener('load', resolve))
  document.body.append(cerceve)
  await hazir
  cerceve.contentWindow?.print()
  cerceve.remove()
}
