import { Bos, Sayfa } from '@/ui'
import { ROTALAR } from './rotalar'

/** Stands in for a screen that is still to be built. */
export function HenuzYok({ ekran }: { ekran: string }) {
  const baslik = ROTALAR.find((kayit) => kayit.ekran === ekran)?.baslik ?? ekran
  return (
    <Sayfa>
      <Bos baslik={baslik} simge="clock">
        Bu ekran yolda, çok yakında burada.
      </Bos>
    </Sayfa>
  )
}
