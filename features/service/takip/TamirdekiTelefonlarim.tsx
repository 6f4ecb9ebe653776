import { useRouter } from 'expo-router'
import { View } from 'react-native'
import { space } from '@/design'
import { SERVIS_UYELIK_CAGRISI, servisKapali, type TamirdekiKayit } from '@/domain'
import { useOturum } from '@/session'
import { Bekleme, Bos, Dugme, Kart, Metin, SatirGrubu, Sayfa } from '@/ui'
import { DurumRozeti, SatirRozetleri } from '../DurumRozeti'
import { useTamirdekiler } from './sorgular'

/** The repairs that the customer follows. */
export function TamirdekiTelefonlarim() {
  const { durum } = useOturum()
  return durum === 'acik' ? <TakipEdilenler /> : <Misafir />
}

function Misafir() {
  const router = useRouter()
  const { sonrakiYolSec } = useOturum()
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
              onPress={() => {
                sonrakiYolSec('/hesabim/servis')
                router.push('/giris')
              }}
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

function TakipEdilenler() {
  const tamirdekiler = useTamirdekiler()
  const { data: kayitlar } = tamirdekiler
  return (
    <Sayfa okumalar={[tamirdekiler]}>
      {!kayitlar ? (
        <Bekleme okumalar={[tamirdekiler]} />
      ) : kayitlar.length ? (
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
          Telefonunuzu tamire verdiğinizde aldığınız fişteki QR'ı okutun ya da kodu yazın. Durum
          değişince size haber verilir.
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
