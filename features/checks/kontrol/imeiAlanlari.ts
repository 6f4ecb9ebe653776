import { type CihazImeileri, IMEI_ERROR_TEXT, type ImeiReading, validateImeiPair } from '@/domain'

/** The IMEI fields as typed. The second is null while it isn't shown. */
export type ImeiAlanlari = CihazImeileri
export type ImeiYuvasi = keyof ImeiAlanlari

type Denetim = { cift: CihazImeileri | null; hatalar: Partial<Record<ImeiYuvasi, string>> }

export function alanlariDenetle({ imei1, imei2 }: ImeiAlanlari): Denetim {
  const { imei1: ilk, imei2: ikinci, duplicate } = validateImeiPair(imei1, imei2)
  if (ilk.ok && ikinci?.ok !== false && !duplicate) {
    return { cift: { imei1: ilk.imei, imei2: ikinci?.imei ?? null }, hatalar: {} }
  }
  const hatalar: Denetim['hatalar'] = {}
  if (!ilk.ok) hatalar.imei1 = IMEI_ERROR_TEXT[ilk.error]
  if (duplicate) hatalar.imei2 = 'IMEI 2, IMEI 1 ile aynı olamaz.'
  else if (ikinci && !ikinci.ok) hatalar.imei2 = IMEI_ERROR_TEXT[ikinci.error]
  return { cift: null, hatalar }
}

/** Puts what was read into the fields. `yuva` is where a single number belongs. */
export function okunaniYaz(
  alanlar: ImeiAlanlari,
  { imei1, imei2 }: ImeiReading,
  yuva: ImeiYuvasi,
): ImeiAlanlari {
  if (!imei1) return alanlar
  if (yuva === 'imei2' && !imei2) return { ...alanlar, imei2: imei1 }
  // With another phone, the second number of the one before has to go.
  const onceki = alanlariDenetle({ ...alanlar, imei2: null }).cift
  const baskaCihaz = onceki !== null && onceki.imei1 !== imei1
  return { imei1, imei2: imei2 ?? (baskaCihaz && alanlar.imei2 ? '' : alanlar.imei2) }
}
