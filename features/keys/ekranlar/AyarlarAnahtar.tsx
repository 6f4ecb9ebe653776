import { type AnahtarSurumu, fmtDate, type KayitliCihaz } from '@/domain'
import { useIsletme, useOturum } from '@/session'
import { Bos, Grup, HataDurumu, Satir, Sayfa, Yukleniyor } from '@/ui'
import { type Dondurme, dondurmeGonder, dondurmeHazirla } from '../dondurme'
import { useSifre } from '../useSifre'
import { surumlerAnahtari, useSurumler } from '../useSurumler'
import { AnahtariEksik } from './AnahtarKapisi'
import { useAnahtarDegisti, useGidenAnahtar } from './anahtarDegisimi'
import { Bitti } from './Bitti'
import { IfadeIste, useIfadeIslemi } from './ifade/IfadeIste'

/** Renews the shop's key after a phone was lost or a member of staff has left. */
export function AyarlarAnahtar() {
  const sifre = useSifre()
  const surumler = useSurumler()
  const yenileme = useYenileme(sifre.yerel?.deviceId ?? '')

  if (yenileme.data) return <Yenilendi surum={yenileme.data} />
  const { yukleniyor, durum, cihazlar } = sifre
  const hata = sifre.hata ?? (surumler.data ? null : surumler.error)
  if (yukleniyor || hata || !durum || !surumler.data) {
    const yeniden = () => {
      sifre.tazele()
      surumler.refetch()
    }
    return <Sayfa>{hata ? <HataDurumu hata={hata} yeniden={yeniden} /> : <Yukleniyor />}</Sayfa>
  }
  if (durum !== 'yetkili') return <Yetkisiz />
  // A newer key alone wouldn't let it write.
  if (!sifre.muhurler) return <AnahtariEksik />
  const baskasiVar = cihazlar.filter(({ status }) => status === 'approved').length > 1
  return (
    <IfadeIste
      aciklama={`Telefonunuz kaybolduysa ya da bir personel ayrıldıysa anahtarı yenileyin. ${baskasiVar ? ONCE_YETKI : ''}Yenilemek için 12 kelimenizi yazın (ilk 4 harf yeterli).`}
      baslik="Kasa anahtarınızla onaylayın"
      bekleme="Yeni anahtar bu telefonda hazırlanıyor…"
      dugme="Anahtarı yenile"
      islem={yenileme}
      testID="dondur"
      ust={<Durum cihazlar={cihazlar} surumler={surumler.data} />}
    />
  )
}

/** The lost phone would get the new key as well. */
const ONCE_YETKI = "Önce kaybolan telefonun yetkisini Ayarlar → Cihazlar'dan kaldırın. "

/** An attempt without an answer goes on with the next one, whatever words are typed for that. */
const AYNI_YENILEME: readonly string[] = []

/** Gives the version of the new key. */
function useYenileme(deviceId: string) {
  const { api } = useOturum()
  const { id } = useIsletme()
  const anahtarDegisti = useAnahtarDegisti(id)
  const giden = useGidenAnahtar<Dondurme>()
  return useIfadeIslemi(async (kelimeler) => {
    const { newVersion } = await giden.gonder(
      AYNI_YENILEME,
      () => dondurmeHazirla(api, id, deviceId, kelimeler),
      (dondurme, yeniden) => dondurmeGonder(api, id, dondurme, yeniden),
    )
    anahtarDegisti()
    return newVersion
  }, surumlerAnahtari(id))
}

type DurumProps = { surumler: readonly AnahtarSurumu[]; cihazlar: readonly KayitliCihaz[] }

function Durum({ surumler, cihazlar }: DurumProps) {
  const etkin = surumler.find(({ active }) => active)
  const yetkililer = cihazlar.filter(({ status }) => status === 'approved')
  return (
    <Grup baslik="Durum">
      <Satir
        alt={etkin && `${fmtDate(etkin.createdAt)} tarihinden beri`}
        baslik={etkin ? `Etkin anahtar: ${etkin.keyVersion}. sürüm` : 'Etkin anahtar yok'}
        simge="key"
        testID="anahtar-surum"
      />
      <Satir
        alt="Hepsi yeni anahtarı alır"
        baslik={`${yetkililer.length} yetkili cihaz`}
        simge="iphone"
        son
      />
    </Grup>
  )
}

function Yetkisiz() {
  return (
    <Sayfa>
      <Bos baslik="Bu telefon yetkili değil" simge="lock">
        Anahtar yalnız yetkili bir cihazdan yenilenir.
      </Bos>
    </Sayfa>
  )
}

function Yenilendi({ surum }: { surum: number }) {
  return (
    <Bitti
      baslik="Şifreleme anahtarı yenilendi"
      metin={`Yeni veriler ${surum}. sürümle şifrelenir. Yetkisi kaldırılan cihazlar bundan sonraki verileri açamaz; eski veriler okunmaya devam eder.`}
      testID="anahtar-bitti"
    />
  )
}
