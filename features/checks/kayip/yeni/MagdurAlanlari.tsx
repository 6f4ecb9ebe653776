import { VICTIM_GUIDANCE, VICTIM_GUIDANCE_URL } from '@/domain'
import { Disari, type useSifre } from '@/features/keys'
import { AD_ALANI, TELEFON_ALANI } from '@/features/records'
import { AcKapa, Alan, Dugme, Grup, HataDurumu, Kart, Satir, Uyari } from '@/ui'
import type { KayipTaslagi } from './useKayipFormu'

interface Props {
  kayip: KayipTaslagi
  sifre: Pick<ReturnType<typeof useSifre>, 'durum' | 'muhurler' | 'hata' | 'tazele'>
}

/** How the shop reaches the victim, and what the victim should do. */
export function MagdurAlanlari({ kayip, sifre }: Props) {
  const { form, alan, degistir } = kayip
  return (
    <>
      <Grup
        baslik="Mağdurun iletişim bilgisi"
        not="Telefonda şifrelenir; yalnız işletmeniz açabilir. Cihaz sorgulanınca mağdura siz haber verirsiniz."
      >
        <Kart>
          <Alan {...alan('magdurAd')} {...AD_ALANI} etiket="Ad soyad" testID="magdur-ad-gir" />
          <Alan
            {...alan('magdurTel')}
            {...TELEFON_ALANI}
            etiket="Telefon"
            testID="magdur-tel-gir"
          />
        </Kart>
      </Grup>
      <Muhurlenir {...sifre} />
      <Uyari>{`${VICTIM_GUIDANCE}.`}</Uyari>
      <Dugme
        baslik="e-Devlet ihbar sayfası"
        onPress={() => Disari.tarayici(VICTIM_GUIDANCE_URL)}
        simge="safari"
        tur="sade"
      />
      <Grup>
        <Satir
          baslik="Mağdur e-Devlet'te ihbar yaptı"
          sag={
            <AcKapa
              acik={form.ihbar}
              degistir={(ihbar) => degistir({ ihbar })}
              etiket="Mağdur e-Devlet'te ihbar yaptı"
              testID="magdur-ihbar"
            />
          }
          son
        />
      </Grup>
    </>
  )
}

/** Says why the victim's contact can't be sealed here, once that is known. */
function Muhurlenir({ durum, muhurler, hata, tazele }: Props['sifre']) {
  if (!durum) return hata ? <HataDurumu hata={hata} yeniden={tazele} /> : null
  if (muhurler) return null
  const yetkili = durum === 'yetkili'
  return (
    <Uyari
      baslik={yetkili ? 'Bu telefonda yeni anahtar yok' : 'Bu telefon şifreli veriyi açamıyor'}
      simge="lock"
      testID="magdur-kilitli"
      ton="warning"
    >
      {yetkili
        ? 'Mağdur bilgisini şifrelemek için bu telefona yeni anahtar verilmeli (Ana sayfa > Şifreleme).'
        : 'Mağdur bilgisini şifrelemek için bu telefonun şifreleme yetkisi olmalı (Ana sayfa > Şifreleme).'}
    </Uyari>
  )
}
