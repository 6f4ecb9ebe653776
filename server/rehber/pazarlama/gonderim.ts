import { Decimal } from 'decimal.js'
import { GUN_RE, gunFarki, type TlTutar, tlYaz } from '@/domain'
import { GUN } from '../../zaman'
import { istanbulSaati, istanbulYerelDeger } from '../istanbul'
import type { PazarlamaKanali } from './metin'

/** When and how many messages go out, and what they cost. */

const PAZARLAMA_SAAT = { bas: 9, son: 20 } as const
const PAZARLAMA_ZAMAN_EN_COK_GUN = 31

export function pazarlamaSaatiMi(an: number): boolean {
  const saat = istanbulSaati(an)
  return saat >= PAZARLAMA_SAAT.bas && saat < PAZARLAMA_SAAT.son
}

type ZamanHatasi = 'gecersiz' | 'gecmis' | 'cok_ileri' | 'saat_disi'

export function pazarlamaZamanHatasi(an: number | null, simdi: number): ZamanHatasi | null {
  if (an === null || Number.isNaN(an)) return 'gecersiz'
  if (an <= simdi) return 'gecmis'
  if (an - simdi > PAZARLAMA_ZAMAN_EN_COK_GUN * GUN) return 'cok_ileri'
  return pazarlamaSaatiMi(an) ? null : 'saat_disi'
}

/** Tomorrow at ten, as the operator's form has it. */
export const pazarlamaVarsayilanZaman = (simdi: number) =>
  `${istanbulYerelDeger(simdi + GUN).slice(0, 10)}T10:00`

// --- How many a day

interface GonderimSiniri {
  gunluk: number
  /** A new sender begins with so many a day … */
  isinmaBas: number | null
  /** … and grows by so many per cent each day, from this one on. */
  isinmaArtis: number | null
  isinmaBaslangic: string | null
}

const isinmasiz = { isinmaBas: null, isinmaArtis: null, isinmaBaslangic: null }

export const PAZARLAMA_SINIR_VARSAYILAN: Readonly<Record<PazarlamaKanali, GonderimSiniri>> = {
  email: { gunluk: 1500, ...isinmasiz },
  sms: { gunluk: 10_000, ...isinmasiz },
  whatsapp: { gunluk: 300, isinmaBas: 40, isinmaArtis: 25, isinmaBaslangic: null },
}

export function pazarlamaGunlukSinir(
  { gunluk, isinmaBas, isinmaArtis, isinmaBaslangic }: GonderimSiniri,
  gun: string,
): { sinir: number; isinmaGunu: number | null } {
  if (isinmaBas === null || isinmaArtis === null || isinmaBas >= gunluk) {
    return { sinir: gunluk, isinmaGunu: null }
  }
  const basladi = isinmaBaslangic !== null && GUN_RE.test(isinmaBaslangic) && GUN_RE.test(gun)
  const isinmaGunu = basladi ? Math.max(gunFarki(isinmaBaslangic, gun), 0) : 0
  const sinir = Math.min(gunluk, Math.floor(isinmaBas * (1 + isinmaArtis / 100) ** isinmaGunu))
  return { sinir, isinmaGunu: sinir < gunluk ? isinmaGunu : null }
}

/** Nobody writes to people second after second. */
const WHATSAPP_ARALIK_SN = { min: 45, max: 120 } as const

export function whatsappAralikSn(x: number): number {
  const { min, max } = WHATSAPP_ARALIK_SN
  return min + Math.floor(Math.min(Math.max(x, 0), 0.999999) * (max - min + 1))
}

export const pazarlamaMaliyeti = (adet: number, birimTry: TlTutar): TlTutar =>
  tlYaz(new Decimal(birimTry).times(adet))
