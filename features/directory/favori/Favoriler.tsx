import { useRouter } from 'expo-router'
import { useOturum } from '@/session'
import { UyelikDaveti, useGit } from '@/shell'
import { Bekleme, Bos, Dugme, ListeSayfasi, Sayfa } from '@/ui'
import { DukkanSatiri } from '../bul/yer/DukkanSatiri'
import { useFavoriler } from '../sorgular'

/** The user's favourite places, on every phone that they sign in on. */
export function Favoriler() {
  const { durum } = useOturum()
  if (durum === 'acik') return <FavoriListesi />
  return (
    <UyelikDaveti
      baslik="Favori varnocularınız"
      donus="/hesabim/favoriler"
      neden="Üye olunca beğendiğiniz varnocuları kaydedersiniz; her telefonda görünür."
      simge="heart"
    />
  )
}

function FavoriListesi() {
  const router = useRouter()
  const git = useGit()
  const favoriler = useFavoriler()
  if (!favoriler.data) {
    return (
      <Sayfa>
        <Bekleme okumalar={[favoriler]} />
      </Sayfa>
    )
  }
  return (
    <ListeSayfasi
      anahtar={({ id }) => id}
      bos={
        <Bos
          baslik="Henüz favori yok"
          eylem={
            <Dugme baslik="Varnocu bul" onPress={() => router.navigate('/bul')} tur="ikincil" />
          }
          simge="heart"
        >
          Varnocu bul'da bir dükkâna dokunup "Favorilere ekle" deyin.
        </Bos>
      }
      kayitlar={favoriler.data}
      okumalar={[favoriler]}
      satir={(yer, _, son) => (
        <DukkanSatiri
          onPress={() => git({ pathname: '/bul/dukkan', params: { id: yer.id } })}
          p={yer}
          son={son}
        />
      )}
    />
  )
}
