import { useRouter } from 'expo-router'
import { View } from 'react-native'
import { space } from '@/design'
import { SERVIS_UYELIK_CAGRISI, servisHaberSozu, servisKapali, type TamirdekiKayit } from '@/domain'
import { useOturum } from '@/session'
import { useGirisYap } from '@/shell'
import { Bekleme, Bos, Dugme, Kart, Metin, SatirGrubu, Sayfa, useUzadi } from '@/ui'
import { DurumRozeti, SatirRozetleri } from '../DurumRozeti'
import { ServisKartlari } from './ServisKartlari'
import { useServisKartlari, useTamirdekiler } from './sorgular'

/** The repairs that the customer follows. */
export function TamirdekiTelefonlarim() {
  const { durum } = useOturum()
  return durum === 'acik' ? <TakipEdilenler /> : <Misafir />
}

function Misafir() {
  const router = useRouter()
  const girisYap = useGirisYap()
  return (
    <Sayfa>
      <Bos
        baslik="Tamirdeki telefonunuz"
        eylem={
          <View style={{ gap: space[3] }}>
            <Dugme
              baslik="Takip koduyla durumu gör"
              onPress={() => router.push('/hesabim/servis/kod')}
              simge="qrcode.viewfinder"
              testID="tamir-kodla"
            />
            <Dugme
              baslik="Giriş yap veya üye ol"
              onPress={() => girisYap('/hesabim/servis')}
              tur="ikincil"
            />
          </View>
        }
        simge="wrench.and.screwdriver"
        testID="tamir-misafir"
      >
        {`Servis fişindeki QR'ı okutun ya da kodu yazın; üyelik gerekmez. ${SERVIS_UYELIK_CAGRISI}`}
      </Bos>
    </Sayfa>
  )
}

const EN_COK_BEKLEME_MS = 1500

function TakipEdilenler() {
  const tamirdekiler = useTamirdekiler()
  const kartlar = useServisKartlari()
  const { data: kayitlar } = tamirdekiler
  // They stand on top: coming in late, they would push the rows from under the finger.
  const yeterinceBeklendi = useUzadi(kartlar.isLoading, EN_COK_BEKLEME_MS)
  if (!kayitlar || (kartlar.isLoading && !yeterinceBeklendi)) {
    return (
      <Sayfa okumalar={[tamirdekiler]}>
        <Bekleme okumalar={[tamirdekiler]} />
      </Sayfa>
    )
  }
  return (
    <Sayfa
      okumalar={[tamirdekiler]}
      yenile={() => {
        void tamirdekiler.refetch()
        void kartlar.refetch()
      }}
    >
      {kartlar.data && <ServisKartlari kartlar={kartlar.data} />}
      {kayitlar.length ? (
        <>
          <Telefonlar
            baslik="Tamirde"
            kayitlar={kayitlar.filter(({ status }) => !servisKapali(status))}
          />
          <Telefonlar
            baslik="Teslim edilenler"
            kayitlar={kayitlar.filter(({ status }) => servisKapali(status))}
          />
          <Kart>
            <Metin tur="baslik">Yeni bir fişiniz mi var?</Metin>
            <KodEkle tur="ikincil" />
          </Kart>
        </>
      ) : (
        <Bos
          baslik="Takip ettiğiniz telefon yok"
          eylem={<KodEkle tur="birincil" />}
          simge="wrench.and.screwdriver"
          testID="tamir-bos"
        >
          {`Telefonunuzu tamire verdiğinizde aldığınız fişteki QR'ı okutun ya da kodu yazın. ${servisHaberSozu()}`}
        </Bos>
      )}
    </Sayfa>
  )
}

function Telefonlar({ baslik, kayitlar }: { baslik: string; kayitlar: TamirdekiKayit[] }) {
  const router = useRouter()
  return (
    <SatirGrubu
      baslik={baslik}
      satirlar={kayitlar.map(({ id, code, deviceLabel, shop, status }) => ({
        alt: shop.name,
        baslik: deviceLabel,
        onPress: () => router.push({ pathname: '/hesabim/servis/kayit', params: { id } }),
        sag: (
          <SatirRozetleri>
            <DurumRozeti status={status} />
          </SatirRozetleri>
        ),
        simge: 'wrench.and.screwdriver',
        testID: `tamir-${code}`,
      }))}
    />
  )
}

function KodEkle({ tur }: { tur: 'birincil' | 'ikincil' }) {
  const router = useRouter()
  return (
    <Dugme
      baslik="Kod ekle"
      onPress={() => router.push('/hesabim/servis/kod')}
      simge="qrcode.viewfinder"
      testID="tamir-kod-ekle"
      tur={tur}
    />
  )
}
