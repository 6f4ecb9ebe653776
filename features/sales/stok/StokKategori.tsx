import type { StokKategorisi } from '@/domain'
import { AdListesi, useStokKatalog, YeniAd } from '@/features/records'
import { Bekleme, Bos, Sayfa } from '@/ui'
import { useKategoriYaz } from './sorgular'

/** The categories that the owner offers for new products. */
export function StokKategori() {
  const katalog = useStokKatalog()
  return (
    <Sayfa okumalar={[katalog]}>
      {!katalog.data ? (
        <Bekleme okumalar={[katalog]} />
      ) : katalog.data.owner ? (
        <Kategoriler kategoriler={katalog.data.categories} />
      ) : (
        <Bos baslik="Kategorileri işletme sahibi düzenler" simge="lock" />
      )}
    </Sayfa>
  )
}

function Kategoriler({ kategoriler }: { kategoriler: readonly StokKategorisi[] }) {
  const kayit = useKategoriYaz()
  return (
    <>
      <YeniAd
        etiket="Yeni kategori"
        kayit={kayit}
        testID="stok-kategori"
        yeni={(name) => ({ name })}
      />
      <AdListesi
        adlar={kategoriler}
        baslik="Kategoriler"
        degisen={(kategori) => kategori satisfies StokKategorisi}
        kayit={kayit}
        not="Kapatılan kategori yeni üründe çıkmaz; eski ürünler etkilenmez."
        testID="stok-kategori"
      />
    </>
  )
}
