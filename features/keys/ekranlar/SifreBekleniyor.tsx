import { HataDurumu, Sayfa, Yukleniyor } from '@/ui'
import type { Sifre } from '../useSifre'

/** The page while it isn't known where this phone stands. */
export function SifreBekleniyor({ yukleniyor, hata, tazele }: Sifre) {
  return <Sayfa>{yukleniyor ? <Yukleniyor /> : <HataDurumu hata={hata} yeniden={tazele} />}</Sayfa>
}
