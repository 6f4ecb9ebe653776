import { useIsletme, useOturum } from '@/session'
import { type Kagit, topluMu } from '../kagitlar'

export interface AcilanKagit<Belge extends Kagit = Kagit, Icerik = unknown> {
  kagit: Belge
  /** Null where it is gone or doesn't open on this phone. */
  icerik: Icerik | null
  /** It is sealed under a key that the shop has given up. */
  eski: boolean
}

/** What the names of a paper's elements begin with. */
export const onEk = (kagit: Kagit) => (topluMu(kagit) ? 'toplu' : 'detay')

/** A newer server may have other kinds. What becomes of their phones and money nobody can tell here. */
export const turuBilinir = ({ kind }: Kagit) => kind === 'purchase' || kind === 'sale'

/** Only the owner and whoever issued a paper may cancel it or delete its photo of the ID card. */
export function useDuzenleyen({ createdBy }: Kagit): boolean {
  const { kullanici } = useOturum()
  return useIsletme().role === 'owner' || createdBy === kullanici?.id
}
