import { type AcikServisDurumu, SERVIS_PANO_ADI, servisTakvimi } from '@/domain'
import type { AcilanServis, ServisListeAdi } from '../sorgular'

/** What of the shop's repairs is listed. */
export interface ServisSuzgeci {
  tur: 'acik' | 'takvim' | 'kapali' | 'tumu'
  /** Chosen on the board. */
  durum: AcikServisDurumu | null
  kimde: 'herkes' | 'bende'
}

export const TURLER = [
  { id: 'acik', ad: 'Açık', testID: 'servis-suzgec-acik' },
  { id: 'takvim', ad: 'Takvim', testID: 'servis-suzgec-takvim' },
  { id: 'kapali', ad: 'Kapanan', testID: 'servis-suzgec-kapali' },
  { id: 'tumu', ad: 'Tümü', testID: 'servis-suzgec-tumu' },
] as const

export const KIMDE = [
  { id: 'herkes', ad: 'Herkes', testID: 'servis-kimde-herkes' },
  { id: 'bende', ad: 'Bende', testID: 'servis-bende' },
] as const

/** The list that a filter looks through. */
export const listeAdi = (tur: ServisSuzgeci['tur']): ServisListeAdi =>
  tur === 'takvim' ? 'acik' : tur

export const servisSuz = (
  kayitlar: readonly AcilanServis[],
  { tur, durum, kimde }: ServisSuzgeci,
  { kendisi, simdi }: { kendisi: string | undefined; simdi: number },
): AcilanServis[] =>
  kayitlar.filter(
    (kayit) =>
      (tur !== 'takvim' || servisTakvimi(kayit, simdi)) &&
      (!durum || kayit.status === durum) &&
      (kimde === 'herkes' || kayit.technicianUserId === kendisi),
  )

export const listeBasligi = ({ durum }: ServisSuzgeci, adet: number) =>
  `${durum ? `${SERVIS_PANO_ADI[durum]} · ` : ''}${adet} kayıt`

/** What keeps repairs from a search, as its filters are called; null while all are looked through. */
export function suzgecAdi({ tur, durum, kimde }: ServisSuzgeci): string | null {
  const adlar = [
    tur !== 'tumu' && !durum && TURLER.find(({ id }) => id === tur)?.ad,
    durum && SERVIS_PANO_ADI[durum],
    kimde === 'bende' && 'Bende',
  ].filter(Boolean)
  return adlar.length ? `“${adlar.join(' · ')}”` : null
}
