import {
  ayrilmaz,
  deviceCondition,
  type EtiketGirdisi,
  etiketFiyatGirdisi,
  etiketVarsayilanFiyat,
  fmtGb,
  type IlanGirdisi,
  type TlTutar,
} from '@/domain'
import type { ElimdekiSatir } from '@/features/devices'
import { modelAdi } from '../eldeki/sozler'

// What a phone on hand brings to its label and its ad.

const kunye = ({ o, cihaz }: ElimdekiSatir) => ({
  marka: o.marka,
  model: o.model ?? 'Model bilinmiyor',
  storageGb: o.storageGb,
  renk: o.renk ?? cihaz?.color ?? null,
})

export const etiketGirdisi = (s: ElimdekiSatir, fiyatTry: TlTutar | null): EtiketGirdisi => ({
  ...kunye(s),
  durum: deviceCondition(s.i),
  fiyatTry,
})

export const ilanGirdisi = (s: ElimdekiSatir): Omit<IlanGirdisi, 'fiyatTry' | 'dukkan'> => ({
  ...s.i,
  ...kunye(s),
})

/** "iPhone 13 · 128 GB" */
export const etiketBasligi = (s: ElimdekiSatir): string =>
  [modelAdi(s), s.o.storageGb && ayrilmaz(fmtGb(s.o.storageGb))].filter(Boolean).join(' · ')

/** What tells phones of one model apart: "Mavi · Pil %90 · Ayşe Kaya · 12 gün · IMEI …3809" */
export const ayirtEden = ({ i, o, cihaz }: ElimdekiSatir): string =>
  [
    o.renk ?? cihaz?.color,
    ...deviceCondition(i).slice(0, 2),
    o.kimden,
    ayrilmaz(`${i.daysInStock} gün`),
    cihaz && ayrilmaz(`IMEI …${cihaz.imei1.slice(-4)}`),
  ]
    .filter(Boolean)
    .join(' · ')

/** The suggested price, as a price field begins with it; empty without one. */
export function onerilenFiyat({ i }: ElimdekiSatir): string {
  const fiyat = etiketVarsayilanFiyat(i.suggestedMaxTry)
  return fiyat ? etiketFiyatGirdisi(fiyat) : ''
}
