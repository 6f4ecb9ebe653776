import { anahtarAkisi, wipeAll } from '@/crypto'
import { cevapsiz, useIsletme, useOturum, yol } from '@/session'
import { Kart, Metin, Sayfa, Uyari, useKonusuzIs } from '@/ui'
import { anahtariGonder } from '../anahtariGonder'
import { benimCihazim, cihazlariOku, yerelCihaz } from '../cihaz'
import { type BorcSonucu, borcSirasi, borcuOde, borcYaz } from '../dondurme'
import { kurtarmaAnahtarlari } from '../surum'
import { AnahtarHaberi } from './AnahtarHaberi'
import { useAnahtarDegisti } from './anahtarDegisimi'
import { Bitti } from './Bitti'
import { CihazKodu, type CihazKoduGirdisi } from './CihazKodu'
import { EskiKayitlar } from './EskiKayitlar'
import { IfadeIste, useIfadeIslemi } from './ifade/IfadeIste'

/**
 * The owner's words give an approved phone the keys that it lacks. Enrolled anew it would lose those that it has,
 * and with them the records from before a reset.
 */
export function useEksikAnahtar() {
  const { api, kullanici } = useOturum()
  const { id } = useIsletme()
  const kullaniciId = kullanici?.id ?? ''
  const anahtarDegisti = useAnahtarDegisti(id)

  const hazirlik = useIfadeIslemi(async (kelimeler) => {
    const [anahtarlar, cihazlar, yerel] = await Promise.all([
      kurtarmaAnahtarlari(api, id),
      cihazlariOku(api, id),
      yerelCihaz(kullaniciId, id),
    ])
    const deviceId = yerel?.deviceId ?? ''
    const yetkililer = cihazlar.filter(({ status }) => status === 'approved')
    // Phones that were shut out hold the key in force, so a new one follows.
    const dondurme = anahtarAkisi.rotate(id, kelimeler, anahtarlar, yetkililer, deviceId)
    const sdks = anahtarAkisi.unlockWithPhrase(id, kelimeler, anahtarlar)
    try {
      const eksikler = benimCihazim(cihazlar, deviceId)?.missingVersions ?? []
      return {
        deviceId,
        grants: anahtarAkisi
          .grantsFor(sdks, yerel?.publicKey ?? '')
          .filter(({ keyVersion }) => eksikler.includes(keyVersion)),
        surum: Math.max(...sdks.keys()),
        dondurme,
        digeriVar: yetkililer.some((cihaz) => cihaz.mine && cihaz.id !== deviceId),
      }
    } finally {
      wipeAll(sdks)
    }
  })

  const verme = useKonusuzIs((kod: CihazKoduGirdisi) =>
    borcSirasi(async () => {
      if (!hazirlik.data) return
      const { deviceId, grants, surum, dondurme } = hazirlik.data
      const gonder = () =>
        api.post(yol`/shops/${id}/devices/${deviceId}/approve`, { grants, ...kod })
      await borcYaz(kullaniciId, id, dondurme)
      // An earlier attempt may have got through, or another phone have given the key meanwhile.
      await anahtariGonder(api, kullaniciId, id, surum, gonder, true)
      const borc = await borcuOde(api, kullaniciId, id).catch((hata) =>
        cevapsiz(hata) ? undefined : ('ifadeGerek' as const),
      )
      anahtarDegisti()
      return { borc }
    }),
  )
  return { hazirlik, verme }
}

export function EksikAnahtar({ hazirlik, verme }: ReturnType<typeof useEksikAnahtar>) {
  if (verme.data) return <Verildi {...verme.data} digeriVar={hazirlik.data?.digeriVar === true} />
  if (!hazirlik.data) {
    return (
      <IfadeIste
        aciklama="Anahtar kartınızdaki 12 kelimeyi sırasıyla yazın. Her kelimenin ilk 4 harfi yeterli. Doğruysa bu telefon eksik anahtarı alır."
        baslik="Kasa anahtarınızı yazın"
        bekleme="Kelimeler bu telefonda kontrol ediliyor…"
        dugme="Devam"
        islem={hazirlik}
        testID="kurtar"
        ust={<EskiKayitlar />}
      />
    )
  }
  return (
    <Sayfa>
      <Kart>
        <Metin role="heading" tur="baslik">
          Son adım: doğrulama kodu
        </Metin>
        <Metin tur="ikincil">
          Kelimeler doğru. Anahtarı almak için hesabınızın telefonuna (telefon yoksa e-postanıza)
          kod gönderilir.
        </Metin>
        <CihazKodu
          action="approve"
          deviceId={hazirlik.data.deviceId}
          gonderBaslik="Kod gönder"
          islem={verme}
          yapBaslik="Anahtarı al"
        />
      </Kart>
    </Sayfa>
  )
}

function Verildi({ borc, digeriVar }: { borc: BorcSonucu | undefined; digeriVar: boolean }) {
  return (
    <Bitti
      alt={
        <>
          <EskiKayitlar />
          {!(digeriVar && borc === 'odendi') && <AnahtarHaberi borc={borc} />}
          {digeriVar && (
            <Uyari simge="iphone" testID="kurtarma-digerleri" ton="warning">
              Diğer telefonlarınızın yetkisi sürüyor. Kaybolan varsa Ayarlar → Cihazlar ekranından
              yetkisini kaldırın.
            </Uyari>
          )}
        </>
      }
      baslik="Bu telefon açıldı"
      metin="Yeni kayıtlar da artık bu telefonda açılır ve eklenir."
      testID="kurtarma-bitti"
    />
  )
}
