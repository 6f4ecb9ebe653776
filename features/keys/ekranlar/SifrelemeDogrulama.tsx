import { useRouter } from 'expo-router'
import { useState } from 'react'
import { anahtarAkisi, KeyflowError, wipeAll } from '@/crypto'
import { fmtDate, type KurtarmaKontrolu } from '@/domain'
import { birKez, useIsletme, useOturum, yol } from '@/session'
import { Dugme, Uyari } from '@/ui'
import { ertelemeyiSil } from '../hatirlatma'
import { kurtarmaAnahtarlari } from '../surum'
import { useSifre } from '../useSifre'
import { useAnahtarDegisti } from './anahtarDegisimi'
import { Bitti } from './Bitti'
import { IfadeIste, useIfadeIslemi } from './ifade/IfadeIste'
import { Kurulmamis } from './Kurulmamis'
import { SifreBekleniyor } from './SifreBekleniyor'

/** The owner tries whether the words on the card still open the shop. */
export function SifrelemeDogrulama() {
  const sifre = useSifre()
  const [yanlis, setYanlis] = useState(false)
  const kontrol = useKontrol(() => setYanlis(true))

  if (kontrol.data) {
    return (
      <Bitti
        baslik="Kasa anahtarınız doğru"
        metin={`Kartınız işletmenizi açıyor. Sonraki doğrulama: ${fmtDate(kontrol.data)}.`}
        testID="dogrulama-bitti"
      />
    )
  }
  const { yukleniyor, hata, durum } = sifre
  if (yukleniyor || hata || !durum) return <SifreBekleniyor {...sifre} />
  if (durum === 'kurulmamis') return <Kurulmamis />
  return (
    <IfadeIste
      aciklama="Kartınızdaki 12 kelimeyi sırasıyla yazın (ilk 4 harf yeterli). Kelimeler bu telefonda kontrol edilir; sunucuya gönderilmez."
      baslik="Kasa anahtarınızı doğrulayın"
      bekleme="Kelimeler kontrol ediliyor…"
      dugme="Doğrula"
      islem={kontrol}
      testID="dogrula-ifade"
      ust={yanlis && durum === 'yetkili' && <KelimelerKayip />}
    />
  )
}

/** Gives the moment of the next check. */
function useKontrol(yanlisIfade: () => void) {
  const { api, kullanici } = useOturum()
  const { id } = useIsletme()
  const anahtarDegisti = useAnahtarDegisti(id)
  return useIfadeIslemi(async (kelimeler) => {
    const anahtarlar = await birKez(() => kurtarmaAnahtarlari(api, id))
    const etkin = anahtarlar.filter(({ active }) => active)
    try {
      wipeAll(anahtarAkisi.unlockWithPhrase(id, kelimeler, etkin))
    } catch (hata) {
      if (hata instanceof KeyflowError && hata.code === 'wrong_phrase') yanlisIfade()
      throw hata
    }
    const { nextCheckAt } = await birKez(() =>
      api.post<KurtarmaKontrolu>(yol`/shops/${id}/recovery/checked`),
    )
    // The reminder that was put off belongs to the date before.
    await ertelemeyiSil(kullanici?.id ?? '', id).catch(() => {})
    anahtarDegisti()
    return nextCheckAt
  })
}

function KelimelerKayip() {
  const router = useRouter()
  return (
    <>
      <Uyari baslik="Kelimelerinizi kaybettiyseniz" simge="exclamationmark.triangle" ton="warning">
        Şimdi yeni kasa anahtarı oluşturun. Bu telefon yetkili olduğu sürece verileriniz yeni
        kelimelere bağlanır.
      </Uyari>
      <Dugme
        baslik="Yeni kasa anahtarı oluştur"
        onPress={() =>
          router.replace({ pathname: '/sifreleme/kurulum', params: { mod: 'yenile' } })
        }
        testID="dogrulama-yenile"
        tur="ikincil"
      />
    </>
  )
}
