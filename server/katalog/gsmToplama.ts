import { katla } from '@/domain'
import { aileOnerisi } from '../fiyat/dayanak/aile'
import type { Veritabani } from '../veritabani'
import { katalogCiftleri } from './ciftler'
import { fotoYaz } from './foto'
import { hafizaYaz, type KatalogModeli, katalogOku, modelYaz } from './katalog'
import {
  adrestekiSayfa,
  type GsmCihazi,
  gsmAdres,
  gsmCihaz,
  gsmKiyas,
  gsmListe,
  gsmMarkalar,
  gsmResimler,
  gsmTeslimati,
  kayitliResim,
  kayitliSayfa,
} from './okuyucular'
import { teslimAl } from './teslimAl'

// The specification site: from its makers to their phones, and to what each page tells of a phone.

/** The text of the page to which a link on the site leads. */
type Oku = (yol: string) => string | undefined

export function gsmTopla(db: Veritabani, simdi: number): void {
  const oku: Oku = (yol) => adrestekiSayfa(gsmAdres(yol), simdi)?.html
  const markalar = katalogOku(db, simdi).markalar.map(({ name }) => name)
  const cihazlar = new Map(
    [
      ...markalarinTelefonlari(kayitliSayfa('gsm-markalar', simdi).html, markalar, oku),
      ...gsmKiyas(kayitliSayfa('gsm-kiyas', simdi).html),
    ].map((cihaz) => [cihaz.gsmId, cihaz]),
  )
  for (const cihaz of cihazlar.values()) {
    const marka = markalar.find((ad) => katla(cihaz.ad).startsWith(`${katla(ad)} `))
    if (marka) cihazAl(db, cihaz, marka, simdi, oku)
  }
}

/** The phones that a maker in our catalog has announced. */
function markalarinTelefonlari(sayfa: string, markalar: readonly string[], oku: Oku): GsmCihazi[] {
  const bilinen = new Set(markalar.map(katla))
  return gsmMarkalar(sayfa)
    .filter(({ ad }) => bilinen.has(katla(ad)))
    .flatMap(({ yol }) => listedekiler(yol, oku))
    .filter(({ tur, duyuruldu }) => tur === 'telefon' && duyuruldu)
    .flatMap(({ yol }) => {
      const html = oku(yol)
      return html === undefined ? [] : gsmCihaz(html)
    })
}

function listedekiler(ilkSayfa: string, oku: Oku): ReturnType<typeof gsmListe>['cihazlar'] {
  const cihazlar = []
  const gidilenler = new Set<string>()
  let yol: string | null = ilkSayfa
  while (yol !== null && !gidilenler.has(yol)) {
    gidilenler.add(yol)
    const html = oku(yol)
    if (html === undefined) break
    const liste = gsmListe(html)
    cihazlar.push(...liste.cihazlar)
    yol = liste.sonraki
  }
  return cihazlar
}

function cihazAl(db: Veritabani, cihaz: GsmCihazi, brand: string, simdi: number, oku: Oku): void {
  const ad = { brand, model: cihaz.ad.slice(brand.length + 1) }
  const { modeller } = katalogOku(db, simdi)
  const bilinen = modeller.find(({ brand, model }) => brand === ad.brand && model === ad.model)
  if (!bilinen && !yeniModelYaz(db, ad, cihaz, modeller)) return

  const { specs, modelColors } = gsmTeslimati(cihaz, ad)
  // The maker's own names for its colours are better than translated ones.
  teslimAl(db, { specs, modelColors: bilinen?.colors.length ? [] : modelColors })
  db.yaz(
    'UPDATE phone_models SET gsmUrl = ?, pricesAbroad = ? WHERE brand = ? AND model = ?',
    gsmAdres(cihaz.yol),
    JSON.stringify(cihaz.fiyatlar.map(({ para, tutar }) => ({ currency: para, amount: tutar }))),
    ad.brand,
    ad.model,
  )
  const gorunus = bilinen?.photo ? null : fotografi(cihaz, oku)
  if (!gorunus) return
  const { photo, largePhoto } = fotoYaz(db, gorunus)
  db.yaz(
    'UPDATE phone_models SET photo = ?, largePhoto = ? WHERE brand = ? AND model = ?',
    photo,
    largePhoto,
    ad.brand,
    ad.model,
  )
}

/** The first picture of a phone that can be had. */
function fotografi({ foto, resimSayfasi }: GsmCihazi, oku: Oku) {
  const sayfa = resimSayfasi && oku(resimSayfasi)
  const adresler = [...(foto ? [foto] : []), ...(sayfa ? gsmResimler(sayfa) : [])]
  for (const adres of adresler) {
    const resim = kayitliResim(adres)
    if (resim) return resim
  }
  return null
}

/**
 * A phone on sale that the catalog doesn't have is one that Turkey hasn't seen yet. Unless it may be one
 * under another name: a model that came in twice would have its prices parted between the two.
 */
function yeniModelYaz(
  db: Veritabani,
  ad: Pick<KatalogModeli, 'brand' | 'model'>,
  { durum, cikis, hafizalar }: GsmCihazi,
  modeller: readonly KatalogModeli[],
): boolean {
  if (durum !== 'satista') return false
  const ciftler = katalogCiftleri([ad, ...modeller])
  if (ciftler.some(({ a, b }) => a === ad || b === ad)) return false
  const satirlar = modeller.map((model) => ({ ...model, source: 'catalog' }))
  const modelId = modelYaz(db, {
    ...ad,
    // Of some phones only the month is known, or the year.
    releaseDate: cikis && `${cikis}-01-01`.slice(0, 10),
    family: aileOnerisi(ad.brand, ad.model, satirlar, null)?.family ?? null,
    abroad: true,
  })
  for (const gb of new Set(hafizalar.map(({ depolamaGb }) => depolamaGb))) {
    hafizaYaz(db, modelId, gb)
  }
  return true
}
