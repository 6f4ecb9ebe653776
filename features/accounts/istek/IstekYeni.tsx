import { useState } from 'react'
import {
  bugun,
  fmtDate,
  gunKaydir,
  ISTEK_SURELERI,
  ISTEK_VARSAYILAN_GUN,
  istekFormu,
} from '@/domain'
import { useKurluDenetim } from '@/features/market'
import { AD_ALANI, KisiKapisi, TELEFON_ALANI, TutarAlani } from '@/features/records'
import { ApiHatasi } from '@/session'
import { useEkranRouter, useYarimAdi } from '@/shell'
import { Alan, Dugme, duyur, FormHatasi, Kart, Sayfa, Uyari, useYaziFormu } from '@/ui'
import { SureSecimi } from '../SureSecimi'
import { useYeniIstek } from './sorgular'

/** Notes for whom the shop looks for a phone. */
export function IstekYeni() {
  return (
    <KisiKapisi ne="Müşteri adı ve telefonu" testID="istek-yeni-kilit">
      <YeniIstek />
    </KisiKapisi>
  )
}

const ALANLAR = ['model', 'hafiza', 'butce', 'ad', 'telefon', 'not'] as const
const BOS = { model: '', hafiza: '', butce: '', ad: '', telefon: '', not: '' }
const SUNUCU_ADLARI = { hafiza: 'storageGb', butce: ['budgetTry', 'usdTry'] } as const

const KURSUZ = 'Döviz kuru alınamadı; bütçeyi boş bırakın ya da biraz sonra deneyin.'

function YeniIstek() {
  const router = useEkranRouter()
  const { bekleme, denetle } = useKurluDenetim()
  const kayit = useYeniIstek()
  const [sure, setSure] = useState<number>(ISTEK_VARSAYILAN_GUN)
  const sonGun = gunKaydir(bugun(), sure)
  const { form, alan, formHatasi, hatalariGoster } = useYaziFormu({
    baslangic: BOS,
    alanlar: ALANLAR,
    sunucuAdlari: SUNUCU_ADLARI,
    sunucuHatasi: kayit.error,
    kaydet,
  })
  useYarimAdi('istek', form.ad, form.model)

  async function kaydet() {
    const { hatalar, govde, icerik } = istekFormu({ ...form, sonGun }, bugun())
    const { ok, usdTry } = await denetle((kur) => ({
      ok: !govde?.budgetTry || kur !== null,
      usdTry: govde?.budgetTry ? kur : null,
    }))
    hatalariGoster(ok ? hatalar : { butce: KURSUZ })
    if (!govde || !icerik || !ok) return
    kayit.mutate(
      { govde: { ...govde, usdTry }, icerik },
      {
        onSuccess: () => {
          duyur('İstek yazıldı')
          router.back()
        },
      },
    )
  }

  return (
    <Sayfa
      alt={
        <>
          <FormHatasi hata={formHatasi} />
          {kayit.error instanceof ApiHatasi && kayit.error.durum === 409 && (
            <Dugme
              baslik="İsteği aç"
              onPress={() =>
                router.replace({ pathname: '/istek/ayrinti', params: { id: kayit.id } })
              }
              tur="ikincil"
            />
          )}
          <Dugme
            baslik="İstek yaz"
            onPress={kaydet}
            simge="checkmark"
            testID="istek-kaydet"
            yazma={[kayit, bekleme]}
          />
        </>
      }
    >
      <Kart>
        <Alan
          {...alan('model')}
          autoCorrect={false}
          etiket="Aranan model"
          ipucu="Örn. iPhone 13. Pro, Max gibi ekler ayrı model sayılır."
          maxLength={80}
          testID="istek-model"
        />
        <Alan
          {...alan('hafiza')}
          etiket="Hafıza (GB, isteğe bağlı)"
          ipucu="Boşsa hafıza fark etmez. 1 TB için 1024."
          keyboardType="number-pad"
          maxLength={4}
          testID="istek-hafiza"
        />
        <TutarAlani
          {...alan('butce')}
          etiket="En çok bütçe (₺, isteğe bağlı)"
          ipucu="Alış fiyatı bütçeyi aşan cihaz önerilmez."
          testID="istek-butce"
        />
      </Kart>
      <Kart>
        <Alan {...alan('ad')} {...AD_ALANI} etiket="Müşteri adı" testID="istek-ad" />
        <Alan {...alan('telefon')} {...TELEFON_ALANI} etiket="Telefon" testID="istek-telefon" />
      </Kart>
      <SureSecimi
        baslik="Ne kadar aransın"
        gunler={ISTEK_SURELERI}
        not={`${fmtDate(sonGun)} gününe kadar; sonra uzatabilirsiniz.`}
        sec={setSure}
        secili={sure}
        testID="istek-sure"
      />
      <Kart>
        <Alan
          {...alan('not')}
          etiket="Not (isteğe bağlı)"
          maxLength={200}
          multiline
          submitBehavior="newline"
          testID="istek-not"
        />
      </Kart>
      <Uyari simge="lock" ton="neutral">
        Müşteri adı, telefonu ve not bu telefonda şifrelenir; sunucuda yalnız model, hafıza ve bütçe
        durur.
      </Uyari>
    </Sayfa>
  )
}
