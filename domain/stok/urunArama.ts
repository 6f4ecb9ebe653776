import { katla, puanlayan } from '../temel/arama'
import { barkodTemizle } from './barkod'
import { PARCA_KATEGORISI, type StokKategorisi, type StokUrunu } from './urun'

type ArananUrun = Pick<StokUrunu, 'name' | 'barcode' | 'categoryId'>

type KategoriAdi = (kategoriId: string) => string | null | undefined

export interface UrunDizini<Urun> {
  /** Best first; all of them in their own order while nothing is typed. */
  ara(sorgu: string): Urun[]
}

/** Shorter pieces would find half the shop. */
const EN_KISA_BARKOD_PARCASI = 3

const katlananlar = new WeakMap<ArananUrun, { ad: string; barkod: string }>()

/** Folding thousands takes long, and most are the same products when the list has been read again. */
function urunuKatla(urun: ArananUrun) {
  const katli = katlananlar.get(urun) ?? { ad: katla(urun.name), barkod: katla(urun.barcode ?? '') }
  katlananlar.set(urun, katli)
  return katli
}

/**
 * Folds the products once, so that each key press only compares. Build it where the list changes, not
 * where the typed text does.
 */
export function urunDizini<Urun extends ArananUrun>(
  urunler: readonly Urun[],
  kategoriAdi: KategoriAdi,
): UrunDizini<Urun> {
  const kategoriler = new Map<string, string>()
  const katlilar = urunler.map((urun) => {
    const { categoryId } = urun
    const kategori = kategoriler.get(categoryId) ?? katla(kategoriAdi(categoryId) ?? '')
    kategoriler.set(categoryId, kategori)
    const { ad, barkod } = urunuKatla(urun)
    return { urun, barkod, metin: { ad, metin: kategori ? `${ad} ${kategori}` : ad } }
  })
  return {
    ara(sorgu) {
      const kod = barkodTemizle(sorgu)
      if (!kod) return [...urunler]
      const okutulan = urunler.filter(({ barcode }) => barcode === kod)
      if (okutulan.length) return okutulan

      const parca = kod.length < EN_KISA_BARKOD_PARCASI ? null : katla(kod)
      const adPuani = puanlayan(sorgu)
      const siralar: Urun[][] = [[], [], [], [], []]
      for (const { urun, metin, barkod } of katlilar) {
        const puan = adPuani(metin) ?? (parca && barkod.includes(parca) ? 4 : null)
        if (puan !== null) siralar[puan]?.push(urun)
      }
      return siralar.flat()
    },
  }
}

/** Products for a search box: the one with this barcode alone, or else by name, category and barcode. */
export function urunAra<Urun extends ArananUrun>(
  urunler: readonly Urun[],
  sorgu: string,
  kategoriAdi: KategoriAdi,
): Urun[] {
  return urunDizini(urunler, kategoriAdi).ara(sorgu)
}

const SERVIS_PARCA_SINIRI = 8

type ArananParca = ArananUrun & Pick<StokUrunu, 'active'>

/** What a repair may need: the spare parts, or whatever is searched for. */
export function parcaDizini<Urun extends ArananParca>(
  urunler: readonly Urun[],
  kategoriler: readonly StokKategorisi[],
): UrunDizini<Urun> {
  const adlar = new Map(kategoriler.map(({ id, name }) => [id, name]))
  const satilanlar = urunler.filter(({ active }) => active)
  const parcalar = satilanlar.filter(({ categoryId }) => adlar.get(categoryId) === PARCA_KATEGORISI)
  const dizin = urunDizini(satilanlar, (id) => adlar.get(id))
  return { ara: (sorgu) => (sorgu.trim() ? dizin.ara(sorgu) : parcalar) }
}

export function servisParcaAdaylari<Urun extends ArananParca>(
  urunler: readonly Urun[],
  kategoriler: readonly StokKategorisi[],
  sorgu: string,
  sinir = SERVIS_PARCA_SINIRI,
): Urun[] {
  return parcaDizini(urunler, kategoriler).ara(sorgu).slice(0, sinir)
}
