import { useRouter } from 'expo-router'
import { View } from 'react-native'
import { type SimgeAdi, space } from '@/design'
import { fmtPhone, type Kullanici } from '@/domain'
import { SURUM_METNI, useIsletmeBaglami, useOturum } from '@/session'
import { useGirisYap, useSekmelereIn, useTanitim } from '@/shell'
import { Dugme, Grup, Kart, Metin, Satir, Sayfa, Simge } from '@/ui'
import { TemaSecimi } from './TemaSecimi'
import { useCikisSatiri } from './useCikisSatiri'

/** Everything in the customer's part that is about the person rather than about phones. */
export function Hesabim() {
  const { durum } = useOturum()
  const cikis = useCikisSatiri()
  const girisli = durum === 'acik'
  return (
    <Sayfa>
      {girisli ? <Uyelik /> : <UyeOlun />}
      <TamirVeYardim girisli={girisli} />
      <IsletmeYolu girisli={girisli} />
      <TemaSecimi not={`sürüm ${SURUM_METNI}`} />
      {girisli && (
        <Grup>
          <Satir {...cikis} son />
        </Grup>
      )}
    </Sayfa>
  )
}

function Uyelik() {
  const router = useRouter()
  const { kullanici } = useOturum()
  return (
    <>
      <Grup baslik="Telefonlarım">
        <Satir
          alt="Bugünkü değeri, garanti hatırlatması"
          baslik="Telefonlarım"
          onPress={() => router.push('/hesabim/telefonlarim')}
          simge="iphone"
          testID="hesabim-telefonlarim"
        />
        <Satir
          alt="Fiyat inince ya da değişince haber"
          baslik="Fiyat alarmlarım"
          onPress={() => router.push('/hesabim/alarmlar')}
          simge="bell"
          son
          testID="hesabim-alarmlar"
        />
      </Grup>
      <Grup baslik="Varnocular">
        <Satir
          alt="Yakınınızdakiler ortadaki Varnocu bul sekmesinde"
          baslik="Favori varnocularım"
          onPress={() => router.push('/hesabim/favoriler')}
          simge="heart"
          son
          testID="hesabim-favoriler"
        />
      </Grup>
      <Grup baslik="Hesap" not={hesapMetni(kullanici)}>
        <Satir
          alt="Telefon, e-posta, hesabı silme"
          baslik="Giriş bilgileri"
          onPress={() => router.push('/hesap')}
          simge="person.badge.key"
          testID="hesabim-giris-bilgileri"
        />
        <Satir
          alt="İşletmeden personel daveti"
          baslik="Bana gelen davetler"
          onPress={() => router.push('/davetler')}
          simge="envelope"
          son
        />
      </Grup>
    </>
  )
}

function hesapMetni(kullanici: Kullanici | null): string {
  const telefon = kullanici?.phone && fmtPhone(kullanici.phone)
  return [telefon, kullanici?.email].filter(Boolean).join(' · ')
}

const UYELIK_NEDENLERI: readonly { simge: SimgeAdi; metin: string }[] = [
  { simge: 'heart', metin: 'Beğendiğiniz varnocuları kaydedin; her telefonda görünür.' },
  { simge: 'storefront', metin: 'Dükkânınız varsa sahiplenin, haritada rozetle öne çıkın.' },
  {
    simge: 'doc.text',
    metin: 'Varnocular için alım-satım belgesi, IMEI ağı ve fiyat önerisi.',
  },
]

function UyeOlun() {
  const girisYap = useGirisYap()
  return (
    <Kart testID="hesabim-misafir">
      <Metin tur="baslik">Üye olun, ücretsiz</Metin>
      {UYELIK_NEDENLERI.map(({ simge, metin }) => (
        <View key={simge} style={{ flexDirection: 'row', gap: space[3] }}>
          <Simge ad={simge} boyut={20} />
          <Metin style={{ flex: 1 }} tur="ikincil">
            {metin}
          </Metin>
        </View>
      ))}
      <Dugme
        baslik="Giriş yap veya üye ol"
        onPress={() => girisYap('/hesabim')}
        testID="hesabim-giris"
      />
      <Metin tur="dipnot">
        Telefon numaranız ya da e-posta adresinizle. Giriş bu telefonda açık kalır.
      </Metin>
    </Kart>
  )
}

function TamirVeYardim({ girisli }: { girisli: boolean }) {
  const router = useRouter()
  const { goster } = useTanitim()
  return (
    <>
      <Grup baslik="Tamir">
        <Satir
          alt={girisli ? 'Fişteki kodla takip, hazır olunca haber' : 'Fişteki kodla durumu görün'}
          baslik="Tamirdeki telefonlarım"
          onPress={() => router.push('/hesabim/servis')}
          simge="wrench.and.screwdriver"
          son
          testID="hesabim-tamir"
        />
      </Grup>
      <Grup baslik="Yardım">
        <Satir
          alt="Adım adım ne yapmalı"
          baslik="Telefonum çalındı / kayboldu"
          onPress={() => router.push('/hesabim/calindi')}
          simge="exclamationmark.shield"
          testID="hesabim-calindi"
        />
        <Satir
          alt="IMEI'den model, e-Devlet, kontrol listesi"
          baslik="İkinci el alırken kontrol"
          onPress={() => router.navigate('/kontrol')}
          simge="checkmark.shield"
        />
        <Satir
          alt="Neler yapabileceğinize yeniden bakın"
          baslik="Uygulama tanıtımı"
          onPress={() => goster('misafir')}
          simge="info.circle"
          son
          testID="hesabim-tanitim"
        />
      </Grup>
    </>
  )
}

function IsletmeYolu({ girisli }: { girisli: boolean }) {
  const { isletmeler } = useIsletmeBaglami()
  const router = useRouter()
  const girisYap = useGirisYap()
  const isletmeyeGec = useIsletmeyeGec()
  const dukkanli = girisli && !!isletmeler?.length
  const satir = dukkanli
    ? { baslik: 'İşletme moduna geç', onPress: isletmeyeGec, testID: 'isletme-modu' }
    : {
        baslik: girisli ? 'İşletmemi kaydet' : 'İşletme girişi',
        onPress: () => (girisli ? router.push('/isletmeler') : girisYap('/isletmeler')),
        testID: 'isletme-girisi',
      }
  return (
    <Grup
      baslik="Varnocu musunuz?"
      not="Alım-satım belgesi, IMEI ağı ve fiyat önerisi işletme hesabında; ücretsiz. Dükkânınızı Varnocu bul'da bulup “Bu dükkân benim” deyin, haritada rozetle öne çıkın."
    >
      <Satir {...satir} simge="storefront" son />
    </Grup>
  )
}

function useIsletmeyeGec() {
  const { isletme, gorunumSec } = useIsletmeBaglami()
  const router = useRouter()
  const sekmelereIn = useSekmelereIn()
  return async () => {
    if (!(await gorunumSec(false))) return
    if (isletme) sekmelereIn()
    else router.dismissTo('/isletmeler')
  }
}
