import type { Gelen } from '../temel/gelen'
import { type AcikServisDurumu, SERVIS_ACIK, type ServisDurumu } from './durum'

// The board of open repairs: how many stand in each status.

/** Short enough for a tile. */
export const SERVIS_PANO_ADI: Readonly<Record<AcikServisDurumu, string>> = {
  alindi: 'Alındı',
  inceleniyor: 'İnceleniyor',
  onay_bekliyor: 'Onay bekliyor',
  parca_bekliyor: 'Parça bekliyor',
  tamirde: 'Tamirde',
  dis_serviste: 'Dış serviste',
  hazir: 'Hazır',
}

export interface PanoKutusu {
  durum: AcikServisDurumu
  sayi: number
}

/** Many shops never send a phone elsewhere, so that tile shows only while it counts something. */
export function servisPanosu(durumlar: readonly Gelen<ServisDurumu>[]): PanoKutusu[] {
  return SERVIS_ACIK.map((durum) => ({
    durum,
    sayi: durumlar.filter((biri) => biri === durum).length,
  })).filter(({ durum, sayi }) => durum !== 'dis_serviste' || sayi > 0)
}
