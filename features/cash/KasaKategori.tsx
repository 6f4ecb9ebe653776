import { useState } from 'react'
import { type KasaKategorisi, type KasaYonu, YON_ADI } from '@/domain'
import { AdListesi, YeniAd } from '@/features/records'
import { Bekleme, Bos, Sayfa, Secim } from '@/ui'
import { useKasaKatalog, useKategoriYaz } from './sorgular'

const YONLER = (['giris', 'cikis'] as const).map((id) => ({
  id,
  ad: YON_ADI[id],
  testID: `kasa-kat-yon-${id}`,
}))

/** The categories that the owner offers for new moves. */
export function KasaKategori() {
  const katalog = useKasaKatalog()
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

function Kategoriler({ kategoriler }: { kategoriler: readonly KasaKategorisi[] }) {
  const [yon, setYon] = useState<KasaYonu>('cikis')
  const kayit = useKategoriYaz()
  return (
    <>
      <Secim sorgu deger={yon} etiket="Yön" sec={setYon} secenekler={YONLER} />
      <YeniAd
        etiket="Yeni kategori"
        kayit={kayit}
        testID="kasa-kategori"
        yeni={(name) => ({ dir: yon, name })}
      />
      <AdListesi
        adlar={kategoriler.filter(({ dir }) => dir === yon)}
        baslik={`${YON_ADI[yon]} kategorileri`}
        degisen={(kategori) => ({ dir: yon, ...kategori }) satisfies KasaKategorisi}
        kayit={kayit}
        not="Kapatılan kategori yeni harekette çıkmaz; eski hareketler etkilenmez."
        testID="kasa-kat"
      />
    </>
  )
}
