import type { SimgeAdi } from '@/design'
import { ayarlariAc } from '@/platform/tarayici'
import { type BildirimIzni, birKez, izinIste, jetonuKaydet, useOturum } from '@/session'
import {
  Bekleme,
  BILDIRIM_IZNI,
  BILDIRIM_YERI,
  Dugme,
  type DurumTonu,
  FormHatasi,
  Grup,
  Rozet,
  Satir,
  SatirGrubu,
  Sayfa,
  Uyari,
  useBildirimIzni,
  useKonusuzIs,
} from '@/ui'

const ROZETLER: Readonly<Record<BildirimIzni, { ad: string; ton: DurumTonu }>> = {
  verildi: { ad: 'Açık', ton: 'success' },
  sorulmadi: { ad: 'Kapalı', ton: 'neutral' },
  reddedildi: { ad: 'Kapalı', ton: 'warning' },
}

/** Whether this phone may show notifications, and what they tell. */
export function AyarlarBildirim() {
  const izin = useBildirimIzni()
  return (
    <Sayfa okumalar={[izin]}>
      {izin.data ? (
        <>
          <BuTelefon izin={izin.data} />
          <Haberler />
        </>
      ) : (
        <Bekleme okumalar={[izin]} />
      )}
    </Sayfa>
  )
}

function BuTelefon({ izin }: { izin: BildirimIzni }) {
  const { api } = useOturum()
  const acma = useKonusuzIs(async () => {
    if ((await izinIste()) === 'verildi') await birKez(() => jetonuKaydet(api))
  }, BILDIRIM_IZNI)
  const rozet = ROZETLER[izin]
  return (
    <>
      <Grup not="Bildirim metninde müşterinin adı ve numarası olmaz. Günün kasası, borç, kapora ve tamir tutarı, cihaz modeli, IMEI'nin son 4 hanesi ve il geçebilir; kilit ekranında da görünür. Kapalıyken de her haber uygulamadaki Gelen listesinde durur.">
        <Satir
          baslik="Bu telefona bildirim"
          sag={
            <Rozet testID="bildirim-durum" ton={rozet.ton}>
              {rozet.ad}
            </Rozet>
          }
          simge="bell"
          son
        />
      </Grup>
      {izin === 'sorulmadi' && (
        <Dugme
          baslik="Bildirimleri aç"
          mesgul={acma.isPending}
          onPress={() => acma.mutate()}
          simge="bell.badge"
          testID="bildirim-ac"
        />
      )}
      {izin === 'reddedildi' && (
        <Uyari
          baslik="Bildirim izni kapalı"
          eylem={
            <Dugme
              baslik="Telefon ayarlarını aç"
              onPress={() => void ayarlariAc().catch(() => {})}
              testID="bildirim-ayarlar"
              tur="ikincil"
            />
          }
          simge="bell.slash"
          ton="warning"
        >
          {`Telefonun ${BILDIRIM_YERI} bölümünden açabilirsiniz.`}
        </Uyari>
      )}
      <FormHatasi hata={acma.error} />
    </>
  )
}

const HABERLER: readonly { baslik: string; alt: string; simge: SimgeAdi }[] = [
  {
    baslik: 'İşletme onayı',
    alt: 'Vergi levhanız onaylanınca ya da reddedilince',
    simge: 'checkmark.seal',
  },
  {
    baslik: 'IMEI bildirimleri',
    alt: 'Bildiriminiz yayına alınınca; bildirdiğiniz cihaz bir üye işletmede sorgulanınca',
    simge: 'barcode.viewfinder',
  },
  { baslik: 'İtirazlar', alt: 'Açtığınız itiraz sonuçlanınca', simge: 'scale.3d' },
  {
    baslik: 'Cihaz onayı',
    alt: 'Personeliniz yeni bir telefondan girince (yalnız sahip)',
    simge: 'iphone',
  },
]

const Haberler = () => <SatirGrubu baslik="Hangi haberler gelir" satirlar={HABERLER} />
