import type { TlTutar } from '@/domain'
import { iso } from '../../../zaman'
import { renkBul } from '../../renk/renkBul'
import { baslikKirp, enUcuzlar, type PazaryeriIlani, type YeniFiyat } from '../satirlar'
import type { MagazaIlani } from './ilan'
import { type BilinenModel, eslesmeAdaylari, modelEsle } from './modelEsle'

interface YutmaAyari {
  source: string
  /** A maker's own prices hold for every colour. */
  kind?: YeniFiyat['kind']
  warrantyProof: YeniFiyat['warrantyProof']
  gozlem: number
}

export interface YutmaSonucu {
  satirlar: YeniFiyat[]
  /** Titles that name no known model. */
  eslesmeyen: string[]
  ilanlar: PazaryeriIlani[]
}

const EN_KUCUK_HAFIZA = 16
const EN_UZUN_SATICI = 80

/** Prices compare only within one such product of one store. */
const urunAnahtari = ({ brand, model, storageGb, color, store }: YeniFiyat) => [
  brand,
  model,
  storageGb,
  color,
  store,
]

/**
 * The best price of each store for each product. Of a marketplace every seller's best price is kept
 * as a listing, and the best of all sellers stands as the marketplace's own.
 */
export function yutmaSatirlari(
  ilanlar: readonly MagazaIlani[],
  modeller: readonly BilinenModel[],
  ayar: YutmaAyari,
): YutmaSonucu {
  const satirYaz = satirYazici(modeller, ayar)
  const magazalar: YeniFiyat[] = []
  const saticilar: { priceTry: TlTutar; satir: YeniFiyat; ilan: PazaryeriIlani }[] = []
  const eslesmeyen = new Set<string>()

  for (const ilan of ilanlar) {
    const satir = satirYaz(ilan)
    if (!satir) eslesmeyen.add(ilan.baslik)
    else if (!ilan.pazaryeri) magazalar.push(satir)
    else {
      const { brand, model, storageGb, color, priceTry, title, observedAt } = satir
      const urun = { brand, model, storageGb, color, priceTry, title, observedAt }
      const seller = ilan.saticiBilinmez ? null : ilan.magaza.slice(0, EN_UZUN_SATICI)
      saticilar.push({
        priceTry,
        satir: { ...satir, store: ilan.pazaryeri },
        ilan: { ...urun, marketplace: ilan.pazaryeri, seller, url: ilan.baglanti },
      })
    }
  }

  const saticiBasina = enUcuzlar(saticilar, ({ satir, ilan }) => [
    ...urunAnahtari(satir),
    ilan.seller,
  ])
  const pazaryerleri = saticiBasina.map(({ satir }) => satir)
  return {
    satirlar: [...enUcuzlar(magazalar, urunAnahtari), ...enUcuzlar(pazaryerleri, urunAnahtari)],
    eslesmeyen: [...eslesmeyen],
    ilanlar: saticiBasina.map(({ ilan }) => ilan),
  }
}

function satirYazici(
  modeller: readonly BilinenModel[],
  { source, kind = 'market', warrantyProof, gozlem }: YutmaAyari,
): (ilan: MagazaIlani) => YeniFiyat | null {
  const adaylar = eslesmeAdaylari(modeller)
  return ({ magaza, baslik, fiyatTry, baglanti }) => {
    const eslesen = modelEsle(baslik, adaylar)
    if (!eslesen || eslesen.hafizaGb < EN_KUCUK_HAFIZA) return null
    const { marka, model, hafizaGb, renkler } = eslesen
    return {
      brand: marka,
      model,
      storageGb: hafizaGb,
      color: kind === 'official' ? null : renkBul(baslik, renkler),
      source,
      kind,
      store: magaza,
      priceTry: fiyatTry,
      url: baglanti,
      title: baslikKirp(baslik),
      warrantyProof,
      observedAt: iso(gozlem),
    }
  }
}
