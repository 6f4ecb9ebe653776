import { KAGIT_BOYLARI, type KagitBoyu } from '@/domain'
import { disarida, ortuKalkinca } from './ortu'

const inc = (nokta: number) => `${nokta / 72}in`

/** The local server's own browser prints the page. */
export async function pdfUret(html: string, boy: KagitBoyu = 'A4'): Promise<Uint8Array> {
  const { genislik, yukseklik, kenar } = KAGIT_BOYLARI[boy]
  const { sol, sag, ust, alt } = kenar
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

export const kagidaBas = (html: string): Promise<void> => disarida(() => bas(html))
export const sirYanindaBas = (html: string): Promise<void> => ortuKalkinca(() => bas(html))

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
