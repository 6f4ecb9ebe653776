import { useLocalSearchParams } from 'expo-router'
import { useState } from 'react'
import {
  acikKategoriler,
  adBul,
  bugun,
  type KasaFormu,
  type KasaFormuSonucu,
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
  useHatSifre,
} from '@/features/records'
import { useEkranRouter } from '@/shell'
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

function HareketFormu({ katalog: { categories, owner, today }, yon }: FormProps) {
  const router = useEkranRouter()
  const sifreAcik = useHatSifre()
  const [form, setForm] = useState<Omit<KasaFormu, 'yon'>>(BOS_FORM)
  const [hatalar, setHatalar] = useState<KasaFormuSonucu['hatalar']>({})
  const kayit = useYeniHareket(today)

  const degistir = (degisen: Partial<KasaFormu>) => setForm((eski) => ({ ...eski, ...degisen }))
  const kategoriler = acikKategoriler(categories, yon)

  function kaydet() {
    const sonuc = kasaFormu({ ...form, yon, not: sifreAcik ? form.not : '' })
    setHatalar(sonuc.hatalar)
    const { govde, icerik } = sonuc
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
          <FormHatasi hata={kayit.error} />
          <Dugme
            baslik={yon === 'giris' ? 'Girişi kaydet' : 'Çıkışı kaydet'}
            mesgul={kayit.isPending}
            onPress={kaydet}
            testID="kasa-kaydet"
          />
        </>
      }
    >
      <Kart>
        <TutarAlani
          autoFocus
          etiket="Tutar (₺)"
          hata={hatalar.tutar}
          onChangeText={(tutar) => degistir({ tutar })}
          testID="kasa-tutar"
          value={form.tutar}
        />
        <OdemeSecimi deger={form.yol} sec={(yol) => degistir({ yol })} testID="kasa-yol" />
      </Kart>
      <KayitSecimi
        baslik="Kategori"
        deger={form.kategoriId}
        hata={hatalar.kategoriId}
        kayitlar={kategoriler}
        sec={(kategoriId) => degistir({ kategoriId })}
        testID={(_, sira) => `kasa-kategori-${sira}`}
      />
      {sifreAcik ? (
        <Grup baslik="Not (isteğe bağlı)" not="Bu telefonda şifrelenir; sunucu göremez.">
          <Kart>
            <Alan
              etiket="Not"
              hata={hatalar.not}
              maxLength={200}
              onChangeText={(not) => degistir({ not })}
              testID="kasa-not"
              value={form.not}
            />
          </Kart>
        </Grup>
      ) : (
        <Uyari baslik="Not girilemiyor" simge="lock" ton="neutral">
          Bu telefon işletmenin şifreli verisini açamıyor ya da uygulama kilidi kapalı. Hareket not
          olmadan kaydedilir.
        </Uyari>
      )}
    </Sayfa>
  )
}

const BOS_FORM = { tutar: '', yol: 'nakit', kategoriId: '', not: '' } as const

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
