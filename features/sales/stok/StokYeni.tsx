import { useLocalSearchParams } from 'expo-router'
import { useState } from 'react'
import { View } from 'react-native'
import { space } from '@/design'
import {
  barkodTemizle,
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
import { OncekiDeneme, TutarAlani, useStokKatalog } from '@/features/records'
import { useEkranRouter, useGit, useYarimAdi } from '@/shell'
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
  Sayfa,
  SecimDugmesi,
  Uyari,
  useYaziFormu,
} from '@/ui'
import { ayniBarkodlu, useUrunDegistir, useYeniUrun } from './sorgular'
import { useRaflar } from './useRaflar'

/** Adds a product, or changes one. */
export function StokYeni() {
  const { id, ...ilk } = useLocalSearchParams<{ id?: string } & Ilk>()
  const katalog = useStokKatalog()
  const raflar = useRaflar()
  const okumalar = id === undefined ? [katalog] : [katalog, raflar.okuma]

  if (!katalog.data || (id !== undefined && !raflar.urunler)) {
    return (
      <Sayfa>
        <Bekleme okumalar={okumalar} />
      </Sayfa>
    )
  }
  const urun = raflar.urunler?.find((aday) => aday.id === id)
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
    <Degistirme kategoriler={kategoriler} raflar={raflar} urun={urun} />
  ) : (
    <YeniUrun ilk={ilk} kategoriler={kategoriler} raflar={raflar} />
  )
}

/** What a new product begins with: its code, and the category of the one before it. */
type Ilk = { barkod?: string; kategori?: string }

type Ortak = { kategoriler: readonly StokKategorisi[]; raflar: ReturnType<typeof useRaflar> }

function YeniUrun({ ilk: { barkod = '', kategori }, kategoriler, raflar }: Ortak & { ilk: Ilk }) {
  const router = useEkranRouter()
  const kayit = useYeniUrun(raflar)
  const ac = (id: string, sonraki?: string) =>
    router.replace({ pathname: '/stok/urun', params: { id, sonraki } })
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
      baslangic={{
        ad: '',
        kategoriId: kategoriler.some(({ id }) => id === kategori) ? (kategori ?? '') : '',
        barkod,
        satis: '',
        alis: '',
        esik: '',
        adet: '',
      }}
      kategoriler={kategoriler}
      kaydet={(govde) =>
        kayit.mutate(govde, {
          onSuccess: (onceki) => {
            if (onceki) return
            duyur('Ürün kaydedildi')
            ac(kayit.id, govde.categoryId)
          },
        })
      }
      raflar={raflar}
      urunId={kayit.id}
      yazma={kayit}
      yeni
    />
  )
}

function Degistirme({ urun, kategoriler, raflar }: Ortak & { urun: StokUrunu }) {
  const router = useEkranRouter()
  const kayit = useUrunDegistir(urun.id, raflar)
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
      raflar={raflar}
      urunId={urun.id}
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

type FormProps = Ortak & {
  urunId: string
  /** Asks how many there are, which afterwards changes through moves. */
  yeni?: boolean
  baslangic: Required<UrunFormuGirdisi>
  kaydet: (urun: UrunGovdesi, degisen: Partial<UrunGovdesi>) => void
  yazma: Gonderim
}

function UrunFormu(props: FormProps) {
  const { urunId, yeni = false, baslangic, kategoriler, raflar, kaydet, yazma } = props
  const git = useGit()
  const [kamera, setKamera] = useState(false)
  const yazi = useYaziFormu({
    baslangic,
    alanlar: ALANLAR,
    gorunur: (ad) => yeni || ad !== 'adet',
    sunucuAdlari: SUNUCU_ADLARI,
    sunucuHatasi: yazma.error,
    okunan: yeni ? { barkod: baslangic.barkod } : {},
    kaydet: gonder,
  })
  const { form, formHatasi, degistir, degisen, alan, hatasi, hatalariGoster, okundu, odaklan } =
    yazi
  const ayniKodlu = ayniBarkodlu(raflar.urunler ?? [], {
    id: urunId,
    barcode: barkodTemizle(form.barkod),
  })
  useYarimAdi('ürün', form.ad)

  function gonder() {
    const sonuc = urunFormu(yeni ? form : { ...form, adet: undefined })
    hatalariGoster(sonuc.hatalar)
    if (sonuc.govde) kaydet(sonuc.govde, degisen(sonuc.govde))
  }

  return (
    <Okuyucu okundu={(barkod) => okundu('barkod', barkod)}>
      <Sayfa
        alt={
          <>
            <FormHatasi hata={formHatasi} />
            <Dugme baslik="Kaydet" onPress={gonder} testID="stok-kaydet" yazma={yazma} />
          </>
        }
      >
        <Grup baslik="Kategori" hata={hatasi('kategoriId')}>
          <View style={KATEGORILER}>
            {kategoriler.map(({ id, name }, sira) => (
              <SecimDugmesi
                ad={name}
                key={id}
                onPress={() => {
                  degistir({ kategoriId: id })
                  if (!form.ad) odaklan('ad')
                }}
                secili={id === form.kategoriId}
                testID={`stok-kat-${sira}`}
              />
            ))}
          </View>
        </Grup>
        <Kart>
          <Alan
            {...alan('ad')}
            autoCorrect={false}
            autoFocus={yeni && baslangic.kategoriId !== ''}
            etiket="Ürün adı"
            maxLength={80}
            testID="stok-ad"
          />
          <Alan
            {...alan('barkod')}
            autoCapitalize="none"
            autoCorrect={false}
            etiket="Barkod (isteğe bağlı)"
            testID="stok-barkod"
          />
          {ayniKodlu && (
            <Uyari
              baslik="Bu barkodla bir ürün var"
              eylem={
                <Dugme
                  baslik="Ürünü aç"
                  kucuk
                  onPress={() => git({ pathname: '/stok/urun', params: { id: ayniKodlu.id } })}
                  testID="stok-ayni-ac"
                  tur="ikincil"
                />
              }
              simge="exclamationmark.triangle"
              testID="stok-ayni"
              ton="warning"
            >
              {ayniKodlu.name}
            </Uyari>
          )}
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
            setKamera(false)
            void okundu('barkod', barkod)
          }}
          kapat={() => setKamera(false)}
        />
      </Sayfa>
    </Okuyucu>
  )
}

const KATEGORILER = {
  flexDirection: 'row',
  flexWrap: 'wrap',
  gap: space[2],
  padding: space[4],
} as const

function Kar({ satis, alis }: Pick<UrunFormuGirdisi, 'satis' | 'alis'>) {
  const [sellTry, buyTry] = [tlSayi(satis), tlSayi(alis)]
  const kar = sellTry && buyTry && birimKar(tlYaz(sellTry), tlYaz(buyTry))
  return kar ? (
    <Metin sayi testID="stok-form-kar" tur="dipnot">
      {birimKarMetni(kar)}
    </Metin>
  ) : null
}
