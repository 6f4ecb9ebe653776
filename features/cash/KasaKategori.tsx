import { useState } from 'react'
import { type KasaKategorisi, type KasaYonu, YON_ADI } from '@/domain'
import { Alan, Bekleme, Bos, Dugme, duyur, FormHatasi, Grup, Kart, Satir, Sayfa, Secim } from '@/ui'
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

const EN_KISA_AD = 2

function Kategoriler({ kategoriler }: { kategoriler: readonly KasaKategorisi[] }) {
  const [yon, setYon] = useState<KasaYonu>('cikis')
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
  const ekle = () => eklenir && yaz({ dir: yon, name: ad })

  const yondekiler = kategoriler.filter(({ dir }) => dir === yon)
  return (
    <>
      <Secim deger={yon} etiket="Yön" sec={setYon} secenekler={YONLER} />
      <Kart>
        <Alan
          etiket="Yeni kategori"
          maxLength={40}
          onChangeText={setYazilan}
          onSubmitEditing={ekle}
          returnKeyType="done"
          testID="kasa-kategori-ad"
          value={yazilan}
        />
        <FormHatasi hata={kayit.error} />
        <Dugme
          baslik="Ekle"
          devreDisi={!eklenir}
          mesgul={kayit.isPending}
          onPress={ekle}
          testID="kasa-kategori-ekle"
        />
      </Kart>
      <Grup
        baslik={`${YON_ADI[yon]} kategorileri`}
        not="Kapatılan kategori yeni harekette çıkmaz; eski hareketler etkilenmez."
      >
        {yondekiler.map((kategori, sira) => (
          <Satir
            alt={kategori.active ? undefined : 'Kapalı'}
            baslik={kategori.name}
            key={kategori.id}
            sag={
              <Dugme
                baslik={kategori.active ? 'Kapat' : 'Aç'}
                devreDisi={kayit.isPending}
                onPress={() => yaz({ ...kategori, active: !kategori.active })}
                testID={`kasa-kat-${sira}`}
                tur="sade"
              />
            }
            son={sira === yondekiler.length - 1}
          />
        ))}
      </Grup>
    </>
  )
}
