import { useLocalSearchParams } from 'expo-router'
import { useState } from 'react'
import {
  birimKar,
  birimKarMetni,
  fmtTry,
  type StokKategorisi,
  type StokUrunu,
  tlSayi,
  tlYaz,
  type UrunFormuGirdisi,
  type UrunGovdesi,
  urunFormu,
  virgullu,
} from '@/domain'
import { BarkodTarayici } from '@/features/checks'
import { OncekiDeneme, TutarAlani, useStokKatalog, useStokUrunleri } from '@/features/records'
import { useEkranRouter } from '@/shell'
import {
  Alan,
  Bekleme,
  Bos,
  Dugme,
  duyur,
  FormHatasi,
  type Gonderim,
  Grup,
  Kart,
  Metin,
  Okuyucu,
  Satir,
  Sayfa,
  useYaziFormu,
} from '@/ui'
import { useUrunDegistir, useYeniUrun } from './sorgular'

/** Adds a product, or changes one. */
export function StokYeni() {
  const { id, barkod } = useLocalSearchParams<{ id?: string; barkod?: string }>()
  const katalog = useStokKatalog()
  const urunler = useStokUrunleri(id !== undefined)
  const okumalar = id === undefined ? [katalog] : [katalog, urunler]

  if (!katalog.data || (id !== undefined && !urunler.data)) {
    return (
      <Sayfa>
        <Bekleme okumalar={okumalar} />
      </Sayfa>
    )
  }
  const urun = urunler.data?.find((aday) => aday.id === id)
  if (!katalog.data.owner || (id !== undefined && !urun)) {
    return (
      <Sayfa okumalar={okumalar}>
        {katalog.data.owner ? (
          <Bos baslik="Ürün bulunamadı" simge="questionmark.circle" />
        ) : (
          <Bos baslik="Ürünleri işletme sahibi ekler" simge="lock" />
        )}
      </Sayfa>
    )
  }
  const kategoriler = katalog.data.categories.filter(
    (kategori) => kategori.active || kategori.id === urun?.categoryId,
  )
  return urun ? (
    <Degistirme kategoriler={kategoriler} urun={urun} />
  ) : (
    <YeniUrun barkod={barkod ?? ''} kategoriler={kategoriler} />
  )
}

type Kategoriler = { kategoriler: readonly StokKategorisi[] }

function YeniUrun({ barkod, kategoriler }: Kategoriler & { barkod: string }) {
  const router = useEkranRouter()
  const kayit = useYeniUrun()
  const ac = (id: string) => router.replace({ pathname: '/stok/urun', params: { id } })
  if (kayit.data) {
    const { id, name, sellTry } = kayit.data
    return (
      <OncekiDeneme
        ac={() => ac(id)}
        dugme="Ürünü aç"
        metin={`${name} · ${fmtTry(sellTry)}. Sonradan değiştirdikleriniz kaydedilmedi; ürünü açıp düzenleyin.`}
        testID="stok-onceki"
      />
    )
  }
  return (
    <UrunFormu
      baslangic={{ ad: '', kategoriId: '', barkod, satis: '', alis: '', esik: '', adet: '' }}
      kategoriler={kategoriler}
      kaydet={(govde) =>
        kayit.mutate(govde, {
          onSuccess: (onceki) => {
            if (onceki) return
            duyur('Ürün kaydedildi')
            ac(kayit.id)
          },
        })
      }
      yazma={kayit}
      yeni
    />
  )
}

function Degistirme({ urun, kategoriler }: Kategoriler & { urun: StokUrunu }) {
  const router = useEkranRouter()
  const kayit = useUrunDegistir(urun.id)
  return (
    <UrunFormu
      baslangic={{
        ad: urun.name,
        kategoriId: urun.categoryId,
        barkod: urun.barcode ?? '',
        satis: virgullu(urun.sellTry),
        alis: virgullu(urun.buyTry),
        esik: String(urun.minQty),
        adet: '',
      }}
      kategoriler={kategoriler}
      kaydet={(_, degisen) =>
        kayit.mutate(degisen, {
          onSuccess: () => {
            duyur('Ürün kaydedildi')
            router.back()
          },
        })
      }
      yazma={kayit}
    />
  )
}

const ALANLAR = ['ad', 'barkod', 'satis', 'alis', 'esik', 'adet'] as const

const SUNUCU_ADLARI = {
  ad: 'name',
  kategoriId: 'categoryId',
  barkod: 'barcode',
  satis: 'sellTry',
  alis: 'buyTry',
  esik: 'minQty',
  adet: 'qty',
} as const

type FormProps = Kategoriler & {
  /** Asks how many there are, which afterwards changes through moves. */
  yeni?: boolean
  baslangic: Required<UrunFormuGirdisi>
  kaydet: (urun: UrunGovdesi, degisen: Partial<UrunGovdesi>) => void
  yazma: Gonderim
}

function UrunFormu({ yeni = false, baslangic, kategoriler, kaydet, yazma }: FormProps) {
  const [kamera, setKamera] = useState(false)
  const { form, formHatasi, degistir, degisen, alan, hatasi, hatalariGoster } = useYaziFormu({
    baslangic,
    alanlar: ALANLAR,
    gorunur: (ad) => yeni || ad !== 'adet',
    sunucuAdlari: SUNUCU_ADLARI,
    sunucuHatasi: yazma.error,
    kaydet: gonder,
  })

  function gonder() {
    const sonuc = urunFormu(yeni ? form : { ...form, adet: undefined })
    hatalariGoster(sonuc.hatalar)
    if (sonuc.govde) kaydet(sonuc.govde, degisen(sonuc.govde))
  }

  return (
    <Okuyucu value={{ okundu: (barkod) => degistir({ barkod }) }}>
      <Sayfa
        alt={
          <>
            <FormHatasi hata={formHatasi} />
            <Dugme baslik="Kaydet" onPress={gonder} testID="stok-kaydet" yazma={yazma} />
          </>
        }
      >
        <Kart>
          <Alan
            {...alan('ad')}
            autoCorrect={false}
            autoFocus={yeni}
            etiket="Ürün adı"
            maxLength={80}
            testID="stok-ad"
          />
        </Kart>
        <Grup baslik="Kategori" hata={hatasi('kategoriId')}>
          {kategoriler.map(({ id, name }, sira) => (
            <Satir
              baslik={name}
              key={id}
              onPress={() => degistir({ kategoriId: id })}
              secili={id === form.kategoriId}
              son={sira === kategoriler.length - 1}
              testID={`stok-kat-${sira}`}
            />
          ))}
        </Grup>
        <Kart>
          <Alan
            {...alan('barkod')}
            autoCapitalize="none"
            autoCorrect={false}
            etiket="Barkod (isteğe bağlı)"
            testID="stok-barkod"
          />
          <Dugme
            baslik="Kamerayla okut"
            onPress={() => setKamera(true)}
            simge="barcode.viewfinder"
            testID="stok-barkod-kamera"
            tur="sade"
          />
          <TutarAlani {...alan('satis')} etiket="Satış fiyatı (₺)" testID="stok-satis" />
          <TutarAlani
            {...alan('alis')}
            etiket="Alış fiyatı (₺, isteğe bağlı)"
            ipucu="Yalnız siz görürsünüz."
            testID="stok-alis"
          />
          <Alan
            {...alan('esik')}
            etiket="Az kaldı uyarısı"
            ipucu="Bu adet ve altında uyarır."
            keyboardType="number-pad"
            maxLength={6}
            placeholder="0"
            testID="stok-esik"
          />
          {yeni && (
            <Alan
              {...alan('adet')}
              etiket="Eldeki adet"
              ipucu="Mal girişi olarak yazılır."
              keyboardType="number-pad"
              maxLength={6}
              placeholder="0"
              testID="stok-adet-gir"
            />
          )}
        </Kart>
        <Kar {...form} />
        {!yeni && (
          <Metin tur="dipnot">Adet buradan değişmez; mal girişi ya da sayımla değişir.</Metin>
        )}
        <BarkodTarayici
          acik={kamera}
          bulundu={(barkod) => {
            degistir({ barkod })
            setKamera(false)
          }}
          kapat={() => setKamera(false)}
        />
      </Sayfa>
    </Okuyucu>
  )
}

function Kar({ satis, alis }: Pick<UrunFormuGirdisi, 'satis' | 'alis'>) {
  const [sellTry, buyTry] = [tlSayi(satis), tlSayi(alis)]
  const kar = sellTry && buyTry && birimKar(tlYaz(sellTry), tlYaz(buyTry))
  return kar ? (
    <Metin sayi testID="stok-form-kar" tur="dipnot">
      {birimKarMetni(kar)}
    </Metin>
  ) : null
}
