import { useQueryClient } from '@tanstack/react-query'
import { anahtarAkisi, KeyflowError, wipeAll } from '@/crypto'
import type { KayitliCihaz, KurtarmaSonucu } from '@/domain'
import { cevapsiz, useIsletme, useOturum, yol } from '@/session'
import { useGit } from '@/shell'
import { Bos, Dugme, Sayfa, Uyari } from '@/ui'
import { anahtariGonder } from '../anahtariGonder'
import { anahtariTam, bekleyenCihaz, benimCihazim, cihazlariOku, yerelCihaz } from '../cihaz'
import { type BorcSonucu, borcSirasi, borcuOde, borcYaz, dondurmeHazirla } from '../dondurme'
import { KilitKapisi } from '../kilit/KilitKapisi'
import { kurtarmaAnahtarlari } from '../surum'
import { cihazlarAnahtari, useSifre, yerelAnahtari } from '../useSifre'
import { useSurumler } from '../useSurumler'
import { AnahtarHaberi } from './AnahtarHaberi'
import { useAnahtarDegisti } from './anahtarDegisimi'
import { Bitti } from './Bitti'
import { EksikAnahtar, useEksikAnahtar } from './EksikAnahtar'
import { IfadeIste, useIfadeIslemi } from './ifade/IfadeIste'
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
  const eksikAnahtar = useEksikAnahtar()

  if (!eksikAnahtar.hazirlik.isIdle) return <EksikAnahtar {...eksikAnahtar} />
  // An attempt without an answer may have opened the phone all the same.
  if (kurtarma.data || (kurtarma.isError && sifre.muhurler)) {
    const { kaldirilan = 0, borc = sifre.borc } = kurtarma.data ?? {}
    return <Kurtarildi borc={borc} kaldirilan={kaldirilan} />
  }
  // The phone counts as approved before the work is done, also when that stops halfway.
  if (kurtarma.isIdle) {
    const { yukleniyor, hata, durum } = sifre
    if (yukleniyor || hata || !durum) return <SifreBekleniyor {...sifre} />
    if (durum === 'kurulmamis') return <Kurulmamis />
    if (durum === 'yetkili') {
      return sifre.muhurler ? <ZatenYetkili /> : <EksikAnahtar {...eksikAnahtar} />
    }
  }
  return (
    <IfadeIste
      aciklama="Anahtar kartınızdaki 12 kelimeyi sırasıyla yazın. Her kelimenin ilk 4 harfi yeterli. Doğruysa bu telefon açılır, eski telefonlarınızın yetkisi kaldırılır."
      baslik="Kasa anahtarınızı yazın"
      bekleme="Kelimeler bu telefonda kontrol ediliyor…"
      dugme="Bu telefonu aç"
      islem={kurtarma}
      testID="kurtar"
      ust={sifre.cihazlar.some(eskiyiAcan) && <EskiyiAcanVar />}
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

/** One of the owner's phones that a reset has passed over. Shut out, it loses the keys from before. */
const eskiyiAcan = ({ mine, status, missingKey }: KayitliCihaz) =>
  mine && status === 'approved' && missingKey

function EskiyiAcanVar() {
  return (
    <Uyari
      baslik="Eski kayıtları açan bir telefonunuz var"
      simge="exclamationmark.triangle"
      testID="kurtarma-eskiyi-acan"
      ton="danger"
    >
      Kasa anahtarı sıfırlanmadan önceki kayıtlar yalnız onda açılıyor. Bu telefonu açarsanız onun
      yetkisi kalkar, o kayıtlar bir daha açılmaz. O telefon elinizdeyse kelimeleri önce onda yazın,
      sonra bu telefonu oradan onaylayın.
    </Uyari>
  )
}

type Sonuc = {
  /** How many of the owner's other phones were shut out. */
  kaldirilan: number
  /** What became of the new key, which those phones lack; undefined while the server can't be asked. */
  borc: BorcSonucu | undefined
}

function useKurtarma() {
  const { api, kullanici } = useOturum()
  const { id } = useIsletme()
  const kullaniciId = kullanici?.id ?? ''
  const onbellek = useQueryClient()
  const anahtarDegisti = useAnahtarDegisti(id)

  /** Gives how many phones that shut out. */
  async function telefonuAc(kelimeler: readonly string[]): Promise<number> {
    const [anahtarlar, cihazlar, yerel] = await Promise.all([
      kurtarmaAnahtarlari(api, id),
      cihazlariOku(api, id),
      yerelCihaz(kullaniciId, id),
    ])
    // The words come first: wrong ones must not cost the phone the keys that it still has.
    const sdks = anahtarAkisi.unlockWithPhrase(id, kelimeler, anahtarlar)
    try {
      const bu = yerel && benimCihazim(cihazlar, yerel.deviceId)
      // An attempt without an answer may have opened it.
      if (anahtariTam(bu)) return 0
      // Approved meanwhile: enrolled anew it would lose the keys that it was given.
      if (bu?.status === 'approved') throw new KeyflowError('missing_versions', bu.missingVersions)

      const { deviceId, publicKey } = await bekleyenCihaz(api, kullaniciId, id)
      // Whatever the line does from here on, the page goes on looking for this device.
      for (const queryKey of [yerelAnahtari(kullaniciId, id), cihazlarAnahtari(id)]) {
        void onbellek.invalidateQueries({ queryKey })
      }
      const yetkililer = cihazlar.filter(({ status }) => status === 'approved')
      const kalacaklar = [{ id: deviceId, publicKey }, ...yetkililer.filter(({ mine }) => !mine)]
      const dondurme = anahtarAkisi.rotate(id, kelimeler, anahtarlar, kalacaklar, deviceId)
      const kalkacaklar = yetkililer.filter(({ mine }) => mine).map((cihaz) => cihaz.id)
      await borcYaz(kullaniciId, id, dondurme, kalkacaklar)

      const govde = { deviceId, grants: anahtarAkisi.grantsFor(sdks, publicKey) }
      const cevap = await anahtariGonder(api, kullaniciId, id, Math.max(...sdks.keys()), () =>
        api.post<KurtarmaSonucu>(yol`/shops/${id}/recovery/restore`, govde),
      )
      return cevap?.revokedDevices ?? kalkacaklar.length
    } finally {
      wipeAll(sdks)
    }
  }

  async function dondur(kelimeler: readonly string[]): Promise<BorcSonucu> {
    if ((await borcuOde(api, kullaniciId, id)) === 'odendi') return 'odendi'
    // The devices have changed since the new key was sealed, but the words are still at hand.
    const deviceId = (await yerelCihaz(kullaniciId, id))?.deviceId ?? ''
    await borcYaz(kullaniciId, id, await dondurmeHazirla(api, id, deviceId, kelimeler))
    return borcuOde(api, kullaniciId, id)
  }

  return useIfadeIslemi((kelimeler) =>
    borcSirasi(async (): Promise<Sonuc> => {
      const kaldirilan = await telefonuAc(kelimeler)
      // The phone is open already. What is owed goes on by itself, or the owner is asked for it.
      const borc = await dondur(kelimeler).catch((hata) =>
        cevapsiz(hata) ? undefined : ('ifadeGerek' as const),
      )
      anahtarDegisti()
      return { kaldirilan, borc }
    }),
  )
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

function Kurtarildi({ kaldirilan, borc }: Sonuc) {
  const sifirlandi = useSurumler().data?.some(({ lostAt }) => lostAt)
  const metin = [
    sifirlandi
      ? 'Kasa anahtarı sıfırlandıktan sonraki şifreli verilerinize bu telefondan ulaşabilirsiniz.'
      : 'İşletmenizin bütün şifreli verilerine bu telefondan ulaşabilirsiniz.',
    kaldirilan > 0 && `Eski ${kaldirilan} cihazınızın yetkisi kaldırıldı.`,
  ]
  return (
    <Bitti
      alt={<AnahtarHaberi borc={borc} />}
      baslik="Bu telefon açıldı"
      metin={metin.filter(Boolean).join(' ')}
      testID="kurtarma-bitti"
    />
  )
}
