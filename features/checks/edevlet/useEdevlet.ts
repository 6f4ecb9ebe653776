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
  const { sorulan, suruyor, cevap, hata, sor, birak } = useSonSorgu(edevletSorgula)
  return {
    imei: sorulan?.imei,
    isIdle: sorulan === null,
    isPending: suruyor,
    isError: hata !== null,
    isSuccess: cevap !== null,
    data: cevap ?? undefined,
    mutate: (imei) => sor({ imei }),
    kodla: (imei, token, deger) => sor({ imei, kod: { token, deger } }),
    reset: birak,
  }
}
