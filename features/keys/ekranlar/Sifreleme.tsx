import { fmtDate } from '@/domain'
import { useGit } from '@/shell'
import { Bos, Dugme, Grup, Kart, Metin, Satir, Sayfa, Uyari } from '@/ui'
import { anahtariTam } from '../cihaz'
import { RECOVERY_SUPPORT_NOTICE } from '../kurtarmaIfadesi'
import { useSifre } from '../useSifre'
import { AnahtariYenileyin } from './AnahtariYenileyin'
import { BuTelefon } from './BuTelefon'
import { EskiKayitlar } from './EskiKayitlar'
import { SifreBekleniyor } from './SifreBekleniyor'

/** Where the shop and this phone stand with encryption, and the way to everything about it. */
export function Sifreleme() {
  const sifre = useSifre()
  const { yukleniyor, hata, durum, sahip, gorunum, cihazlar, borc, tazele } = sifre
  if (yukleniyor || hata || !durum) return <SifreBekleniyor {...sifre} />
  if (durum === 'kurulmamis') {
    return <Sayfa yenile={tazele}>{sahip ? <KurulumDaveti /> : <SahipKurmali />}</Sayfa>
  }
  const yetkiliSahip = sahip && durum === 'yetkili'
  // Without any device that holds the keys, the card above offers the same.
  const kurtarilir = sahip && cihazlar.some(anahtariTam) && !sifre.muhurler
  return (
    <Sayfa yenile={tazele}>
      <BuTelefon sifre={sifre} />
      {borc === 'ifadeGerek' && <AnahtariYenileyin yetkili={yetkiliSahip} />}
      <EskiKayitlar />
      {kurtarilir && <KurtarmaKarti yetkili={yetkiliSahip} />}
      {yetkiliSahip && <KasaAnahtari sonraki={gorunum?.recoveryNextCheckAt ?? null} />}
      <CihazlarVeAnahtar sahip={sahip} yetkiliSahip={yetkiliSahip} />
      {sahip && (
        <Uyari simge="hand.raised" ton="neutral">
          {RECOVERY_SUPPORT_NOTICE}
        </Uyari>
      )}
    </Sayfa>
  )
}

function KurulumDaveti() {
  const git = useGit()
  return (
    <Kart>
      <Metin role="heading" tur="baslik">
        Şifrelemeyi kurun
      </Metin>
      <Metin tur="ikincil">
        Müşteri bilgileri, imzalar ve belgeler bu telefonda şifrelenir; sunucu ve uygulama
        sağlayıcısı okuyamaz. Kurulumda 12 kelimelik kasa anahtarınızı oluşturup kâğıda
        yazacaksınız. Bütün telefonlarınızı kaybederseniz verilerinize yalnız bu kelimelerle
        ulaşırsınız.
      </Metin>
      <Dugme
        baslik="Kurulumu başlat"
        onPress={() => git('/sifreleme/kurulum')}
        simge="lock.shield"
        testID="kurulum-baslat"
      />
    </Kart>
  )
}

function SahipKurmali() {
  return (
    <Bos baslik="Şifreleme henüz kurulmadı" simge="lock.shield">
      İşletme sahibi şifrelemeyi kurunca bu telefonu ekleyebilirsiniz.
    </Bos>
  )
}

function KurtarmaKarti({ yetkili }: { yetkili: boolean }) {
  const git = useGit()
  return (
    <Kart>
      <Metin role="heading" tur="baslik">
        {yetkili ? 'Yeni anahtarı verecek cihaz yanınızda değil mi?' : 'Yetkili cihazınız yok mu?'}
      </Metin>
      <Metin tur="ikincil">
        {yetkili
          ? 'Bu telefon eksik anahtarı 12 kelimelik kasa anahtarınızla da alır.'
          : 'Bütün telefonlarınızı kaybettiyseniz 12 kelimelik kasa anahtarınızla bu telefonu açın. Eski telefonlarınızın yetkisi kaldırılır ve şifreleme anahtarı yenilenir.'}
      </Metin>
      <Dugme
        baslik="Kasa anahtarıyla aç"
        onPress={() => git('/sifreleme/kurtarma')}
        simge="key"
        testID="kurtarma-ac"
      />
      <Dugme
        baslik="Kasa anahtarımı da kaybettim"
        onPress={() => git('/sifreleme/sifirla')}
        testID="sifirla-git"
        tur="sade"
      />
    </Kart>
  )
}

function KasaAnahtari({ sonraki }: { sonraki: string | null }) {
  const git = useGit()
  return (
    <Grup
      baslik="Kasa anahtarı"
      not={sonraki ? `Sonraki doğrulama: ${fmtDate(sonraki)}` : undefined}
    >
      <Satir
        alt="Kartınızdaki kelimeler hâlâ işletmenizi açıyor mu"
        baslik="Kasa anahtarını doğrula"
        onPress={() => git('/sifreleme/dogrulama')}
        simge="checkmark.shield"
        testID="dogrulama-git"
      />
      <Satir
        alt="Kartınızı kaybettiyseniz; eski kelimeler artık açmaz"
        baslik="Yeni kasa anahtarı oluştur"
        onPress={() => git({ pathname: '/sifreleme/kurulum', params: { mod: 'yenile' } })}
        simge="arrow.triangle.2.circlepath"
        son
        testID="ifade-yenile"
      />
    </Grup>
  )
}

function CihazlarVeAnahtar({ sahip, yetkiliSahip }: { sahip: boolean; yetkiliSahip: boolean }) {
  const git = useGit()
  return (
    <Grup>
      <Satir
        alt={sahip ? 'Onay, yetki kaldırma' : 'Bu telefonun durumu'}
        baslik="Cihazlar"
        onPress={() => git('/ayarlar/cihazlar')}
        simge="iphone"
        son={!yetkiliSahip}
        testID="cihazlar-git"
      />
      {yetkiliSahip && (
        <Satir
          alt="Telefon kaybı veya personel ayrılınca"
          baslik="Şifreleme anahtarını yenile"
          onPress={() => git('/ayarlar/anahtar')}
          simge="key"
          son
          testID="anahtar-git"
        />
      )}
    </Grup>
  )
}
