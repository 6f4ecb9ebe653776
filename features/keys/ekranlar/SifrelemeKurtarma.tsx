import { useQueryClient } from '@tanstack/react-query'
import { anahtarAkisi, wipeAll } from '@/crypto'
import { useIsletme, useOturum, yol } from '@/session'
import { useGit } from '@/shell'
import { Bos, Dugme, Sayfa, Uyari } from '@/ui'
import { anahtariGonder } from '../anahtariGonder'
import { bekleyenCihaz } from '../cihaz'
import { KilitKapisi } from '../kilit/KilitKapisi'
import { useSifre, yerelAnahtari } from '../useSifre'
import { anahtariDondur, kurtarmaKayitlari, useAnahtarDegisti } from './anahtarDegisimi'
import { yalnizIfadeAcar } from './anahtariTam'
import { Bitti } from './Bitti'
import { IfadeIste, useIfadeIslemi } from './IfadeIste'
import { Kurulmamis } from './Kurulmamis'
import { SifreBekleniyor } from './SifreBekleniyor'

/** Opens this phone with the words of an owner who has no approved device left. */
export function SifrelemeKurtarma() {
  return (
    <KilitKapisi>
      <Kurtarma />
    </KilitKapisi>
  )
}

function Kurtarma() {
  const git = useGit()
  const sifre = useSifre()
  const kurtarma = useKurtarma()

  if (kurtarma.data) return <Kurtarildi {...kurtarma.data} />
  // The phone counts as approved before the work is done, also when that stops halfway.
  if (kurtarma.isIdle) {
    const { yukleniyor, hata, durum } = sifre
    if (yukleniyor || hata || !durum) return <SifreBekleniyor {...sifre} />
    if (durum === 'kurulmamis') return <Kurulmamis />
    if (durum === 'yetkili' && !yalnizIfadeAcar(sifre)) return <ZatenYetkili />
  }
  return (
    <IfadeIste
      aciklama="Anahtar kartınızdaki 12 kelimeyi sırasıyla yazın. Her kelimenin ilk 4 harfi yeterli. Doğruysa bu telefon açılır, eski telefonlarınızın yetkisi kaldırılır."
      baslik="Kasa anahtarınızı yazın"
      bekleme="Kelimeler bu telefonda kontrol ediliyor…"
      dugme="Bu telefonu aç"
      islem={kurtarma}
      testID="kurtar"
    >
      <Dugme
        baslik="Kasa anahtarımı kaybettim"
        devreDisi={kurtarma.isPending}
        onPress={() => git('/sifreleme/sifirla')}
        testID="sifirla-git"
        tur="sade"
      />
    </IfadeIste>
  )
}

type Sonuc = { kaldirilan: number; donduruldu: boolean }

function useKurtarma() {
  const { api, kullanici } = useOturum()
  const { id } = useIsletme()
  const kullaniciId = kullanici?.id ?? ''
  const onbellek = useQueryClient()
  const anahtarDegisti = useAnahtarDegisti(id)

  async function telefonuAc(kelimeler: readonly string[]) {
    // The words come first: wrong ones must not cost the phone the keys that it still has.
    const sdks = anahtarAkisi.unlockWithPhrase(id, kelimeler, await kurtarmaKayitlari(api, id))
    try {
      const { deviceId, publicKey } = await bekleyenCihaz(api, kullaniciId, id)
      void onbellek.invalidateQueries({ queryKey: yerelAnahtari(kullaniciId, id) })
      const govde = { deviceId, grants: anahtarAkisi.grantsFor(sdks, publicKey) }
      const cevap = await anahtariGonder(api, kullaniciId, id, Math.max(...sdks.keys()), () =>
        api.post<{ revokedDevices: number }>(yol`/shops/${id}/recovery/restore`, govde),
      )
      return { deviceId, kaldirilan: cevap?.revokedDevices ?? 0 }
    } finally {
      wipeAll(sdks)
    }
  }

  return useIfadeIslemi(async (kelimeler): Promise<Sonuc> => {
    const { deviceId, kaldirilan } = await telefonuAc(kelimeler)
    // The phone is open already. The owner learns when this failed, and can do it later.
    const donduruldu = await anahtariDondur(api, id, deviceId, kelimeler).then(
      () => true,
      () => false,
    )
    anahtarDegisti()
    return { kaldirilan, donduruldu }
  })
}

function ZatenYetkili() {
  return (
    <Sayfa>
      <Bos baslik="Bu telefon zaten yetkili" simge="checkmark.shield">
        Kurtarma gerekmiyor.
      </Bos>
    </Sayfa>
  )
}

function Kurtarildi({ kaldirilan, donduruldu }: Sonuc) {
  const metin = [
    'İşletmenizin bütün şifreli verilerine bu telefondan ulaşabilirsiniz.',
    kaldirilan > 0 && `Eski ${kaldirilan} cihazınızın yetkisi kaldırıldı.`,
  ]
  return (
    <Bitti
      alt={donduruldu ? <Donduruldu /> : <Dondurulmedi />}
      baslik="Bu telefon açıldı"
      metin={metin.filter(Boolean).join(' ')}
      testID="kurtarma-bitti"
    />
  )
}

function Donduruldu() {
  return (
    <Uyari simge="checkmark.circle" testID="kurtarma-donduruldu" ton="success">
      Şifreleme anahtarı yenilendi: kayıp telefonlar bundan sonraki verileri açamaz.
    </Uyari>
  )
}

function Dondurulmedi() {
  return (
    <Uyari simge="exclamationmark.triangle" testID="kurtarma-dondurulmedi" ton="warning">
      Şifreleme anahtarı yenilenemedi. Ayarlar → Şifreleme anahtarını yenile ekranından tekrar
      deneyin.
    </Uyari>
  )
}
