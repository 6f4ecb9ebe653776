import { isletmeTuru, katla, type Place, SIRA_ONSEL } from '@/domain'
import { bulunamadi } from '../hata'
import type { Veritabani } from '../veritabani'
import { KAPANMIS_ESIK } from './dolum'

/**
 * The places of the directory. They come from outside records; where an owner has changed one, `outside`
 * keeps what its record says. A place that is hidden, or that two scans have missed, isn't listed.
 */
export const YER_SEMASI = `
  CREATE TABLE places (
    id TEXT PRIMARY KEY, sourceId TEXT UNIQUE, name TEXT NOT NULL, searchName TEXT NOT NULL,
    category TEXT, businessType TEXT, il TEXT, ilce TEXT, mahalle TEXT, address TEXT,
    lat REAL NOT NULL, lng REAL NOT NULL, locationSetBy TEXT, phone TEXT, website TEXT,
    openHours TEXT, rating REAL, reviewCount INTEGER, mapsUrl TEXT, pro INTEGER NOT NULL DEFAULT 0,
    vrRating REAL, vrCount INTEGER NOT NULL DEFAULT 0,
    shopId TEXT REFERENCES shops (id), outside TEXT,
    hidden INTEGER NOT NULL DEFAULT 0, missed INTEGER NOT NULL DEFAULT 0,
    googleWeight INTEGER AS (iif(rating IS NULL, 0, max(coalesce(reviewCount, 0), 0))),
    reviewTotal INTEGER AS (googleWeight + vrCount),
    score REAL AS (
      (${SIRA_ONSEL.puan * SIRA_ONSEL.yorum}.0 + coalesce(rating, 0) * googleWeight
        + coalesce(vrRating, 0) * vrCount) / (${SIRA_ONSEL.yorum} + reviewTotal)));
  CREATE INDEX places_position ON places (lat, lng);
  CREATE INDEX places_region ON places (il, ilce);
  CREATE INDEX places_shop ON places (shopId) WHERE shopId IS NOT NULL;

  CREATE VIEW listed_places AS
    SELECT p.*, coalesce(s.verification = 'verified', 0) AS member,
      coalesce(s.verification = 'verified' AND a.credits > 0 AND NOT a.paused AND EXISTS (
        SELECT 1 FROM shop_modules m WHERE m.shopId = p.shopId AND m.moduleId = 'directory'
      ), 0) AS sponsored
    FROM places p LEFT JOIN shops s ON s.id = p.shopId LEFT JOIN shop_ads a ON a.shopId = p.shopId
    WHERE p.hidden = 0 AND p.missed < ${KAPANMIS_ESIK};
`

/** What an outside record says of a place. All but the category and the rating are the owner's to change. */
export interface YerBilgisi {
  name: string
  category: string | null
  il: string | null
  ilce: string | null
  mahalle: string | null
  address: string | null
  lat: number
  lng: number
  phone: string | null
  website: string | null
  /** As JSON. */
  openHours: string | null
  rating: number | null
  reviewCount: number | null
  mapsUrl: string | null
}

export interface YerSatiri extends YerBilgisi {
  id: string
  /** What the owner chose. */
  businessType: string | null
  locationSetBy: string | null
  pro: number
  vrRating: number | null
  vrCount: number
  shopId: string | null
  outside: string | null
  member: number
  sponsored: number
}

/** The place as everybody sees it; one that isn't listed isn't there. */
export function yerBul(db: Veritabani, id: string | undefined): YerSatiri {
  const yer = db.tek<YerSatiri>('SELECT * FROM listed_places WHERE id = ?', id)
  if (!yer) throw bulunamadi('Bu dükkân haritada yok.')
  return yer
}

type Sutunlar = Partial<YerBilgisi> &
  Partial<Pick<YerSatiri, 'businessType' | 'locationSetBy' | 'shopId' | 'outside'>> & {
    missed?: number
  }

/** A place is found by its folded name, which goes along with the name. */
export const yerSutunlari = <Alanlar extends Sutunlar>(alanlar: Alanlar) =>
  alanlar.name === undefined ? alanlar : { ...alanlar, searchName: katla(alanlar.name) }

export function yerDegistir(db: Veritabani, id: string, alanlar: Sutunlar): void {
  const sutunlar = yerSutunlari(alanlar)
  const atamalar = Object.keys(sutunlar).map((sutun) => `${sutun} = ?`)
  db.yaz(`UPDATE places SET ${atamalar.join(', ')} WHERE id = ?`, ...Object.values(sutunlar), id)
}

/** Places by their ids, in that order. */
export function yerleriOku(db: Veritabani, idler: readonly string[]): Place[] {
  const satirlar = db.hepsi<YerSatiri>(
    'SELECT y.* FROM json_each(?) s JOIN listed_places y ON y.id = s.value ORDER BY s.key',
    JSON.stringify(idler),
  )
  return satirlar.map((yer) => ({
    id: yer.id,
    name: yer.name,
    type: isletmeTuru({ ...yer, secilen: yer.businessType }),
    member: Boolean(yer.member),
    sponsored: Boolean(yer.sponsored),
    pro: Boolean(yer.pro),
    lat: yer.lat,
    lng: yer.lng,
    km: null,
    category: yer.category,
    mahalle: yer.mahalle,
    ilce: yer.ilce,
    il: yer.il,
    address: yer.address,
    phone: yer.phone,
    website: yer.website,
    openHours: yer.openHours && JSON.parse(yer.openHours),
    rating: yer.rating,
    reviewCount: yer.reviewCount,
    vrRating: yer.vrRating,
    vrCount: yer.vrCount,
  }))
}
