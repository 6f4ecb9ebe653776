import { useLocalSearchParams } from 'expo-router'
import {
  acikKategoriler,
  adBul,
  bugun,
  type KasaFormu,
  type KasaHareketi,
  type KasaKatalogu,
  type KasaKategorisi,
  type KasaYonu,
  kasaFormu,
  YON_ADI,
} from '@/domain'
import {
  isaretli,
  KayitSecimi,
  OdemeSecimi,
  OncekiDeneme,
  TutarAlani,
  useMuhurEngeli,
  useMuhurlenir,
} from '@/features/records'
import { useEkranRouter, useYarimAdi } from '@/shell'
import {
  Alan,
  Bekleme,
  Bos,
  Dugme,
  duyur,
  FormHatasi,
  Grup,
  Kart,
  Sayfa,
  Uyari,
  useSayfaAdi,
  useYaziFormu,
} from '@/ui'
import { useKasaKatalog, useYeniHareket } from './sorgular'

/** Enters a move by hand. Its note is sealed here, and the server never reads it. */
export function KasaYeni() {
  const katalog = useKasaKatalog()
  const yon = useLocalSearchParams().yon === 'cikis' ? 'cikis' : 'giris'
  useSayfaAdi(yon === 'giris' ? 'Kasaya giriş' : 'Kasadan çıkış')
  if (katalog.data) return <HareketFormu katalog={katalog.data} yon={yon} />
  return (
    <Sayfa>
      <Bekleme okumalar={[katalog]} />
    </Sayfa>
  )
}

type FormProps = { katalog: KasaKatalogu; yon: KasaYonu }

function HareketFormu({ katalog: { categories, owner }, yon }: FormProps) {
  const router = useEkranRouter()
  const sifreAcik = useMuhurlenir()
  const muhurEngeli = useMuhurEngeli()
  const kayit = useYeniHareket()
  const { form, degistir, alan, hatasi, formHatasi, hatalariGoster } = useYaziFormu({
    baslangic: BOS_FORM,
    alanlar: ALANLAR,
    gorunur: (ad) => ad !== 'not' || sifreAcik,
    sunucuAdlari: SUNUCU_ADLARI,
    sunucuHatasi: kayit.error,
    kaydet,
  })
  useYarimAdi(
    yon === 'giris' ? 'kasa girişi' : 'kasa çıkışı',
    form.tutar && `${form.tutar} ₺`,
    form.not,
  )
  const kategoriler = acikKategoriler(categories, yon)

  function kaydet() {
    const { hatalar, govde, icerik } = kasaFormu({ ...form, yon, not: sifreAcik ? form.not : '' })
    hatalariGoster(hatalar)
    if (!govde) return
    kayit.mutate(
      { govde, icerik },
      {
        onSuccess: (onceki) => {
          if (onceki) return
          duyur(`${YON_ADI[yon]} kaydedildi`)
          router.back()
        },
      },
    )
  }

  if (kayit.data) return <OncekiHareket hareket={kayit.data} kategoriler={categories} />
  if (!kategoriler.length) return <KategoriYok sahip={owner} />
  return (
    <Sayfa
      alt={
        <>
          <FormHatasi hata={formHatasi} />
          <Dugme
            baslik={yon === 'giris' ? 'Girişi kaydet' : 'Çıkışı kaydet'}
            yazma={kayit}
            onPress={kaydet}
            testID="kasa-kaydet"
          />
        </>
      }
    >
      <Kart>
        <TutarAlani {...alan('tutar')} autoFocus etiket="Tutar (₺)" testID="kasa-tutar" />
        <OdemeSecimi deger={form.yol} sec={(yol) => degistir({ yol })} testID="kasa-yol" />
      </Kart>
      <KayitSecimi
        baslik="Kategori"
        deger={form.kategoriId}
        hata={hatasi('kategoriId')}
        kayitlar={kategoriler}
        sec={(kategoriId) => degistir({ kategoriId })}
        testID={(_, sira) => `kasa-kategori-${sira}`}
      />
      {sifreAcik ? (
        <Grup baslik="Not (isteğe bağlı)" not="Bu telefonda şifrelenir; sunucu göremez.">
          <Kart>
            <Alan {...alan('not')} etiket="Not" maxLength={200} testID="kasa-not" />
          </Kart>
        </Grup>
      ) : (
        <Uyari baslik="Not girilemiyor" simge="lock" ton="neutral">
          {muhurEngeli} Hareket not olmadan kaydedilir.
        </Uyari>
      )}
    </Sayfa>
  )
}

const BOS_FORM: Omit<KasaFormu, 'yon'> = { tutar: '', yol: 'nakit', kategoriId: '', not: '' }

const ALANLAR = ['tutar', 'not'] as const
const SUNUCU_ADLARI = { tutar: 'amountTry', kategoriId: 'categoryId' } as const

function KategoriYok({ sahip }: { sahip: boolean }) {
  return (
    <Sayfa>
      <Bos baslik="Açık kategori yok" simge="tag" testID="kasa-yeni-bos">
        {sahip
          ? 'Kasa ekranındaki "Kategoriler"den kategori açın.'
          : 'İşletme sahibi kategori açınca hareket girebilirsiniz.'}
      </Bos>
    </Sayfa>
  )
}

interface OncekiHareketProps {
  hareket: KasaHareketi
  kategoriler: readonly KasaKategorisi[]
}

function OncekiHareket({ hareket, kategoriler }: OncekiHareketProps) {
  const router = useEkranRouter()
  const params = { id: hareket.id, gun: bugun(hareket.at) }
  return (
    <OncekiDeneme
      ac={() => router.replace({ pathname: '/kasa/hareket', params })}
      dugme="Hareketi aç"
      metin={`${isaretli(hareket)} · ${adBul(kategoriler, hareket.categoryId)}. Sonradan değiştirdikleriniz kaydedilmedi; hareket yanlışsa iptal edilip yeniden girilir.`}
      testID="kasa-onceki"
    />
  )
}
