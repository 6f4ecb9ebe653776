import type { IsletmeGorunumu, LegalDocument, MetinBasliklari, ShopHeader } from '@/domain'
import { veriAdresi } from '@/features/keys'
import { ApiHatasi, type Istemci, yol } from '@/session'

/** The shop as its papers name it. */
export function isletmeBasligi(
  { name, legalName, taxNo, taxOffice, address, district, city, phone }: IsletmeGorunumu,
  logoDataUri: string | null,
): ShopHeader {
  return { name, legalName, taxNo, taxOffice, address, district, city, phone, logoDataUri }
}

const RESIM_TURLERI = [
  { mime: 'image/png', ilkBaytlar: [0x89, 0x50] },
  { mime: 'image/jpeg', ilkBaytlar: [0xff, 0xd8] },
]

/** The shop's logo as an address that pages can show; null where there is none that prints. */
export async function logoAdresi(api: Istemci, isletmeId: string): Promise<string | null> {
  try {
    const bayt = await api.get<Uint8Array>(yol`/shops/${isletmeId}/logo`)
    const tur = RESIM_TURLERI.find(({ ilkBaytlar }) => ilkBaytlar.every((b, i) => bayt[i] === b))
    return tur ? veriAdresi(tur.mime, bayt) : null
  } catch (hata) {
    if (hata instanceof ApiHatasi && hata.durum === 404) return null
    throw hata
  }
}

export function metinBasliklari(metinler: readonly LegalDocument[] = []): MetinBasliklari {
  return Object.fromEntries(metinler.map(({ docKey, title }) => [docKey, title]))
}
