import { bugun, katla, MARKA_LOGOLARI } from '@/domain'
import { fiyatDoldur } from '../../fiyat/doldur'
import { islemYaz } from '../../fiyat/islem'
import { kurYaz } from '../../fiyat/kur/kurKaydi'
import { rastgele } from '../../rastgele'
import type { Veritabani } from '../../veritabani'
import { DAKIKA, GUN, iso } from '../../zaman'
import { fotoYaz } from '../foto'
import { hafizaYaz, modelYaz, type YeniModel } from '../katalog'
import { sifirFiyatYaz } from '../sifirFiyat'
import { ailesi, PIYASA_KURU } from './degerler'
import { MARKALAR } from './digerleri'
import { gorunusu, modelRenkleri } from './gorunus'
import { agDukkanlari, type SatilanTelefon, telefonIslemleri } from './islemler'
import { butunModeller, type PazarModeli, taninanModeller, yurtDisindaMi } from './model'
import { OZEL } from './ozel'
import { ozellikYaz } from './ozellikler'
import { sifirFiyatlari } from './sifirFiyatlar'

/**
 * Fills the catalog and its market: with the phones that everybody knows, or with ten years of
 * phones. The same phone has the same prices in both.
 */
export function pazarDoldur(db: Veritabani, boy: 'taninan' | 'hepsi', simdi: number): void {
  const modeller = boy === 'hepsi' ? butunModeller() : taninanModeller()
  const cikanlar = modeller.filter(({ cikis }) => !cikis || cikis <= bugun(simdi))
  db.islem(() => {
    const ag = { dukkanlar: agDukkanlari(), kur: kurlariYaz(db, simdi) }
    markalariYaz(db, cikanlar)
    const satilanlar: SatilanTelefon[] = []
    for (const telefon of cikanlar) {
      const modelId = modelYaz(db, {
        ...modelBilgisi(telefon),
        ...fotoYaz(db, gorunusu(telefon)),
      })
      for (const gb of telefon.hafizalar) {
        const catalogId = hafizaYaz(db, modelId, gb)
        for (const fiyat of sifirFiyatlari(telefon, gb, simdi)) {
          sifirFiyatYaz(db, { ...fiyat, catalogId })
        }
        satilanlar.push({ telefon, gb, catalogId })
      }
    }
    fiyatDoldur(db, simdi)
    // What a phone is worth is worked out as for any shop, so that trades and suggestions agree.
    const islemler = satilanlar.flatMap((satilan) => telefonIslemleri(db, satilan, ag, simdi))
    for (const islem of islemler) islemYaz(db, islem)
  })
}

function markalariYaz(db: Veritabani, modeller: readonly PazarModeli[]): void {
  const olanlar = new Set(modeller.map(({ brand }) => brand))
  MARKALAR.forEach((name, sort) => {
    if (!olanlar.has(name)) return
    const logo = katla(name)
    db.ekle('phone_brands', { name, logo: logo in MARKA_LOGOLARI ? logo : null, sort })
  })
}

function modelBilgisi(telefon: PazarModeli): YeniModel {
  const { brand, model, cikis, usd } = telefon
  const abroad = yurtDisindaMi(telefon)
  const arama = encodeURIComponent(`${brand} ${model}`)
  const ozellikler = OZEL[model]?.ozelliksiz
    ? {}
    : {
        specs: ozellikYaz(telefon),
        specSource: 'gsmarena',
        gsmUrl: `https://www.gsmarena.com/results.php3?sQuickSearch=yes&sName=${arama}`,
      }
  return {
    brand,
    model,
    releaseDate: cikis,
    family: ailesi(telefon),
    colors: modelRenkleri(telefon),
    ...ozellikler,
    abroad,
    pricesAbroad: abroad
      ? [
          { currency: 'USD', amount: usd.toFixed(2) },
          { currency: 'EUR', amount: (usd * 1.1).toFixed(2) },
        ]
      : [],
  }
}

const KUR_GUNU = 730
const GUNLUK_ARTIS = 0.00065

/** One reading a day, and the newest from a moment ago. Returns the rate of so many days ago. */
function kurlariYaz(db: Veritabani, simdi: number): (gunOnce: number) => string {
  const sans = rastgele('kur')
  const kurlar = Array.from({ length: KUR_GUNU }, (_, gunOnce) => {
    const oynama = gunOnce === 0 ? 0 : 0.004 * (sans() - 0.5)
    return (PIYASA_KURU * Math.exp(-GUNLUK_ARTIS * gunOnce + oynama)).toFixed(4)
  })
  kurlar.forEach((usdTry, gunOnce) => {
    const receivedAt = iso(simdi - gunOnce * GUN - DAKIKA)
    kurYaz(db, { usdTry, source: 'piyasa', isFallback: false, receivedAt })
  })
  return (gunOnce) => kurlar[gunOnce] ?? ''
}
