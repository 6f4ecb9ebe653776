import type { EdevletSonucu } from '@/domain'
import { useSonSorgu } from '../useSonSorgu'
import { edevletSorgula } from './edevletSorgula'

/** A screen's question to the state's register. A new one takes the place of the last. */
export interface EdevletDurumu {
  /** Whom the question is about. */
  imei?: string
  isIdle: boolean
  isPending: boolean
  isError: boolean
  isSuccess: boolean
  data?: EdevletSonucu
}

export interface Edevlet extends EdevletDurumu {
  mutate: (imei: string) => void
  /** Answers the portal's picture. */
  kodla: (imei: string, token: string, deger: string) => void
  reset: () => void
}

export function useEdevlet(): Edevlet {
  const { durum, baslat, birak } = useSonSorgu(edevletSorgula)
  return {
    imei: durum.tur === 'bos' ? undefined : durum.girdi.imei,
    isIdle: durum.tur === 'bos',
    isPending: durum.tur === 'suruyor',
    isError: durum.tur === 'olmadi',
    isSuccess: durum.tur === 'geldi',
    data: durum.tur === 'geldi' ? durum.cevap : undefined,
    mutate: (imei) => baslat({ imei }),
    kodla: (imei, token, deger) => baslat({ imei, kod: { token, deger } }),
    reset: birak,
  }
}
