import { useState } from 'react'
import type { StokKategorisi } from '@/domain'
import { useStokKatalog } from '@/features/records'
import { Alan, Bekleme, Bos, Dugme, duyur, FormHatasi, Grup, Kart, Satir, Sayfa } from '@/ui'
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

const EN_KISA_AD = 2

function Kategoriler({ kategoriler }: { kategoriler: readonly StokKategorisi[] }) {
  const [yazilan, setYazilan] = useState('')
  const kayit = useKategoriYaz()

  const ad = yazilan.trim()
  const eklenir = ad.length >= EN_KISA_AD
  const yaz: typeof kayit.mutate = (kategori) =>
    kayit.mutate(kategori, {
      onSuccess: () => {
        setYazilan('')
        duyur(`${kategori.name} kaydedildi`)
      },
    })
  const ekle = () => eklenir && yaz({ name: ad })
  return (
    <>
      <Kart>
        <Alan
          etiket="Yeni kategori"
          maxLength={40}
          onChangeText={setYazilan}
          onSubmitEditing={ekle}
          returnKeyType="done"
          testID="stok-kategori-ad"
          value={yazilan}
        />
        <FormHatasi hata={kayit.error} />
        <Dugme
          baslik="Ekle"
          devreDisi={!eklenir}
          mesgul={kayit.isPending}
          onPress={ekle}
          testID="stok-kategori-ekle"
        />
      </Kart>
      <Grup
        baslik="Kategoriler"
        not="Kapatılan kategori yeni üründe çıkmaz; eski ürünler etkilenmez."
      >
        {kategoriler.map((kategori, sira) => (
          <Satir
            alt={kategori.active ? undefined : 'Kapalı'}
            baslik={kategori.name}
            key={kategori.id}
            sag={
              <Dugme
                baslik={kategori.active ? 'Kapat' : 'Aç'}
                devreDisi={kayit.isPending}
                onPress={() => yaz({ ...kategori, active: !kategori.active })}
                testID={`stok-kategori-${sira}`}
                tur="sade"
              />
            }
            son={sira === kategoriler.length - 1}
          />
        ))}
      </Grup>
    </>
  )
}
