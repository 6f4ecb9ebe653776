import { renkCevir } from '../renk/renkCevir'
import { type AkakceUrunu, akakceYutmaSatirlari, VARSAYILAN_SIFIR_AYAR } from './akakce/fiyat'
import { akakceSayfaAyristir } from './akakce/sayfa'
import type { GsmCihazi } from './gsm/cihaz'
import { gsmAdres } from './gsm/kurallar'
import { mediamarktListeAyristir } from './magaza/mediamarkt'
import type { BilinenModel } from './magaza/modelEsle'
import { vatanListeAyristir } from './magaza/vatan'
import { type YutmaSonucu, yutmaSatirlari } from './magaza/yutma'
import type { Ozellik } from './ozellikler'
import type { ModelOzellikleri, ModelRenkleri, YeniFiyat } from './satirlar'
import type { Sayfa } from './sayfalar'
import { appleOzellikleri } from './uretici/appleOzellik'
import { appleRenkleri } from './uretici/appleRenk'
import { samsungRenkleri } from './uretici/samsungRenk'

// What each kind of page adds to the catalog. A page that its reader doesn't know adds nothing and
// throws.

/** The price comparison's page of one phone in one storage size. */
export function akakceTeslimati(
  { adres, html }: Sayfa,
  urun: AkakceUrunu,
  simdi: number,
): { rows: YeniFiyat[]; specs: ModelOzellikleri[] } {
  const sayfa = akakceSayfaAyristir(html)
  const model = { brand: urun.marka, model: urun.model, source: 'akakce', url: adres }
  return {
    rows: akakceYutmaSatirlari(sayfa, urun, VARSAYILAN_SIFIR_AYAR, simdi),
    specs: ozellikSatiri(model, sayfa.ozellikler),
  }
}

const MAGAZALAR = { vatan: vatanListeAyristir, mediamarkt: mediamarktListeAyristir }

/** A store's list of phones, and the address of the next one. */
export function magazaTeslimati(
  magaza: keyof typeof MAGAZALAR,
  { html }: Sayfa,
  modeller: readonly BilinenModel[],
  simdi: number,
): YutmaSonucu & { sonraki: string | null } {
  const { ilanlar, sonraki } = MAGAZALAR[magaza](html)
  const ayar = { source: magaza, warrantyProof: 'official_seller', gozlem: simdi } as const
  return { ...yutmaSatirlari(ilanlar, modeller, ayar), sonraki }
}

const URETICILER = {
  apple: { brand: 'Apple', renkleriOku: appleRenkleri },
  samsung: { brand: 'Samsung', renkleriOku: samsungRenkleri },
}

/** The colours on a page where a maker sells its phones. */
export function ureticiRenkleri(
  uretici: keyof typeof URETICILER,
  { adres, html }: Sayfa,
): ModelRenkleri[] {
  const { brand, renkleriOku } = URETICILER[uretici]
  return renkleriOku(html).flatMap(({ model, renkler }) =>
    renkSatiri({ brand, model, source: uretici, url: adres }, renkler),
  )
}

/** The specifications of the one or more iPhones that a page of Apple is about. */
export function appleOzellikTeslimati({ adres, html }: Sayfa): ModelOzellikleri[] {
  return appleOzellikleri(html).flatMap(({ model, ozellikler }) =>
    ozellikSatiri({ brand: 'Apple', model, source: 'apple', url: adres }, ozellikler),
  )
}

/** A device of the specification site as the catalog's model that it is. */
export function gsmTeslimati(
  { yol, ozellikler, renkler }: GsmCihazi,
  { brand, model }: Pick<ModelOzellikleri, 'brand' | 'model'>,
): { specs: ModelOzellikleri[]; modelColors: ModelRenkleri[] } {
  const kaynak = { brand, model, source: 'gsmarena', url: gsmAdres(yol) }
  return {
    specs: ozellikSatiri(kaynak, ozellikler),
    modelColors: renkSatiri(
      kaynak,
      renkler.map((renk) => renkCevir(renk).ad),
    ),
  }
}

// A model of which a page tells nothing gets no row: an empty one would be refused.

type Kaynak = Omit<ModelOzellikleri, 'specs'>

function ozellikSatiri(kaynak: Kaynak, ozellikler: readonly Ozellik[]): ModelOzellikleri[] {
  const specs = ozellikler.map(({ ad, deger }) => ({ name: ad, value: deger }))
  return specs.length > 0 ? [{ ...kaynak, specs }] : []
}

const EN_COK_RENK = 30

function renkSatiri(kaynak: Kaynak, renkler: readonly string[]): ModelRenkleri[] {
  const colors = [...new Set(renkler)].slice(0, EN_COK_RENK)
  return colors.length > 0 ? [{ ...kaynak, colors }] : []
}
