import { useState } from 'react'
import { View } from 'react-native'
import { space } from '@/design'
import { Grup, Metin, Sayfa } from '@/ui'
import { anahtariTam } from '../cihaz'
import { type Sifre, useSifre } from '../useSifre'
import { AnahtariYenileyin } from './AnahtariYenileyin'
import { BuTelefon } from './BuTelefon'
import { type CihazIslemi, CihazSatiri } from './CihazSatiri'
import { SifreBekleniyor } from './SifreBekleniyor'

/** The devices that open the shop's records, and who lets them in and out. */
export function AyarlarCihazlar() {
  const sifre = useSifre()
  const { yukleniyor, hata, durum, sahip, borc, tazele } = sifre
  const [kaldirildi, setKaldirildi] = useState(false)
  if (yukleniyor || hata || !durum) return <SifreBekleniyor {...sifre} />
  return (
    <Sayfa yenile={tazele}>
      <BuTelefon sifre={sifre} />
      {sahip && (kaldirildi || borc === 'ifadeGerek') && (
        <AnahtariYenileyin yetkili={durum === 'yetkili'} />
      )}
      <CihazListesi kaldirildi={() => setKaldirildi(true)} sifre={sifre} />
      <NasilEklenir sahip={sahip} />
    </Sayfa>
  )
}

function CihazListesi({ sifre, kaldirildi }: { sifre: Sifre; kaldirildi: () => void }) {
  const { sahip, durum, muhurler, yerel, cihazlar } = sifre
  const [acik, setAcik] = useState<{ id: string; islem: CihazIslemi } | null>(null)
  const gorunenler = cihazlar.filter(({ status, mine }) => status !== 'revoked' || mine)
  const yonetir = sahip && durum === 'yetkili'
  const [ilkTam, ...digerTamlar] = cihazlar.filter(anahtariTam)
  return (
    <Grup
      baslik={sahip ? 'İşletmenin cihazları' : 'Cihazlarım'}
      not={
        sahip && !yonetir
          ? 'Onay ve yetki kaldırma için bu telefonun yetkili olması gerekir.'
          : undefined
      }
    >
      {gorunenler.map((cihaz, sira) => (
        <CihazSatiri
          acik={acik?.id === cihaz.id ? acik.islem : null}
          ac={(islem) => setAcik(islem && { id: cihaz.id, islem })}
          buTelefon={cihaz.id === yerel?.deviceId}
          cihaz={cihaz}
          kaldirildi={kaldirildi}
          kaldirir={yonetir}
          key={cihaz.id}
          onaylar={yonetir && muhurler}
          son={sira === gorunenler.length - 1}
          tekYetkili={cihaz === ilkTam && digerTamlar.length === 0}
        />
      ))}
      {gorunenler.length === 0 && (
        <Metin style={{ padding: space[4] }} tur="ikincil">
          Kayıtlı cihaz yok.
        </Metin>
      )}
    </Grup>
  )
}

const SAHIBIN_ADIMLARI = [
  '1. Yeni telefonda uygulamaya aynı hesapla girin, Ayarlar → Cihazlar → “Başka cihazımdan onaylat”a dokunun. Ekranda bir parmak izi çıkar.',
  '2. Yetkili telefonda (ya da web panelinde) Cihazlar ekranını açın; yeni cihazın yanında “Onayla”ya dokunun.',
  '3. İki ekrandaki parmak izi aynıysa “Aynı, kod gönder”e dokunun, telefonunuza gelen kodu girin.',
]

const PERSONELIN_ADIMLARI = [
  '1. Yeni telefonda uygulamaya aynı hesapla girin, Ayarlar → Cihazlar → “Bu telefonu ekle”ye dokunun. Ekranda bir parmak izi çıkar.',
  '2. İşletme sahibi kendi telefonunda Cihazlar ekranını açar, yeni cihazın yanında “Onayla”ya dokunur.',
  '3. İki ekrandaki parmak izi aynıysa onayı tamamlar; yeni telefon şifreli verileri açar.',
]

function NasilEklenir({ sahip }: Pick<Sifre, 'sahip'>) {
  return (
    <Grup baslik="Yeni cihaz nasıl eklenir?">
      <View style={{ gap: space[3], padding: space[4] }} testID="cihaz-nasil">
        {(sahip ? SAHIBIN_ADIMLARI : PERSONELIN_ADIMLARI).map((adim) => (
          <Metin key={adim}>{adim}</Metin>
        ))}
        {sahip && (
          <Metin tur="ikincil">
            Yetkili cihazınız kalmadıysa yeni telefonda kurtarma ifadesiyle açın; eski cihazların
            yetkisi kalkar.
          </Metin>
        )}
      </View>
    </Grup>
  )
}
