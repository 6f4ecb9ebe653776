import type { IsletmeGorunumu, LegalDocument, MetinBasliklari, ShopHeader } from '@/domain'
import { veriAdresi } from '@/features/keys'
import type { Kanal } from '@/features/records'
import { type Istemci, yoksaNull, yol } from '@/session'

/** What every paper has besides its own content. */
export interface Baski {
  baslik: ShopHeader
  metinler: MetinBasliklari
}

/** Papers are printed without a logo that can't be had. */
export async function baskiHazirla(
  { api, isletmeId }: Pick<Kanal, 'api' | 'isletmeId'>,
  gorunum: IsletmeGorunumu,
  metinler: readonly LegalDocument[] | undefined,
): Promise<Baski> {
  const logo = await logoAdresi(api, isletmeId).catch(() => null)
  return { baslik: isletmeBasligi(gorunum, logo), metinler: metinBasliklari(metinler) }
}

/** The shop as its papers name it. */
function isletmeBasligi(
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
  const bayt = await yoksaNull(api.get<Uint8Array>(yol`/shops/${isletmeId}/logo`))
  const tur = RESIM_TURLERI.find(({ ilkBaytlar }) => ilkBaytlar.every((b, i) => bayt?.[i] === b))
  return bayt && tur ? veriAdresi(tur.mime, bayt) : null
}

export function metinBasliklari(metinler: readonly LegalDocument[] = []): MetinBasliklari {
  return Object.fromEntries(metinler.map(({ docKey, title }) => [docKey, title]))
}
