import { useRouter } from 'expo-router'
import { useState } from 'react'
import { anahtarAkisi } from '@/crypto'
import { fmtAn } from '@/domain'
import { useIsletme, useOturum, yol } from '@/session'
import { Bos, Dugme, Kart, Metin, Sayfa, Uyari, useKonusuzIs } from '@/ui'
import { anahtariGonder } from '../anahtariGonder'
import { anahtariTam, sifirlamaCihazi, type YerelCihaz } from '../cihaz'
import { KilitKapisi } from '../kilit/KilitKapisi'
import { RECOVERY_SUPPORT_NOTICE } from '../kurtarmaIfadesi'
import { surumleriOku } from '../surum'
import { type SifreBilgisi, useSifre } from '../useSifre'
import { useSonSifirlama } from '../useSurumler'
import { useAnahtarDegisti, useGidenAnahtar } from './anahtarDegisimi'
import { Bitti } from './Bitti'
import { BekleyenKart, cizilsin } from './bekleme'
import { CihazKodu, type CihazKoduGirdisi } from './CihazKodu'
import { useYeniIfade, YeniIfade } from './ifade/YeniIfade'
import { Kurulmamis } from './Kurulmamis'
import { kartHatirlatmasiKur } from './kartHatirlatmasi'
import { SifreBekleniyor } from './SifreBekleniyor'
import { TehlikeAdimi } from './TehlikeAdimi'

/** The last way out for an owner who has neither the words nor a device: a new key, without the past. */
export function SifrelemeSifirla() {
  return (
    <KilitKapisi>
      <Sifirla />
    </KilitKapisi>
  )
}

function Sifirla() {
  const sifre = useSifre()
  const ifade = useYeniIfade()
  const [gozeAldi, setGozeAldi] = useState(false)
  const { hazirlik, sifirlama } = useSifirlama()
  const { sifirlama: sonuncusu, yukleniyor: surumBekleniyor } = useSonSifirlama()

  if (sifirlama.isSuccess) return <Sifirlandi />
  // Once the words are shown, nothing that is read again may take them away.
  if (ifade.adim === 'uyari') {
    const { yukleniyor, hata, durum } = sifre
    if (yukleniyor || hata || !durum) return <SifreBekleniyor {...sifre} />
    if (surumBekleniyor) return <SifreBekleniyor {...sifre} yukleniyor />
    if (durum === 'kurulmamis') return <Kurulmamis />
    if (sifre.muhurler) return <Gereksiz />
    // Nobody writes words down that could open nothing.
    if (sonuncusu?.yenidenSonra) return <Bekleyin sonra={sonuncusu.yenidenSonra} />
  }
  if (!gozeAldi) {
    return (
      <Sayfa>
        <TehlikeAdimi baskaYetkili={baskaYetkiliVar(sifre)} devam={() => setGozeAldi(true)} />
        <Metin tur="dipnot">{RECOVERY_SUPPORT_NOTICE}</Metin>
      </Sayfa>
    )
  }
  return (
    <Sayfa>
      <YeniIfade
        birak={() => {
          hazirlik.reset()
          sifirlama.reset()
          // An attempt without an answer may have gone through.
          sifre.tazele()
        }}
        hata={hazirlik.error}
        ifade={ifade}
        mesgul={hazirlik.isPending || sifirlama.isPending}
        tamam={hazirlik.mutate}
        testID="sifirla-not"
        uygunMu={async () => !(await sifre.guncelle()).muhurler}
        yenileme
      >
        {hazirlik.data && <KodAdimi cihaz={hazirlik.data.cihaz} sifirlama={sifirlama} />}
      </YeniIfade>
    </Sayfa>
  )
}

const baskaYetkiliVar = ({ yerel, cihazlar }: SifreBilgisi) =>
  cihazlar.some((cihaz) => cihaz.mine && cihaz.id !== yerel?.deviceId && anahtariTam(cihaz))

/** First this phone's device, which the code is for, then the reset itself. */
function useSifirlama() {
  const { api, kullanici } = useOturum()
  const { id } = useIsletme()
  const kullaniciId = kullanici?.id ?? ''
  const anahtarDegisti = useAnahtarDegisti(id)
  const giden = useGidenAnahtar<ReturnType<typeof anahtarAkisi.reset>>()

  const hazirlik = useKonusuzIs(async (kelimeler: string[]) => ({
    kelimeler,
    cihaz: await sifirlamaCihazi(api, kullaniciId, id),
  }))

  async function yeniAnahtar(kelimeler: string[], { deviceId, publicKey }: YerelCihaz) {
    const surumler = (await surumleriOku(api, id)).map(({ keyVersion }) => keyVersion)
    await cizilsin()
    const yeniSurum = Math.max(0, ...surumler) + 1
    return anahtarAkisi.reset(id, yeniSurum, deviceId, publicKey, kelimeler)
  }

  const sifirlama = useKonusuzIs(async (kod: CihazKoduGirdisi) => {
    if (!hazirlik.data) return
    const { kelimeler, cihaz } = hazirlik.data
    await giden.gonder(
      kelimeler,
      () => yeniAnahtar(kelimeler, cihaz),
      (anahtar, yeniden) => {
        const govde = { ...anahtar, ...kod, confirm: 'SIFIRLA' }
        const gonder = () => api.post(yol`/shops/${id}/keys/reset`, govde)
        return anahtariGonder(api, kullaniciId, id, anahtar.newVersion, gonder, yeniden)
      },
    )
    kelimeler.fill('')
    kartHatirlatmasiKur(id).catch(() => {})
    anahtarDegisti()
  })
  return { hazirlik, sifirlama }
}

type KodProps = { cihaz: YerelCihaz; sifirlama: ReturnType<typeof useSifirlama>['sifirlama'] }

function KodAdimi({ cihaz: { deviceId }, sifirlama }: KodProps) {
  return (
    <>
      <Kart>
        <Metin role="heading" tur="baslik">
          Son adım: doğrulama kodu
        </Metin>
        <Metin tur="ikincil">
          Sıfırlama için hesabınızın telefonuna (telefon yoksa e-postanıza) kod gönderilir.
        </Metin>
        <CihazKodu
          action="reset"
          deviceId={deviceId}
          gonderBaslik="Kod gönder"
          islem={sifirlama}
          yapBaslik="Kasa anahtarını sıfırla"
          yikici
        />
      </Kart>
      {sifirlama.isPending && (
        <BekleyenKart
          metin="Yeni anahtar bu telefonda hazırlanıyor…"
          testID="sifirla-kaydediliyor"
        />
      )}
    </>
  )
}

function Gereksiz() {
  const router = useRouter()
  return (
    <Sayfa>
      <Bos
        baslik="Sıfırlamanıza gerek yok"
        eylem={
          <Dugme
            baslik="Yeni kasa anahtarı oluştur"
            onPress={() =>
              router.replace({ pathname: '/sifreleme/kurulum', params: { mod: 'yenile' } })
            }
            testID="sifirla-yerine-yenile"
          />
        }
        simge="checkmark.shield"
      >
        Bu telefon yetkili. Kartınızı kaybettiyseniz buradan yeni kasa anahtarı oluşturun; hiçbir
        belge kaybolmaz.
      </Bos>
    </Sayfa>
  )
}

function Bekleyin({ sonra }: { sonra: string }) {
  return (
    <Sayfa>
      <Bos baslik="Kasa anahtarı yeni sıfırlandı" simge="clock" testID="sifirla-bekleyin">
        {`Kasa anahtarı 24 saatte bir kez sıfırlanır. ${fmtAn(sonra)} sonrasında yeniden deneyebilirsiniz.`}
      </Bos>
    </Sayfa>
  )
}

function Sifirlandi() {
  return (
    <Bitti
      alt={
        <Uyari simge="clock" testID="sifirla-30-gun" ton="warning">
          Eski belgeler bu telefonda açılmaz. Eski anahtarı taşıyan diğer cihazlar onları 30 gün
          daha açar, sonra onlar da açamaz. Gerekenleri o zamana kadar o cihazlardan PDF olarak
          saklayın.
        </Uyari>
      }
      baslik="Kasa anahtarı sıfırlandı"
      metin="Yeni belgeler yeni anahtarla şifrelenir. Yeni kartınızı güvenli bir yerde saklayın. Personel telefonlarına Cihazlar ekranından yeni anahtar verin."
      testID="sifirla-bitti"
    />
  )
}
