import { lazy, Suspense } from 'react'
import type { KameraIzni } from './kamera'
import type { KameraProps } from './kameraGoruntusu'
import { taklit } from './taklit.web'

// The decoder is a megabyte that only a scanner needs.
const Goruntu = lazy(async () => {
  const { cozucuyuHazirla } = await import('./kodCozucu.web')
  const [{ Kamera }] = await Promise.all([import('./kameraGoruntusu'), cozucuyuHazirla()])
  return { default: Kamera }
})

/** Shows the browser's own camera, or the one that a test has put in its place. */
export function Kamera(props: KameraProps) {
  return (
    <Suspense>
      <Goruntu {...props} />
    </Suspense>
  )
}

/** The browser asks by itself, once its camera opens. */
export async function kameraIzni(): Promise<KameraIzni> {
  return {
    verildi: taklit('kameraIzni') ?? true,
    sorulabilir: taklit('kameraSorulabilir') ?? false,
  }
}
