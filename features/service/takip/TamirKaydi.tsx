import { useLocalSearchParams } from 'expo-router'
import {
  fmtDate,
  fmtTry,
  garantiAdi,
  garantiDurumu,
  gecerliUcret,
  servisKapali,
  servisKoduMetni,
  suAn,
  type TamirdekiKayit,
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
  const teklif = useFiyatTeklifi(id, soruluyor)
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
    <Sayfa okumalar={soruluyor ? [tamirdekiler, teklif] : [tamirdekiler]}>
      {kayit ? (
        <>
          {yeni === '1' && (
            <Uyari
              baslik="Hesabınıza bağlandı"
              simge="checkmark.seal"
              testID="tamir-baglandi"
              ton="success"
            >
              {servisKapali(kayit.status)
                ? 'Bu servis kaydı artık hesabınızda.'
                : 'Durum değişince size haber vereceğiz.'}
            </Uyari>
          )}
          <DurumKarti
            {...kayit}
            baslik={kayit.deviceLabel}
            dukkan={kayit.shop.name}
            kararVerildi={soruluyor && teklif.data?.approval?.valid}
          />
          <FiyatOnayi soruluyor={soruluyor} teklif={teklif} ticketId={id} />
          <Ucret kayit={kayit} />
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

function Ucret({ kayit }: { kayit: TamirdekiKayit }) {
  return (
    <Grup baslik="Ücret">
      <Satir baslik="Tahmini ücret" sag={<Metin sayi>{fmtTry(kayit.priceEstimateTry)}</Metin>} />
      <Satir
        baslik="Son ücret"
        sag={<Metin sayi>{fmtTry(gecerliUcret(kayit, null))}</Metin>}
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
