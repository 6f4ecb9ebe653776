import { useLocalSearchParams, useRouter } from 'expo-router'
import { ApiHatasi, useOturum } from '@/session'
import { Bekleme, Bos, Dugme, Sayfa } from '@/ui'
import { Baglanti } from './Baglanti'
import { Bilgiler } from './Bilgiler'
import { Fotograflar } from './Fotograflar'
import { useSahipGorunumu } from './sorgular'
import { TurSecimi } from './TurSecimi'
import { Yeri } from './Yeri'

/** What an owner may change of their place. It shows at once, and outside records no longer change it. */
export function DukkanDuzenle() {
  const router = useRouter()
  const { id = '' } = useLocalSearchParams<{ id?: string }>()
  const girisli = useOturum().durum === 'acik'
  const okuma = useSahipGorunumu(id)
  const { data: yer, error } = okuma
  if (!girisli) {
    return (
      <Sayfa>
        <Bos baslik="Giriş yapın" simge="person.crop.circle">
          Dükkân bilgilerini düzenlemek için sahiplendiğiniz hesapla giriş yapın.
        </Bos>
      </Sayfa>
    )
  }
  if (!id) {
    return (
      <Sayfa>
        <Bos baslik="Dükkân bulunamadı" simge="map">
          Bağlantı eksik; dükkânı haritadan yeniden seçin.
        </Bos>
      </Sayfa>
    )
  }
  if (error instanceof ApiHatasi && error.kod === 'sahibi_degil') {
    return (
      <Sayfa>
        <Bos baslik="Bu dükkân sizin değil" simge="lock" testID="duzenle-sahibi-degil">
          Sahiplenme isteğiniz onaylanınca bilgileri buradan düzenlersiniz.
        </Bos>
      </Sayfa>
    )
  }
  if (!yer) {
    return (
      <Sayfa>
        <Bekleme okumalar={[okuma]} />
      </Sayfa>
    )
  }
  return (
    <Sayfa okumalar={[okuma]}>
      <Fotograflar yer={yer} />
      <TurSecimi yer={yer} />
      <Yeri yer={yer} />
      <Bilgiler okundu={okuma.dataUpdatedAt} yer={yer} />
      <Dugme baslik="Dükkân sayfasına dön" onPress={() => router.back()} tur="sade" />
      <Baglanti yer={yer} />
    </Sayfa>
  )
}
