import {
  type AreaQuery,
  BOX_LIMIT,
  type BoxQuery,
  type NearbyQuery,
  type SearchQuery,
} from '@/contract'
import { type IllerYaniti, type Konum, katla, metre, type Place, type YerlerYaniti } from '@/domain'
import type { Veritabani } from '../veritabani'
import { IL_ILCELERI } from './dolum'
import { yerleriOku } from './yer'

/** Which places a map, a list or a search is shown. */

interface Parca {
  sql: string
  degerler: readonly (string | number)[]
}

interface Secim {
  kosullar: readonly Parca[]
  sira?: Parca
  enCok: number
  atla?: number
}

/** As `bolgeSirasi` has it. Between equals the id decides, so that pages don't overlap. */
const EN_IYILER: Parca = {
  sql: 'sponsored DESC, pro DESC, score DESC, reviewTotal DESC, member DESC, searchName, id',
  degerler: [],
}

/** Only ids are put in order: whole places are read for those that are left. */
function yerleriSec(
  db: Veritabani,
  { kosullar, sira = EN_IYILER, enCok, atla = 0 }: Secim,
): Place[] {
  const secilen = db.hepsi<{ id: string }>(
    `SELECT id FROM listed_places WHERE ${kosullar.map(({ sql }) => sql).join(' AND ')}
     ORDER BY ${sira.sql} LIMIT ? OFFSET ?`,
    ...[...kosullar, sira].flatMap(({ degerler }) => degerler),
    enCok,
    atla,
  )
  return yerleriOku(
    db,
    secilen.map(({ id }) => id),
  )
}

const kutuda = ({ s, w, n, e }: BoxQuery): Parca => ({
  sql: 'lat BETWEEN ? AND ? AND lng BETWEEN ? AND ?',
  degerler: [s, n, w, e],
})

const bolgede = (sutun: 'il' | 'ilce', ad: string | undefined): Parca[] =>
  ad ? [{ sql: `${sutun} = ?`, degerler: [ad] }] : []

/** Every word that was typed, wherever it stands in the name. */
const adinda = (aranan = ''): Parca[] =>
  katla(aranan)
    .split(' ')
    .filter(Boolean)
    .map((kelime) => ({ sql: 'instr(searchName, ?)', degerler: [kelime] }))

export const alandakiler = (db: Veritabani, kutu: BoxQuery): YerlerYaniti => ({
  places: yerleriSec(db, { kosullar: [kutuda(kutu)], enCok: BOX_LIMIT }),
})

export const bolgedekiler = (db: Veritabani, { il, ilce, q, sayfa }: AreaQuery): YerlerYaniti => ({
  places: yerleriSec(db, {
    kosullar: [...bolgede('il', il), ...bolgede('ilce', ilce), ...adinda(q)],
    enCok: BOX_LIMIT,
    atla: (sayfa - 1) * BOX_LIMIT,
  }),
})

/** Provinces and districts that have a place, as the Turkish alphabet has them. */
export function illerYaniti(db: Veritabani): IllerYaniti {
  const olanlar = Map.groupBy(
    db.hepsi<{ il: string; ilce: string }>('SELECT DISTINCT il, ilce FROM listed_places'),
    ({ il }) => il,
  )
  const alfabe = new Intl.Collator('tr')
  const cities = Object.entries(IL_ILCELERI).flatMap(([il, ilceler]) => {
    const ildekiler = olanlar.get(il)?.map(({ ilce }) => ilce)
    const secilir = ilceler.filter((ilce) => ildekiler?.includes(ilce))
    return ildekiler ? [{ il, ilceler: secilir.sort(alfabe.compare) }] : []
  })
  return { cities: cities.sort((a, b) => alfabe.compare(a.il, b.il)) }
}

// --- Around a position

const KM_DERECE = 1 / 111.19

/** How much shorter a degree of longitude is than one of latitude. */
const boylamOrani = ({ lat }: Konum) => Math.max(Math.cos((lat * Math.PI) / 180), 0.01)

const enYakinlar = (konum: Konum): Parca => ({
  sql: 'pow(lat - ?, 2) + pow((lng - ?) * ?, 2), id',
  degerler: [konum.lat, konum.lng, boylamOrani(konum)],
})

/** To ten metres. */
const uzakligiyla = (konum: Konum, yerler: readonly Place[]): (Place & { km: number })[] =>
  yerler.map((yer) => ({ ...yer, km: Math.round(metre(konum, yer) / 10) / 100 }))

/** Members whom the nearest places of a crowded town would leave no room for. */
const EN_AZ_UYE = 20

export function yakindakiler(db: Veritabani, { km, ...konum }: NearbyQuery): YerlerYaniti {
  const boy = km * KM_DERECE
  const en = boy / boylamOrani(konum)
  const { lat, lng } = konum
  const kutu = kutuda({ s: lat - boy, n: lat + boy, w: lng - en, e: lng + en })
  const uye = { sql: 'shopId IS NOT NULL AND member', degerler: [] }
  const sira = enYakinlar(konum)
  const yerler = [
    ...yerleriSec(db, { kosullar: [kutu], sira, enCok: BOX_LIMIT }),
    ...yerleriSec(db, { kosullar: [uye, kutu], sira, enCok: EN_AZ_UYE }),
  ]
  const tekTek = [...new Map(yerler.map((yer) => [yer.id, yer])).values()]
  return {
    places: uzakligiyla(konum, tekTek)
      .filter((yer) => yer.km <= km)
      .sort((a, b) => a.km - b.km),
  }
}

const EN_COK_BULUNAN = 50

/** The nearest ones where there is a position, else the best of the province or of the country. */
export function aranan(db: Veritabani, { q, lat, lng, il }: SearchQuery): YerlerYaniti {
  const kosullar = [...adinda(q), ...bolgede('il', il)]
  if (lat === undefined || lng === undefined) {
    return { places: yerleriSec(db, { kosullar, enCok: EN_COK_BULUNAN }) }
  }
  const konum = { lat, lng }
  const yakinlar = yerleriSec(db, { kosullar, sira: enYakinlar(konum), enCok: EN_COK_BULUNAN })
  return { places: uzakligiyla(konum, yakinlar) }
}
