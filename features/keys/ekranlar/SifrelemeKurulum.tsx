import { useLocalSearchParams } from 'expo-router'
import { anahtarAkisi, KeyflowError } from '@/crypto'
import { useIsletme, useOturum, yol } from '@/session'
import { Bos, HataDurumu, Sayfa } from '@/ui'
import { anahtariGonder } from '../anahtariGonder'
import { bekleyenCihaz, benimCihazim, cihazlariOku, yerelCihaz } from '../cihaz'
import { KilitKapisi } from '../kilit/KilitKapisi'
import { type SifreBilgisi, useSifre } from '../useSifre'
import { ifadeyiYenile, useAnahtarDegisti, useGidenAnahtar } from './anahtarDegisimi'
import { Bitti } from './Bitti'
import { BekleyenKart } from './bekleme'
import { useIfadeIslemi } from './ifade/IfadeIste'
import { useYeniIfade, YeniIfade } from './ifade/YeniIfade'
import { kartHatirlatmasiKur } from './kartHatirlatmasi'
import { SifreBekleniyor } from './SifreBekleniyor'

/** Switches encryption on under twelve words, or puts the shop's keys under new ones. */
export function SifrelemeKurulum() {
  return (
    <KilitKapisi>
      <Kurulum />
    </KilitKapisi>
  )
}

function Kurulum() {
  const yenileme = useLocalSearchParams<{ mod?: string }>().mod === 'yenile'
  const sifre = useSifre()
  const ifade = useYeniIfade()
  const kayit = useKayit(yenileme)
  const uygun = (bilgi: SifreBilgisi) => (yenileme ? bilgi.muhurler : bilgi.durum === 'kurulmamis')

  if (kayit.isSuccess) return <Kuruldu yenileme={yenileme} />
  // Once the words are shown, nothing that is read again may take them away.
  if (ifade.adim === 'uyari') {
    const { yukleniyor, hata, durum } = sifre
    if (yukleniyor || hata || !durum) return <SifreBekleniyor {...sifre} />
    if (!uygun(sifre)) {
      return yenileme && durum === 'yetkili' ? (
        <AnahtariEksik yeniden={sifre.tazele} />
      ) : (
        <Uygunsuz yenileme={yenileme} />
      )
    }
  }
  return (
    <Sayfa>
      <YeniIfade
        birak={kayit.reset}
        hata={kayit.error}
        ifade={ifade}
        mesgul={kayit.isPending}
        tamam={kayit.mutate}
        testID="kurulum-not"
        uygunMu={async () => uygun(await sifre.guncelle())}
        yenileme={yenileme}
      >
        {kayit.isPending && (
          <BekleyenKart
            metin="Anahtarlar bu telefonda hazırlanıyor…"
            testID="kurulum-kaydediliyor"
          />
        )}
      </YeniIfade>
    </Sayfa>
  )
}

function useKayit(yenileme: boolean) {
  const { api, kullanici } = useOturum()
  const { id } = useIsletme()
  const kullaniciId = kullanici?.id ?? ''
  const anahtarDegisti = useAnahtarDegisti(id)
  const giden = useGidenAnahtar<ReturnType<typeof anahtarAkisi.setup>>()

  const kur = (kelimeler: readonly string[]) =>
    giden.gonder(
      kelimeler,
      async () => {
        const { deviceId, publicKey } = await bekleyenCihaz(api, kullaniciId, id)
        return anahtarAkisi.setup(id, deviceId, publicKey, kelimeler)
      },
      (anahtar, yeniden) => {
        const gonder = () => api.post(yol`/shops/${id}/encryption/setup`, anahtar)
        return anahtariGonder(api, kullaniciId, id, 1, gonder, yeniden)
      },
    )

  /** An earlier key of this phone's got through without an answer. A new device would lose it. */
  async function kurmus(kelimeler: readonly string[]): Promise<boolean> {
    const yerel = giden.yolda(kelimeler) ? null : await yerelCihaz(kullaniciId, id)
    if (!yerel) return false
    return benimCihazim(await cihazlariOku(api, id), yerel.deviceId)?.status === 'approved'
  }

  return useIfadeIslemi(async (kelimeler) => {
    if (yenileme || (await kurmus(kelimeler))) {
      await ifadeyiYenile(api, kullaniciId, id, kelimeler)
    } else {
      await kur(kelimeler)
    }
    kartHatirlatmasiKur(id).catch(() => {})
    anahtarDegisti()
  })
}

function Uygunsuz({ yenileme }: { yenileme: boolean }) {
  return (
    <Sayfa>
      {yenileme ? (
        <Bos baslik="Bu telefon yetkili değil" simge="lock">
          Yeni kasa anahtarı yalnız yetkili bir cihazdan oluşturulur.
        </Bos>
      ) : (
        <Bos baslik="Şifreleme zaten kurulu" simge="checkmark.shield">
          Kasa anahtarını yenilemek için Şifreleme ekranını kullanın.
        </Bos>
      )}
    </Sayfa>
  )
}

/** The new words would be refused in the end, so none are written down. */
function AnahtariEksik({ yeniden }: { yeniden: () => void }) {
  return (
    <Sayfa>
      <HataDurumu hata={new KeyflowError('missing_versions')} yeniden={yeniden} />
    </Sayfa>
  )
}

function Kuruldu({ yenileme }: { yenileme: boolean }) {
  return yenileme ? (
    <Bitti
      baslik="Yeni kasa anahtarınız kaydedildi"
      metin="Eski kartınızdaki kelimeler artık işe yaramaz; o kartı imha edin. Yeni kartı güvenli bir yerde saklayın."
      testID="kurulum-bitti"
    />
  ) : (
    <Bitti
      baslik="Şifreleme kuruldu"
      metin="Müşteri bilgileri artık bu telefonda şifrelenir. Anahtar kartınızı güvenli bir yerde saklayın; 30 gün sonra kelimeleri doğrulamanızı isteyeceğiz."
      testID="kurulum-bitti"
    />
  )
}
