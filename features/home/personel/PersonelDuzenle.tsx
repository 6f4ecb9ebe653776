import { useState } from 'react'
import { View } from 'react-native'
import { space } from '@/design'
import type { IsletmeUyesi } from '@/domain'
import { cevapsiz } from '@/session'
import { Dugme, FormHatasi, Uyari, useTema, YanYana } from '@/ui'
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
  // What nobody has touched here follows the member: another phone may change it.
  const [degisen, setDegisen] = useState<Partial<UyeYetkisi>>({})
  const kayitli: UyeYetkisi = {
    role: uye.role === 'owner' ? 'staff' : uye.role,
    canReport: uye.canReport,
  }
  const kayit = useUyeDegistir(uye)
  const yolda = kayit.isPending ? kayit.variables : undefined
  const { role, canReport } = { ...kayitli, ...yolda, ...degisen }
  // Without an answer nobody knows what holds, so it can be sent again or taken back.
  const degisti = role !== kayitli.role || canReport !== kayitli.canReport || cevapsiz(kayit.error)

  return (
    <View
      style={{ backgroundColor: renk.bg, gap: space[4], paddingVertical: space[4] }}
      testID="personel-duzenle"
    >
      <RolSecimi deger={role} degistir={(yeni) => setDegisen({ ...degisen, role: yeni })} />
      <BildirimYetkisi
        acik={canReport}
        degistir={(yeni) => setDegisen({ ...degisen, canReport: yeni })}
      />
      <FormHatasi hata={kayit.error ?? cikarma.error} />
      <Dugme
        baslik="Kaydet"
        devreDisi={!degisti}
        mesgul={kayit.isPending}
        onPress={() => kayit.mutate(degisen, { onSuccess: () => bitti('Kaydedildi') })}
        testID="personel-kaydet"
      />
      <Cikarma
        cikar={() =>
          cikarma.mutate(uye.userId, {
            onSuccess: (cevap) => bitti(cikarmaMesaji(cevap?.devicesRevoked)),
          })
        }
        mesgul={cikarma.isPending}
      />
    </View>
  )
}

const cikarmaMesaji = (cihaz = 0) =>
  cihaz > 0 ? `Personel çıkarıldı, ${cihaz} cihaz yetkisi kaldırıldı` : 'Personel çıkarıldı'

function Cikarma({ cikar, mesgul }: { cikar: () => void; mesgul: boolean }) {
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
      <Uyari baslik="Personel çıkarılsın mı?" simge="exclamationmark.triangle" ton="danger">
        Cihaz yetkileri hemen kaldırılır. Daha önce açtığı veriler cihazında kalmış olabilir;
        anahtarı Ayarlar → Şifreleme anahtarını yenile ile değiştirin.
      </Uyari>
      <YanYana>
        <Dugme
          baslik="Çıkar"
          mesgul={mesgul}
          onPress={cikar}
          testID="personel-cikar-onay"
          tur="yikici"
        />
        <Dugme
          baslik="Vazgeç"
          devreDisi={mesgul}
          onPress={() => setSoruluyor(false)}
          tur="ikincil"
        />
      </YanYana>
    </>
  )
}
