import { normalizeTrMobile, type ServisIcerigi } from '@/domain'

/** The customer's number, or why no text message can go there. */
export function mesajNumarasi(
  ic: ServisIcerigi | null,
): { numara: string; neden?: undefined } | { numara: null; neden: string } {
  if (!ic) return { numara: null, neden: 'Numara bu telefonda açılamıyor.' }
  const telefon = normalizeTrMobile(ic.musteri.telefon)
  return telefon.ok
    ? { numara: telefon.phone }
    : { numara: null, neden: 'Numara cep telefonu değil.' }
}
