import {
  type SabitGiderFormu as Form,
  type KasaKategorisi,
  type SabitGider,
  sabitGiderFormu,
} from '@/domain'
import { KayitSecimi, OdemeSecimi, TutarAlani } from '@/features/records'
import { Alan, Dugme, duyur, FormHatasi, FormSiniri, Grup, Kart, useYaziFormu } from '@/ui'
import { useSabitGiderYaz } from './sorgular'

interface Props {
  /** The expense that is being changed; none for a new one. */
  gider?: SabitGider
  /** Categories that may still take an expense. */
  kategoriler: readonly KasaKategorisi[]
  /** Why a stopped expense couldn't be opened again. */
  acmaHatasi: unknown
  /** What was typed is saved, or given up. */
  bitti: () => void
}

/** Belongs to one expense: another one gets another form. */
export function SabitGiderFormu({ gider, kategoriler, acmaHatasi, bitti }: Props) {
  const kayit = useSabitGiderYaz(gider?.id ?? 'yeni')
  const { form, degistir, degisen, alan, hatasi, formHatasi, hatalariGoster } = useYaziFormu({
    baslangic: () => doldur(gider),
    alanlar: ALANLAR,
    sunucuAdlari: SUNUCU_ADLARI,
    hatasizlar: HATASIZLAR,
    sunucuHatasi: kayit.error,
    kaydet,
  })

  const yaz: typeof kayit.mutate = (kaydedilen) =>
    kayit.mutate(kaydedilen, {
      onSuccess: () => {
        duyur('Sabit gider kaydedildi')
        bitti()
      },
    })

  function kaydet() {
    const { hatalar, govde } = sabitGiderFormu(form)
    hatalariGoster(hatalar)
    if (!govde) return
    yaz(gider ? { giderId: gider.id, degisen: degisen(govde) } : govde)
  }

  const alanlar = (
    <Kart>
      <TutarAlani
        {...alan('tutar')}
        // The form may stand far below the row that opened it.
        autoFocus={Boolean(gider)}
        etiket="Aylık tutar (₺)"
        testID="sabit-tutar"
      />
      <Alan
        {...alan('gun')}
        etiket="Ayın kaçında"
        ipucu="31 yazarsanız kısa aylarda ayın son günü sayılır."
        keyboardType="number-pad"
        maxLength={2}
        placeholder="1 – 31"
        testID="sabit-gun"
      />
      <OdemeSecimi deger={form.yol} sec={(yol) => degistir({ yol })} testID="sabit-yol" />
    </Kart>
  )
  return (
    <FormSiniri>
      {gider ? (
        <Grup baslik={`${gider.name} değiştir`} ozelAd>
          {alanlar}
        </Grup>
      ) : (
        <>
          <KayitSecimi
            baslik="Yeni sabit gider"
            deger={form.kategoriId}
            hata={hatasi('kategoriId')}
            kayitlar={kategoriler}
            not={kategoriler.length ? undefined : KATEGORI_YOK}
            sec={(kategoriId) => degistir({ kategoriId })}
            testID={({ name }) => `sabit-kategori-${name}`}
          />
          {alanlar}
        </>
      )}
      <FormHatasi hata={formHatasi ?? acmaHatasi} />
      <Dugme
        baslik={gider ? 'Değişikliği kaydet' : 'Ekle'}
        onPress={kaydet}
        testID="sabit-kaydet"
        yazma={kayit}
      />
      {gider && (
        <>
          <Dugme
            baslik="Artık ödemiyorum"
            devreDisi={kayit.isPending}
            onPress={() => yaz({ giderId: gider.id, degisen: { active: false } })}
            testID="sabit-kapat"
            tur="ikincil"
          />
          <Dugme baslik="Vazgeç" onPress={bitti} testID="sabit-vazgec" tur="sade" />
        </>
      )}
    </FormSiniri>
  )
}

const ALANLAR = ['tutar', 'gun'] as const
const SUNUCU_ADLARI = {
  kategoriId: 'categoryId',
  tutar: 'amountTry',
  gun: 'dayOfMonth',
  yol: 'method',
} as const
const HATASIZLAR = ['yol'] as const

const KATEGORI_YOK = "Tüm çıkış kategorileri tanımlı; yenisini Kasa → Kategoriler'den ekleyin."

function doldur(gider?: SabitGider): Form {
  if (!gider) return { kategoriId: '', tutar: '', yol: 'havale', gun: '' }
  const { categoryId, amountTry, method, dayOfMonth } = gider
  return {
    kategoriId: categoryId,
    tutar: amountTry.replace('.', ','),
    yol: method,
    gun: String(dayOfMonth),
  }
}
