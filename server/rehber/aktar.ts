import { randomUUID } from 'node:crypto'
import { CALISMA_GUNLERI } from '@/domain'
import type { Veritabani } from '../veritabani'
import { iso } from '../zaman'
import {
  type DisYer,
  gorunmemeSayaci,
  type Ilce,
  kapanmisSayilabilir,
  type OkunanTarama,
  readScrape,
} from './dolum'
import { type YerBilgisi, yerDegistir, yerSutunlari } from './yer'

/** The last scan of each district, and how many places it found. */
export const TARAMA_SEMASI = `
  CREATE TABLE place_scans (
    il TEXT NOT NULL, ilce TEXT NOT NULL, at TEXT NOT NULL, found INTEGER NOT NULL,
    PRIMARY KEY (il, ilce));
`

/** Takes in what the scan of a district brought home, and tells what was left out. */
export function taramayiIsle(
  db: Veritabani,
  { il, ilce }: Ilce,
  metin: string,
  simdi: number,
): OkunanTarama['skip'] {
  const { rows, skip } = readScrape(metin)
  const gorulen = new Set(rows.map((yer) => yeriYaz(db, yer)))
  const onceki = db.tek<{ found: number }>(
    'SELECT found FROM place_scans WHERE il = ? AND ilce = ?',
    il,
    ilce,
  )
  if (onceki) {
    const sayilir = kapanmisSayilabilir(rows.length, onceki.found)
    // A place that a shop stands up for is open, whatever the map service shows.
    const ilcedekiler = db.hepsi<{ id: string; missed: number }>(
      'SELECT id, missed FROM places WHERE il = ? AND ilce = ? AND shopId IS NULL',
      il,
      ilce,
    )
    for (const { id, missed } of ilcedekiler.filter((yer) => !gorulen.has(yer.id))) {
      yerDegistir(db, id, { missed: gorunmemeSayaci(missed, false, sayilir) })
    }
  }
  db.yaz(
    'INSERT OR REPLACE INTO place_scans (il, ilce, at, found) VALUES (?, ?, ?, ?)',
    il,
    ilce,
    iso(simdi),
    rows.length,
  )
  return skip
}

/** What the owner has changed stays; its record's own words are kept beside it. */
function yeriYaz(db: Veritabani, yer: DisYer): string {
  const { sourceId } = yer
  const bilgi = yerBilgisi(yer)
  const kayitli = db.tek<{ id: string; outside: string | null }>(
    'SELECT id, outside FROM places WHERE sourceId = ?',
    sourceId,
  )
  if (!kayitli) {
    const id = randomUUID()
    db.ekle('places', { id, sourceId, ...yerSutunlari(bilgi) })
    return id
  }
  const { id, outside } = kayitli
  const sahibinki = Object.keys(outside ? JSON.parse(outside) : {})
  const ayir = (sahibinin: boolean) =>
    Object.fromEntries(
      Object.entries(bilgi).filter(([alan]) => sahibinki.includes(alan) === sahibinin),
    )
  yerDegistir(db, id, { ...ayir(false), outside: outside && JSON.stringify(ayir(true)), missed: 0 })
  return id
}

const yerBilgisi = (yer: DisYer): YerBilgisi => ({
  name: yer.name,
  category: yer.category,
  il: yer.il,
  ilce: yer.ilce,
  mahalle: yer.mahalle,
  address: yer.address,
  lat: yer.lat,
  lng: yer.lng,
  phone: yer.phone,
  website: yer.website,
  openHours: saatler(yer.openHours),
  rating: yer.rating,
  reviewCount: yer.reviewCount,
  mapsUrl: yer.mapsUrl,
})

/** Days that the app doesn't know are no use to anybody. */
function saatler(bulunan: DisYer['openHours']): string | null {
  const gunler = CALISMA_GUNLERI.flatMap((gun) => {
    const yazilan = bulunan?.[gun]
    return yazilan?.length ? [[gun, yazilan] as const] : []
  })
  return gunler.length > 0 ? JSON.stringify(Object.fromEntries(gunler)) : null
}
