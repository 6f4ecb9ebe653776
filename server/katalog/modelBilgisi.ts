import type { ModelOzellik } from '@/domain'
import { sonKur } from '../fiyat/kur/kurKaydi'
import type { Veritabani } from '../veritabani'
import { type KatalogModeli, katalogOku } from './katalog'
import { yurtDisiFiyat } from './yurtDisiFiyat'

/** A model's specifications. Of an unknown one there are none. */
export function modelBilgisi(
  db: Veritabani,
  aranan: Pick<KatalogModeli, 'brand' | 'model'>,
  simdi: number,
): ModelOzellik {
  const bilgi = katalogOku(db, simdi).modeller.find(
    ({ brand, model }) => brand === aranan.brand && model === aranan.model,
  )
  return {
    specs: bilgi?.specs ?? [],
    source: bilgi?.specSource ?? null,
    url: bilgi?.specUrl ?? null,
    gsmUrl: bilgi?.gsmUrl ?? null,
    photo: bilgi?.largePhoto ? { large: bilgi.largePhoto } : null,
    abroad: bilgi?.abroad ?? false,
    abroadPrice: bilgi?.abroad ? disFiyat(db, bilgi) : null,
  }
}

function disFiyat(db: Veritabani, { pricesAbroad }: KatalogModeli): ModelOzellik['abroadPrice'] {
  const kur = sonKur(db)
  const fiyat = yurtDisiFiyat(pricesAbroad, kur?.usdTry ?? null)
  return (
    fiyat && {
      text: fiyat.metin,
      approxTry: fiyat.yaklasikTry,
      rateFallback: kur?.isFallback ?? false,
    }
  )
}
