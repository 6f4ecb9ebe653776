import { type Taslak, type TopluTaslak, taslakBirlestir } from '@/domain'
import type { FormVerisi } from './formKaydi'

/** A form's record, as this or an older version of the app has left it on the phone. */
export interface OkunanVeri extends Omit<FormVerisi, 'yerine' | 'denemeler'> {
  taslak?: Taslak
  alim?: Taslak
  toplu?: TopluTaslak
  batchId?: string
  yerine?: FormVerisi['yerine'] | string | null
  denemeler?: readonly { id?: string; sorguId?: string; an: number }[]

  // --- No longer written

  yerineNo?: string
  /** A batch has been sent. */
  gonderildi?: boolean
}

/** The same as this version writes it. `resimler` are the names of its pictures. */
export function yeniVeri<Form>(
  { yerineNo = 'Eski belge', gonderildi, ...veri }: OkunanVeri,
  resimler: readonly string[],
): FormVerisi & Partial<Form> {
  const { taslak, batchId = '', yerine, denemeler = [] } = veri
  // Each picture has a name of its own by now, which stands in its place. These had the names of their places.
  const yerAdli = resimler.some((ad) => /^(kimlik|foto\d)$/.test(ad))
  const adlar = Object.fromEntries(resimler.map((ad) => [ad, ad]))
  return Object.assign({} as Partial<Form>, {
    ...veri,
    ...(taslak && yerAdli && { taslak: taslakBirlestir(taslak, adlar) }),
    yerine: typeof yerine === 'string' ? { id: yerine, docNo: yerineNo } : (yerine ?? undefined),
    denemeler: gonderildi
      ? [{ id: batchId, an: 0 }]
      : denemeler.map(({ sorguId = '', id = sorguId, an }) => ({ id, an })),
  })
}

/** Older versions didn't keep for whom consents were given. */
export const sahibiBilinmez = ({ taslak, alim, toplu }: OkunanVeri) =>
  !(taslak ?? alim ?? toplu?.ortak)?.verilen
