import { useState } from 'react'
import { View } from 'react-native'
import { space } from '@/design'
import { fmtAccount, type IsletmeUyesi } from '@/domain'
import { Dugme, FormHatasi, FormSiniri, Uyari, useKayitliForm, useTema, YanYana } from '@/ui'
import { type UyeYetkisi, type useUyeCikar, useUyeDegistir } from './sorgular'
import { BildirimYetkisi, RolSecimi } from './YetkiSecimi'

type Props = {
  uye: IsletmeUyesi
  /** Outlives the panel, which goes with the member. */
  cikarma: ReturnType<typeof useUyeCikar>
  /** What was asked for is done, and this is what to tell of it. */
  bitti: (mesaj: string) => void
}

/** Stands under the member's row: what they may do, and the way to part with them. */
export function PersonelDuzenle({ uye, cikarma, bitti }: Props) {
  const { renk } = useTema()
  const kayit = useUyeDegistir(uye.userId)
  const { form, dokunulan, degisti, degistir } = useKayitliForm<UyeYetkisi>(
    { role: uye.role === 'owner' ? 'staff' : uye.role, canReport: uye.canReport },
    kayit,
  )
  return (
    <View
      style={{ backgroundColor: renk.bg, gap: space[4], paddingVertical: space[4] }}
      testID="personel-duzenle"
    >
      <FormSiniri>
        <RolSecimi deger={form.role} degistir={(role) => degistir({ role })} />
        <BildirimYetkisi acik={form.canReport} degistir={(canReport) => degistir({ canReport })} />
        <FormHatasi hata={kayit.error ?? cikarma.error} />
        <Dugme
          baslik="Kaydet"
          devreDisi={!degisti}
          onPress={() => kayit.mutate(dokunulan, { onSuccess: () => bitti('Kaydedildi') })}
          testID="personel-kaydet"
          yazma={kayit}
        />
        <Cikarma
          ad={uye.displayName || fmtAccount(uye)}
          cikar={() =>
            cikarma.mutate(uye.userId, {
              onSuccess: (cevap) => bitti(cikarmaMesaji(cevap?.devicesRevoked)),
            })
          }
          yazma={cikarma}
        />
      </FormSiniri>
    </View>
  )
}

const cikarmaMesaji = (cihaz = 0) =>
  cihaz > 0 ? `Personel çıkarıldı, ${cihaz} cihaz yetkisi kaldırıldı` : 'Personel çıkarıldı'

interface CikarmaProps {
  ad: string
  cikar: () => void
  yazma: Props['cikarma']
}

function Cikarma({ ad, cikar, yazma }: CikarmaProps) {
  const [soruluyor, setSoruluyor] = useState(false)
  if (!soruluyor) {
    return (
      <Dugme
        baslik="İşletmeden çıkar"
        onPress={() => setSoruluyor(true)}
        testID="personel-cikar"
        tur="yikici"
      />
    )
  }
  return (
    <>
      <Uyari
        baslik={`${ad} işletmeden çıkarılsın mı?`}
        simge="exclamationmark.triangle"
        ton="danger"
      >
        Cihaz yetkileri hemen kaldırılır. Daha önce açtığı veriler cihazında kalmış olabilir;
        anahtarı Ayarlar → Şifreleme anahtarını yenile ile değiştirin.
      </Uyari>
      <YanYana>
        <Dugme
          baslik="Çıkar"
          onPress={cikar}
          testID="personel-cikar-onay"
          tur="yikici"
          yazma={yazma}
        />
        <Dugme
          baslik="Vazgeç"
          devreDisi={yazma.isPending}
          onPress={() => setSoruluyor(false)}
          tur="ikincil"
        />
      </YanYana>
    </>
  )
}
