import { randomUUID } from 'node:crypto'
import type { OwnerUpdateBody, PinMoveBody } from '@/contract'
import type { IsletmeTuru, SahipGorunumu } from '@/domain'
import { dosyaTuru, pikselSayisi } from '../dosyaTuru'
import { bulunamadi, cakisma, SunucuHatasi } from '../hata'
import type { Veritabani } from '../veritabani'
import { Dosya } from '../yollar'
import { type YerBilgisi, type YerSatiri, yerBul, yerDegistir } from './yer'

/** A place as its owner keeps it. Photos are the owner's alone. */
export const FOTO_SEMASI = `
  CREATE TABLE place_photos (
    no INTEGER PRIMARY KEY, id TEXT NOT NULL UNIQUE, placeId TEXT NOT NULL REFERENCES places (id),
    type TEXT NOT NULL, bytes BLOB NOT NULL);
  CREATE INDEX place_photos_place ON place_photos (placeId, no);
`

const FOTO_SINIRI = 8
/** The app sends far smaller ones. A small file may unpack to what no customer's phone can hold. */
const EN_COK_PIKSEL = 50_000_000

export const yerFotolari = (db: Veritabani, placeId: string) =>
  db.hepsi<{ id: string }>('SELECT id FROM place_photos WHERE placeId = ? ORDER BY no', placeId)

export function sahipGorunumu(db: Veritabani, id: string): SahipGorunumu {
  const yer = yerBul(db, id)
  return {
    id,
    name: yer.name,
    phone: yer.phone,
    website: yer.website,
    address: yer.address,
    openHours: yer.openHours && JSON.parse(yer.openHours),
    lat: yer.lat,
    lng: yer.lng,
    locationSetBy: yer.locationSetBy,
    category: yer.category,
    businessType: yer.businessType as IsletmeTuru | null,
    photos: yerFotolari(db, id),
    photoLimit: FOTO_SINIRI,
  }
}

/** The first change of a field keeps what the outside record says of it. */
function sahibinceDegistir(
  db: Veritabani,
  yer: YerSatiri,
  degisen: Partial<YerBilgisi> & { businessType?: string | null; locationSetBy?: string },
): void {
  const { businessType, locationSetBy, ...disaridan } = degisen
  const disarinin = Object.keys(disaridan).map((alan) => [alan, yer[alan as keyof YerBilgisi]])
  const saklanan = { ...Object.fromEntries(disarinin), ...(yer.outside && JSON.parse(yer.outside)) }
  yerDegistir(db, yer.id, { ...degisen, outside: JSON.stringify(saklanan) })
}

export const bilgileriDegistir = (
  db: Veritabani,
  yer: YerSatiri,
  { openHours, ...govde }: OwnerUpdateBody,
): void =>
  sahibinceDegistir(db, yer, {
    ...govde,
    ...(openHours !== undefined && { openHours: openHours && JSON.stringify(openHours) }),
  })

export const igneyiTasi = (
  db: Veritabani,
  yer: YerSatiri,
  { lat, lng }: PinMoveBody,
  userId: string,
): void => sahibinceDegistir(db, yer, { lat, lng, locationSetBy: userId })

// --- Photos

export function fotoEkle(db: Veritabani, placeId: string, bytes: Uint8Array): void {
  const type = dosyaTuru(bytes)
  if (type !== 'image/jpeg' && type !== 'image/png') {
    throw new SunucuHatasi(415, 'dosya_turu', 'Fotoğrafı JPEG ya da PNG olarak yükleyin.')
  }
  const piksel = pikselSayisi(bytes)
  if (!piksel) throw new SunucuHatasi(415, 'dosya_bozuk', 'Bu fotoğraf okunamadı. Başkasını seçin.')
  if (piksel > EN_COK_PIKSEL) {
    throw new SunucuHatasi(413, 'cok_buyuk', 'Fotoğraf en çok 50 megapiksel olabilir.')
  }
  if (yerFotolari(db, placeId).length >= FOTO_SINIRI) {
    throw cakisma('foto_siniri', `En çok ${FOTO_SINIRI} fotoğraf eklenir.`)
  }
  db.ekle('place_photos', { id: randomUUID(), placeId, type, bytes })
}

export function fotoSil(db: Veritabani, placeId: string, id: string | undefined): void {
  db.yaz('DELETE FROM place_photos WHERE placeId = ? AND id = ?', placeId, id)
}

export function fotoOku(db: Veritabani, { id, photoId }: Record<string, string>): Dosya {
  const foto = db.tek<{ type: string; bytes: Uint8Array }>(
    'SELECT type, bytes FROM place_photos WHERE placeId = ? AND id = ?',
    yerBul(db, id).id,
    photoId,
  )
  if (!foto) throw bulunamadi('Bu fotoğraf yok.')
  return new Dosya(foto.bytes, foto.type, {
    'cache-control': 'public, max-age=31536000, immutable',
  })
}
