import { useLocalSearchParams } from 'expo-router'
import {
  fmtAn,
  fmtDate,
  fmtTry,
  garantiAdi,
  garantiDurumu,
  gecerliUcret,
  type MusteriOnayi,
  servisHaberSozu,
  servisKoduMetni,
  suAn,
  type TamirdekiKayit,
  tablodan,
} from '@/domain'
import { aramaSatiri } from '@/features/records'
import { useOturum } from '@/session'
import { useEkranRouter } from '@/shell'
import {
  Bekleme,
  Bos,
  Dugme,
  duyur,
  FormHatasi,
  Grup,
  Metin,
  Satir,
  SatirGrubu,
  Sayfa,
  Uyari,
  useBildirimSozu,
} from '@/ui'
import { DurumGecmisi } from '../DurumGecmisi'
import { GarantiRozeti } from '../GarantiRozeti'
import { DurumKarti } from './DurumKarti'
import { FiyatOnayi } from './FiyatOnayi'
import { useFiyatTeklifi, useTakibiBirak, useTamirdekiler } from './sorgular'

/** One repair that the customer follows. */
export function TamirKaydi() {
  const { id = '', yeni } = useLocalSearchParams<{ id?: string; yeni?: string }>()
  const router = useEkranRouter()
  const { durum } = useOturum()
  const tamirdekiler = useTamirdekiler()
  const birakma = useTakibiBirak(id)
  const { data, dataUpdatedAt, isFetching } = tamirdekiler
  const kayit = data?.find((biri) => biri.id === id)
  const soruluyor = kayit?.status === 'onay_bekliyor'
  // What the customer has said to the price stays to be seen until there is a final one.
  const kararAranir = Boolean(kayit && !sonUcreti(kayit) && kayit.events.some(onayIstegi))
  const teklif = useFiyatTeklifi(id, soruluyor || kararAranir)
  if (durum !== 'acik') {
    return (
      <Sayfa>
        <Bos baslik="Giriş yapın" simge="wrench.and.screwdriver">
          Bağlı servis kayıtlarınızı görmek için giriş yapın.
        </Bos>
      </Sayfa>
    )
  }

  // It may have been linked a moment ago, or the screen is about to close.
  const bekler = !data || isFetching || birakma.isPending || birakma.isSuccess
  return (
    <Sayfa okumalar={soruluyor || kararAranir ? [tamirdekiler, teklif] : [tamirdekiler]}>
      {kayit ? (
        <>
          {yeni === '1' && <Baglandi durum={kayit.status} />}
          <DurumKarti
            {...kayit}
            baslik={kayit.deviceLabel}
            dukkan={kayit.shop.name}
            teklif={soruluyor ? teklif.data : undefined}
          />
          <FiyatOnayi soruluyor={soruluyor} teklif={teklif} ticketId={id} />
          <Ucret karar={(!soruluyor && teklif.data?.approval) || null} kayit={kayit} />
          <Garanti kayit={kayit} simdi={suAn(dataUpdatedAt)} />
          <Varnocu {...kayit.shop} />
          <DurumGecmisi events={kayit.events} not={`Takip kodu ${servisKoduMetni(kayit.code)}`} />
          <FormHatasi hata={birakma.error} />
          <Dugme
            baslik="Takibi bırak"
            mesgul={birakma.isPending}
            onPress={() =>
              birakma.mutate(undefined, {
                onSuccess() {
                  duyur('Takip bırakıldı')
                  router.back()
                },
              })
            }
            testID="tamir-birak"
            tur="yikici"
          />
        </>
      ) : bekler ? (
        <Bekleme okumalar={[tamirdekiler]} />
      ) : (
        <Bos baslik="Kayıt bulunamadı" simge="wrench.and.screwdriver" testID="tamir-yok">
          Bu kaydı takip etmiyorsunuz ya da takibi bıraktınız.
        </Bos>
      )}
    </Sayfa>
  )
}

const sonUcreti = (kayit: TamirdekiKayit) => gecerliUcret(kayit, null)
const onayIstegi = ({ status }: TamirdekiKayit['events'][number]) => status === 'onay_bekliyor'

const KARARLAR = { approved: 'Onayladığınız ücret', rejected: 'Onaylamadığınız ücret' }

function Baglandi({ durum }: { durum: TamirdekiKayit['status'] }) {
  const hesapta = 'Bu servis kaydı artık hesabınızda.'
  const soz = useBildirimSozu(servisHaberSozu(durum) ?? undefined, {
    duruyor: true,
    sozsuz: hesapta,
  })
  return (
    <Uyari
      baslik="Hesabınıza bağlandı"
      simge="checkmark.seal"
      testID="tamir-baglandi"
      ton="success"
    >
      {soz ?? hesapta}
    </Uyari>
  )
}

function Ucret({ kayit, karar }: { kayit: TamirdekiKayit; karar: MusteriOnayi | null }) {
  const sonUcret = sonUcreti(kayit)
  return (
    <Grup baslik="Ücret">
      <Satir baslik="Tahmini ücret" sag={<Metin sayi>{fmtTry(kayit.priceEstimateTry)}</Metin>} />
      {karar && !sonUcret && (
        <Satir
          alt={fmtAn(karar.at)}
          baslik={tablodan(KARARLAR, karar.decision, 'Karar verdiğiniz ücret')}
          sag={<Metin sayi>{fmtTry(karar.totalTry)}</Metin>}
          testID="tamir-karar"
        />
      )}
      <Satir
        baslik="Son ücret"
        sag={<Metin sayi>{fmtTry(sonUcret)}</Metin>}
        son
        testID="tamir-ucret"
      />
    </Grup>
  )
}

function Garanti({ kayit, simdi }: { kayit: TamirdekiKayit; simdi: number }) {
  const { status, deliveredAt, warrantyDays } = kayit
  if (status !== 'teslim_edildi' || warrantyDays === null) return null
  const garanti = garantiDurumu(deliveredAt, warrantyDays, simdi)
  const suruyor = garanti.tur === 'devam'
  return (
    <Grup
      baslik="Garanti"
      not={suruyor ? 'Aynı arıza tekrarlarsa varnocunuza bu kayıtla gidin.' : undefined}
    >
      <Satir
        alt={garanti.tur === 'yok' ? undefined : `Bitiş ${fmtDate(garanti.bitis)}`}
        baslik={garantiAdi(warrantyDays)}
        sag={garanti.tur !== 'yok' && <GarantiRozeti garanti={garanti} />}
        simge="checkmark.shield"
        son
        testID="tamir-garanti"
      />
    </Grup>
  )
}

function Varnocu({ name, district, city, phone }: TamirdekiKayit['shop']) {
  return (
    <SatirGrubu
      baslik="Varnocu"
      not={[district, city].filter(Boolean).join(', ')}
      satirlar={[{ baslik: name, simge: 'storefront' }, !!phone && aramaSatiri(phone)]}
    />
  )
}
