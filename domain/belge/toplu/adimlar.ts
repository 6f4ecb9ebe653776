import { BATCH_MAX } from '../etiketler'
import { type BelgeAdimi, eksik } from '../taslak/adimlar'
import type { Taslak } from '../taslak/taslak'
import { type TopluTaslak, tekrarEdenImei } from './taslak'

// The steps of a batch, those of each of its phones, and what they still lack.

export const TOPLU_ADIMLAR = [
  { id: 'kisi', ad: 'Kişi bilgileri' },
  { id: 'aydinlatma', ad: 'Aydınlatma' },
  { id: 'cihazlar', ad: 'Cihazlar' },
  { id: 'imza', ad: 'Beyan ve imza' },
] as const
export type TopluAdim = (typeof TOPLU_ADIMLAR)[number]['id']

/** One phone alone has a document of its own kind. */
const TOPLU_EN_AZ = 2

export const COK_CIHAZ = `Bir toplu belgede en çok ${BATCH_MAX} cihaz olur.`

type SatirAdimi = Extract<BelgeAdimi, 'imei' | 'cihaz' | 'kontrol' | 'fiyat' | 'foto'>

export function satirAdimlari({
  tur,
  stok,
}: Pick<Taslak, 'tur' | 'stok'>): [SatirAdimi, ...SatirAdimi[]] {
  if (tur === 'purchase') return ['imei', 'cihaz', 'kontrol', 'fiyat', 'foto']
  // A phone in stock was described when the shop bought it.
  return stok ? ['imei', 'fiyat'] : ['imei', 'cihaz', 'fiyat']
}

/** The first thing that one of the phones lacks. */
export function satirEksigi(t: Taslak, bugun: string): string | null {
  // Lookups that have grown old meanwhile are renewed when the document is issued.
  const simdi = t.imei?.zaman ?? 0
  for (const adim of satirAdimlari(t)) {
    const mesaj = eksik(adim, t, bugun, simdi)
    if (mesaj) return mesaj
  }
  return null
}

/** The first thing that a step of the batch lacks, in words; null when it may be left. */
export function topluEksik(
  adim: TopluAdim,
  { tur, ortak, satirlar }: TopluTaslak,
  bugun: string,
): string | null {
  if (adim !== 'cihazlar') return eksik(adim, ortak, bugun, 0)
  if (satirlar.length < TOPLU_EN_AZ) {
    const tek = tur === 'purchase' ? 'alım' : 'satış'
    return `Toplu belgeye en az ${TOPLU_EN_AZ} cihaz ekleyin; tek cihaz için ${tek} belgesini kullanın.`
  }
  if (satirlar.length > BATCH_MAX) return COK_CIHAZ
  for (const [sira, { t }] of satirlar.entries()) {
    const mesaj = satirEksigi(t, bugun)
    if (mesaj) return `${sira + 1}. cihaz eksik: ${mesaj}`
  }
  const tekrar = tekrarEdenImei(satirlar)
  return tekrar && `IMEI ${tekrar} iki kez eklendi.`
}
