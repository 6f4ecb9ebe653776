import type { Kimlik, StokKatalogu, StokUrunu, UrunAyrintisi } from '@/domain'
import type { Aile, IsletmeIstegi } from '../yollar'
import { HAREKET_SEMASI, urununHareketleri } from './hareket'
import { KATEGORI_SEMASI, KategoriGovdesi, kategoriler, kategoriYaz } from './kategori'
import { GirisGovdesi, malGirisiYaz, SayimGovdesi, sayimYaz } from './sayim'
import { URUN_SEMASI, UrunGovdesi, urunBul, urunler, urunOku, urunYaz } from './urun'

export { type RaftakiUrun, rafiDoldur, stokDoldur } from './doldur'
export { stokHareketiYaz } from './hareket'
export { urunBul } from './urun'

/** Accessories and spare parts: the owner keeps them, and whoever sells or repairs takes from them. */
export const stokAilesi: Aile = {
  sema: [KATEGORI_SEMASI, URUN_SEMASI, HAREKET_SEMASI].join('\n'),
  yollar(yol) {
    yol.isletme(
      'GET',
      '/stok/katalog',
      GOREN,
      ({ db, isletmeId, rol }): StokKatalogu => ({
        owner: rol === 'owner',
        categories: kategoriler(db, isletmeId),
      }),
    )
    yol.isletme('GET', '/stok/urunler', GOREN, (istek): StokUrunu[] =>
      urunler(istek.db, istek.isletmeId, maliyetli(istek)),
    )
    yol.isletme('GET', '/stok/urun/:id', SATAN, (istek): UrunAyrintisi => {
      const urun = urunBul(istek.db, istek.isletmeId, istek.yol.id)
      return {
        product: urunOku(urun, maliyetli(istek)),
        moves: urununHareketleri(istek.db, urun.id, maliyetli(istek)),
      }
    })

    yol.isletme('POST', '/stok/urun', { ...SAHIP, govde: UrunGovdesi }, (istek): Kimlik => {
      const { db, simdi, isletmeId: shopId, kullaniciId: userId, govde } = istek
      return urunYaz(db, { shopId, userId }, govde, simdi)
    })
    yol.isletme('POST', '/stok/urun/:id/giris', { ...SAHIP, govde: GirisGovdesi }, (istek) =>
      malGirisiYaz(istek.db, yeri(istek), istek.govde, istek.simdi),
    )
    yol.isletme('POST', '/stok/urun/:id/sayim', { ...SAHIP, govde: SayimGovdesi }, (istek) =>
      sayimYaz(istek.db, yeri(istek), istek.govde, istek.simdi),
    )
    yol.isletme(
      'POST',
      '/stok/kategori',
      { ...SAHIP, govde: KategoriGovdesi },
      (istek): Kimlik => kategoriYaz(istek.db, istek.isletmeId, istek.govde),
    )
  },
}

/** Technicians see what there is for their repairs. */
const GOREN = { modul: 'stock', izin: ['stock.sell', 'service.manage'] } as const
const SATAN = { modul: 'stock', izin: 'stock.sell' } as const
const SAHIP = { modul: 'stock', izin: 'stock.manage', sahip: true } as const

type Cagri = IsletmeIstegi<unknown, unknown>

const maliyetli = ({ rol }: Cagri) => rol === 'owner'
const yeri = ({ isletmeId: shopId, kullaniciId: userId, yol: { id: productId = '' } }: Cagri) => ({
  shopId,
  userId,
  productId,
})
