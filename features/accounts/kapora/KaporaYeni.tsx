import { useLocalSearchParams } from 'expo-router'
import { useState } from 'react'
import {
  adetSayi,
  bugun,
  fmtTry,
  gunAdi,
  gunKaydir,
  KAPORA_SURELERI,
  KAPORA_VARSAYILAN_GUN,
  kaporaFormu,
  kaporaKalan,
  type OdemeYolu,
  tutarOku,
} from '@/domain'
import {
  AD_ALANI,
  KasaNotu,
  KisiKapisi,
  OdemeSecimi,
  TELEFON_ALANI,
  TutarAlani,
  useEtkinKaporalar,
  useKasaYolu,
} from '@/features/records'
import { ApiHatasi } from '@/session'
import { useEkranRouter, useYarimAdi } from '@/shell'
import {
  Alan,
  Dugme,
  duyur,
  FormHatasi,
  Grup,
  Kart,
  SatirGrubu,
  Sayfa,
  Uyari,
  useBildirimSozu,
  useYaziFormu,
} from '@/ui'
import { SureSecimi } from '../SureSecimi'
import { type Hedef, HedefSecimi } from './HedefSecimi'
import { BASKA_BILGIYLE, useYeniKapora } from './sorgular'

/** Keeps a phone or some of a product for who pays for it in advance. */
export function KaporaYeni() {
  return (
    <KisiKapisi ne="Müşteri adı" testID="kapora-yeni-kilit">
      <YeniKapora />
    </KisiKapisi>
  )
}

const ALANLAR = ['ad', 'telefon', 'adet', 'kapora', 'fiyat', 'not'] as const
const BOS = { ad: '', telefon: '', adet: '1', kapora: '', fiyat: '', not: '' }
const SUNUCU_ADLARI = { adet: 'qty', kapora: 'depositTry', fiyat: 'priceTry' } as const

const EN_COK_ADET = 1000

function YeniKapora() {
  const router = useEkranRouter()
  const verilen = hedefOku(useLocalSearchParams())
  const [secilen, setSecilen] = useState<Hedef | null>(null)
  const hedef = verilen ?? secilen
  const urun = hedef?.tur === 'urun'
  const [sure, setSure] = useState<number>(KAPORA_VARSAYILAN_GUN)
  const sonGun = gunKaydir(bugun(), sure)
  const ayrili = `${gunAdi(sonGun)} akşamına kadar ayrılı`
  const soz = useBildirimSozu(`${ayrili}; geçince bildirim gelir.`, { sozsuz: `${ayrili}.` })
  const kasaYolu = useKasaYolu()
  const islenir = kasaYolu === 'simdi'
  const [odeme, setOdeme] = useState<OdemeYolu>('nakit')
  const kayit = useYeniKapora()
  const { form, alan, formHatasi, hatalariGoster } = useYaziFormu({
    baslangic: BOS,
    alanlar: ALANLAR,
    gorunur: (ad) => ad !== 'adet' || urun,
    sunucuAdlari: SUNUCU_ADLARI,
    sunucuHatasi: kayit.error,
    kaydet,
  })
  useYarimAdi('ayırma', form.ad, hedef?.ad)
  const oncekiId = useBaskaKapora(hedef, kayit.id)

  const ac = (id: string) => router.replace({ pathname: '/kapora/ayrinti', params: { id } })

  function kaydet() {
    if (!hedef) return
    const { hatalar, govde, icerik } = kaporaFormu({ ...form, sonGun }, bugun())
    const adet = urun ? adetSayi(form.adet) : 1
    const adetli = adet !== null && adet >= 1 && adet <= EN_COK_ADET
    hatalariGoster({ ...hatalar, ...(!adetli && { adet: `1 ile ${EN_COK_ADET} arası` }) })
    if (!govde || !icerik || !adetli) return
    const ayrilan = urun ? { productId: hedef.id, qty: adet } : { deviceId: hedef.id }
    kayit.mutate(
      { govde: { ...govde, ...ayrilan }, icerik, odeme: islenir ? odeme : undefined },
      {
        onSuccess: () => {
          duyur('Kapora kaydedildi')
          ac(kayit.id)
        },
      },
    )
  }

  if (!hedef) return <HedefSecimi sec={setSecilen} />
  // The deposit stands: by an earlier attempt (`reddedildi`), or by this one, whose money wasn't posted.
  const reddedildi = baskaBilgiyle(kayit.error)
  const duruyor = kayit.isError && (kayit.kaydedildi || reddedildi)
  return (
    <Sayfa
      alt={
        <>
          {duruyor && !reddedildi && (
            <Uyari baslik="Ayırma kaydedildi" simge="checkmark.circle" testID="kapora-kaydedildi">
              Yalnız kaporası kasaya işlenemedi; ayırmanın kendi ekranından işleyebilirsiniz.
            </Uyari>
          )}
          <FormHatasi hata={formHatasi} />
          {duruyor && (
            <Dugme
              baslik="Ayırmayı aç"
              onPress={() => ac(kayit.id)}
              testID="kapora-onceki-ac"
              tur="ikincil"
            />
          )}
          <Dugme
            baslik="Ayır"
            devreDisi={oncekiId !== undefined}
            yazma={kayit}
            onPress={kaydet}
            simge="tag"
            testID="kapora-kaydet"
          />
        </>
      }
    >
      <SatirGrubu
        baslik="Ayrılan"
        satirlar={[
          {
            alt: verilen ? undefined : 'Değiştirmek için dokunun',
            baslik: hedef.ad,
            onPress: verilen ? undefined : () => setSecilen(null),
            simge: urun ? 'shippingbox' : 'iphone',
            testID: 'kapora-hedef',
          },
        ]}
      />
      {oncekiId && (
        <Uyari
          baslik="Bu cihaz ayrıldı"
          eylem={<Dugme baslik="Ayırmayı aç" kucuk onPress={() => ac(oncekiId)} />}
          simge="tag"
          testID="kapora-zaten"
          ton="warning"
        />
      )}
      <Kart>
        <Alan {...alan('ad')} {...AD_ALANI} etiket="Müşteri adı" testID="kapora-ad" />
        <Alan
          {...alan('telefon')}
          {...TELEFON_ALANI}
          etiket="Telefon (isteğe bağlı)"
          testID="kapora-telefon"
        />
        {urun && (
          <Alan
            {...alan('adet')}
            etiket="Adet"
            keyboardType="number-pad"
            maxLength={4}
            testID="kapora-adet"
          />
        )}
        <TutarAlani {...alan('kapora')} etiket="Kapora (₺)" testID="kapora-tutar" />
        <TutarAlani
          {...alan('fiyat')}
          etiket="Anlaşılan fiyat (₺, isteğe bağlı)"
          ipucu={kalanMetni(form)}
          testID="kapora-fiyat"
        />
      </Kart>
      <SureSecimi
        baslik="Son gün"
        gunler={KAPORA_SURELERI}
        not={soz}
        sec={setSure}
        secili={sure}
        testID="kapora-sure"
      />
      <KasaNotu nereden="ayırmanın ekranından" testID="kapora-kasasi" yolu={kasaYolu} />
      {islenir && (
        <Grup
          baslik="Kasa"
          not="Kapora kasaya giriş olarak yazılır; satışta düşülür, iadede kasadan çıkar."
        >
          <Kart>
            <OdemeSecimi deger={odeme} sec={setOdeme} testID="kapora-yol" />
          </Kart>
        </Grup>
      )}
      <Kart>
        <Alan
          {...alan('not')}
          etiket="Not (isteğe bağlı)"
          maxLength={200}
          multiline
          submitBehavior="newline"
          testID="kapora-not"
        />
      </Kart>
      <Uyari simge="lock" ton="neutral">
        Müşteri adı, telefonu ve not bu telefonda şifrelenir; sunucuda yalnız tutar ve son gün
        durur.
      </Uyari>
    </Sayfa>
  )
}

/** Another screen may have said what is kept. */
function hedefOku({ cihaz, urun, ad }: Record<string, unknown>): Hedef | null {
  const adi = (varsayilan: string) => (typeof ad === 'string' && ad ? ad : varsayilan)
  if (typeof cihaz === 'string') return { tur: 'cihaz', id: cihaz, ad: adi('Cihaz') }
  return typeof urun === 'string' ? { tur: 'urun', id: urun, ad: adi('Ürün') } : null
}

/** Another customer's deposit on the same phone, of which there can be only one. */
function useBaskaKapora(hedef: Hedef | null, kendisi: string): string | undefined {
  const { cihaz } = useEtkinKaporalar()
  const kapora = hedef?.tur === 'cihaz' ? cihaz.get(hedef.id) : undefined
  return kapora?.id === kendisi ? undefined : kapora?.id
}

const baskaBilgiyle = (hata: unknown) => hata instanceof ApiHatasi && hata.kod === BASKA_BILGIYLE

function kalanMetni({ kapora, fiyat }: Record<'kapora' | 'fiyat', string>): string {
  const depositTry = tutarOku(kapora)
  const priceTry = tutarOku(fiyat)
  return depositTry && priceTry
    ? `Satışta kalan ${fmtTry(kaporaKalan(priceTry, depositTry))}`
    : 'Satışta kaporası düşülür.'
}
