import { z } from 'zod'
import { CatalogQuery, PublicCompareQuery, PublicPickBody, sorguSayisi } from '@/contract'
import type {
  IkinciElYaniti,
  IlanlarYaniti,
  KatalogYaniti,
  KiyasYaniti,
  MarkalarYaniti,
  ModellerYaniti,
  ModelOzellik,
  SecimYaniti,
  SifirYaniti,
} from '@/domain'
import { ISLEM_SEMASI } from '../fiyat/islem'
import { KUR_SEMASI, sonKur } from '../fiyat/kur/kurKaydi'
import { bulunamadi } from '../hata'
import type { Veritabani } from '../veritabani'
import { type Aile, Dosya, type Isleyici, type Istek, type Yollar } from '../yollar'
import { FOTO_SEMASI, fotoOku } from './foto'
import { ikinciElSatirlari } from './ikinciElFiyat'
import { KATALOG_SEMASI, katalogDizini, katalogOku, misafirModelleri } from './katalog'
import { modelBilgisi } from './modelBilgisi'
import { kiyasla, telefonOner } from './pazar'
import { SURUM_SEMASI, saklanan } from './saklanan'
import { SIFIR_FIYAT_SEMASI, sifirIlanlari, sifirSatirlari } from './sifirFiyat'
import { KATALOG_ISLERI } from './toplama'

export { pazarDoldur } from './doldur'

/** The phone catalog and its market: the same for guests and for shops. */
export const katalogAilesi: Aile = {
  sema: [
    KATALOG_SEMASI,
    FOTO_SEMASI,
    SIFIR_FIYAT_SEMASI,
    ISLEM_SEMASI,
    KUR_SEMASI,
    SURUM_SEMASI,
  ].join('\n'),
  isler: KATALOG_ISLERI,
  yollar(yol) {
    misafirYollari(yol)
    uyeYollari(yol)
  },
}

/** A reply that everybody gets, written out once for as long as it stays the same. */
function ortakYanit<T>(hesapla: (db: Veritabani, simdi: number) => T): Isleyici<Istek> {
  const metin = saklanan((db, simdi) => JSON.stringify(hesapla(db, simdi)))
  return ({ db, simdi }) => new Dosya(metin(db, simdi), 'application/json')
}

const sifirYaniti = ortakYanit(
  (db, simdi): SifirYaniti => ({ items: [...sifirSatirlari(db, simdi).values()] }),
)

const ModelSorgusu = z.object({ brand: z.string().max(60), model: z.string().max(80) })
const IlanSorgusu = ModelSorgusu.extend({ gb: sorguSayisi(z.number().int()) })

function misafirYollari(yol: Yollar): void {
  yol.acik(
    'GET',
    '/public/fiyat/modeller',
    {},
    ortakYanit((db, simdi): ModellerYaniti => {
      const katalog = katalogOku(db, simdi)
      return { items: misafirModelleri(katalog), brands: katalog.markalar }
    }),
  )
  yol.acik('GET', '/public/fiyat/sifir', {}, sifirYaniti)
  yol.acik(
    'GET',
    '/public/fiyat/ilanlar',
    { sorgu: IlanSorgusu },
    ({ db, simdi, sorgu }): IlanlarYaniti => {
      const { gb: storageGb, ...model } = sorgu
      return { items: sifirIlanlari(db, { ...model, storageGb }, simdi) }
    },
  )
  yol.acik(
    'GET',
    '/public/fiyat/ikinci-el',
    {},
    ortakYanit((db, simdi): IkinciElYaniti => {
      const kur = sonKur(db)
      return {
        items: ikinciElSatirlari(db, simdi),
        rate: kur && { usdTry: kur.usdTry, isFallback: kur.isFallback },
      }
    }),
  )
  yol.acik(
    'GET',
    '/public/fiyat/ozellik',
    { sorgu: ModelSorgusu },
    ({ db, simdi, sorgu }): ModelOzellik => modelBilgisi(db, sorgu, simdi),
  )
  yol.acik(
    'GET',
    '/public/fiyat/karsilastir',
    { sorgu: PublicCompareQuery },
    ({ db, simdi, sorgu }): KiyasYaniti => ({ items: kiyasla(db, sorgu.ids, simdi) }),
  )
  yol.acik(
    'POST',
    '/public/fiyat/secim',
    { govde: PublicPickBody },
    ({ db, simdi, govde }): SecimYaniti => {
      const { budgetTry: butceTry, kind: tur, priorities: oncelikler, musts: zorunlular } = govde
      return telefonOner(db, { butceTry, tur, oncelikler, zorunlular }, simdi)
    },
  )
  yol.acik('GET', '/public/fiyat/foto/:dosya', {}, ({ db, yol }) => {
    const [, hash] = /^([0-9a-f]{64})\.webp$/.exec(yol.dosya ?? '') ?? []
    const foto = hash && fotoOku(db, hash)
    if (!foto) throw bulunamadi('Bu fotoğraf yok.')
    return new Dosya(foto, 'image/webp', { 'cache-control': 'public, max-age=31536000, immutable' })
  })
}

function uyeYollari(yol: Yollar): void {
  yol.hesap(
    'GET',
    '/catalog',
    { sorgu: CatalogQuery },
    ({ db, simdi, sorgu: { q = '', brand, limit } }): KatalogYaniti => ({
      items: katalogDizini(db, simdi).ara(q, brand).slice(0, limit),
    }),
  )
  yol.hesap(
    'GET',
    '/catalog/brands',
    {},
    ({ db, simdi }): MarkalarYaniti => ({ brands: katalogOku(db, simdi).markalar }),
  )
  yol.isletme('GET', '/price-suggestions/new-prices', { modul: 'pricing' }, sifirYaniti)
}
