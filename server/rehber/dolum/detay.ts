import { kayitMi } from '@/domain'
import { type DisYerSonucu, hamKayitlar, placeFromScraper, temizMetin } from './disKayit'

/** Places that the map service knows and a scan has missed: their details are asked for, within a budget. */

export const DETAY_ALANLARI = [
  'id',
  'displayName',
  'formattedAddress',
  'location',
  'nationalPhoneNumber',
  'websiteUri',
  'rating',
  'userRatingCount',
  'googleMapsUri',
  'businessStatus',
  'primaryTypeDisplayName',
  'types',
  'addressComponents',
].join(',')

const AYLIK_DETAY_SINIRI = 980
export const ILCE_DETAY_SINIRI = 25

export const kalanDetay = (kullanilan: number, sinir = AYLIK_DETAY_SINIRI) =>
  Math.max(sinir - Math.max(kullanilan, 0), 0)

// --- Which ones

interface Kimlikler {
  /** All that the service names in the district. */
  google: readonly string[]
  tarayici: ReadonlySet<string>
  rehber: ReadonlySet<string>
  baktigimiz: ReadonlySet<string>
  /** The most to ask for. */
  ust: number
}

export function bakilacakKimlikler({
  google,
  tarayici,
  rehber,
  baktigimiz,
  ust,
}: Kimlikler): string[] {
  const bilinenler = [tarayici, rehber, baktigimiz]
  return [...new Set(google)]
    .filter((id) => !bilinenler.some((bilinen) => bilinen.has(id)))
    .slice(0, Math.max(ust, 0))
}

/** The places of an export. What can't be read has none. */
export function tarayiciKimlikleri(metin: string): Set<string> {
  const idler = guvenle(() => hamKayitlar(metin, () => {})).map((ham) =>
    kayitMi(ham) ? temizKimlik(ham.place_id) : '',
  )
  return new Set(idler.filter(Boolean))
}

const temizKimlik = (id: unknown) => (typeof id === 'string' ? id.trim().slice(0, 200) : '')

function guvenle(oku: () => unknown[]): unknown[] {
  try {
    return oku()
  } catch {
    return []
  }
}

// --- Their details

type Kayit = Record<string, unknown>
const kayit = (deger: unknown): Kayit => (kayitMi(deger) ? deger : {})

const TUR_ADLARI = new Map<unknown, string>([
  ['cell_phone_store', 'Cep Telefonu Mağazası'],
  ['telecommunications_service_provider', 'Telekomünikasyon Servis Sağlayıcısı'],
])

/** Makes them the record of an export, so that one conversion judges all places. */
export function yeriSatira(yanit: unknown): DisYerSonucu | { ok: false; reason: 'kalici_kapali' } {
  const yer = kayit(yanit)
  if (yer.businessStatus === 'CLOSED_PERMANENTLY') return { ok: false, reason: 'kalici_kapali' }
  const anaTur = temizMetin(kayit(yer.primaryTypeDisplayName).text, 120)
  const turler = Array.isArray(yer.types) ? yer.types : []
  const digerTurler = turler.flatMap((tur) => TUR_ADLARI.get(tur) ?? [])
  const categories = [...new Set([...(anaTur ? [anaTur] : []), ...digerTurler])]
  const konum = kayit(yer.location)
  return placeFromScraper({
    place_id: yer.id,
    title: kayit(yer.displayName).text,
    category: categories[0] ?? null,
    categories,
    address: yer.formattedAddress,
    latitude: konum.latitude,
    longitude: konum.longitude,
    complete_address: adresOku(yer.addressComponents),
    phone: yer.nationalPhoneNumber,
    web_site: yer.websiteUri,
    review_rating: yer.rating,
    review_count: yer.userRatingCount,
    link: yer.googleMapsUri,
    status: yer.businessStatus === 'CLOSED_TEMPORARILY' ? 'Geçici olarak kapalı' : null,
  })
}

function adresOku(parcalar: unknown) {
  const hepsi = (Array.isArray(parcalar) ? parcalar : []).map(kayit)
  const bul = (tur: string) =>
    hepsi.find(({ types }) => Array.isArray(types) && types.includes(tur))
  const ad = (tur: string) => bul(tur)?.longText
  const mahalle =
    bul('administrative_area_level_4') ?? bul('sublocality_level_1') ?? bul('neighborhood')
  return {
    country: bul('country')?.shortText,
    state: ad('administrative_area_level_1'),
    city: ad('administrative_area_level_2') || ad('locality'),
    borough: mahalle?.longText,
    postal_code: ad('postal_code'),
  }
}
