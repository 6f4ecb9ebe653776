import { type Duzen, fmtAccount, ROLE_LABEL, tablodan } from '@/domain'
import { TemaSecimi, useCikisSatiri } from '@/features/user'
import { SURUM_METNI, useDestek, useIsletme, useIsletmeBaglami, useOturum } from '@/session'
import { duzenSec, type EkranYolu, useDuzen, useGit } from '@/shell'
import { FormHatasi, SatirGrubu, Sayfa, useKonusuzIs } from '@/ui'
import { useModulAcik } from '../moduller/modulSorgulari'
import { KilitAyari } from './KilitAyari'

/** Every setting of the shop, the phone and the account. */
export function Ayarlar() {
  return (
    <Sayfa>
      <IsletmeAyarlari />
      <BildirimVeYazici />
      <Guvenlik />
      <KilitAyari />
      <TemaSecimi />
      <DuzenSecimi />
      <Destek />
      <Hesap />
    </Sayfa>
  )
}

function useAyarAc() {
  const git = useGit()
  return (yol: EkranYolu) => () => git(yol)
}

function IsletmeAyarlari() {
  const { name, role, city } = useIsletme()
  const modulAcik = useModulAcik()
  const ac = useAyarAc()
  const sahip = role === 'owner'
  return (
    <SatirGrubu
      baslik="İşletme"
      satirlar={[
        {
          alt: [tablodan(ROLE_LABEL, role, null), city].filter(Boolean).join(' · '),
          baslik: name,
          onPress: ac('/ayarlar/isletme'),
          simge: 'building.2',
          testID: 'ayar-isletme',
        },
        sahip && {
          alt: 'Ücretsiz modülleri açın, kapatın',
          baslik: 'Modüller',
          onPress: ac('/ayarlar/moduller'),
          simge: 'square.grid.2x2.fill',
          testID: 'ayar-moduller',
        },
        sahip && {
          alt: 'Davet, rol, çıkarma',
          baslik: 'Personel',
          onPress: ac('/ayarlar/personel'),
          simge: 'person.2',
          testID: 'ayar-personel',
        },
        modulAcik('attribution') && {
          alt: 'Davet kodu, bağlantı, kasa afişi',
          baslik: 'Müşteri daveti',
          onPress: ac('/ayarlar/davet'),
          simge: 'square.and.arrow.up',
          testID: 'ayar-davet',
        },
        modulAcik('directory') && {
          alt: 'Haritada Sponsorlu, kalan kredi',
          baslik: 'Reklam kredisi',
          onPress: ac('/ayarlar/reklam'),
          simge: 'star.fill',
          testID: 'ayar-reklam',
        },
        modulAcik('network') && {
          alt: `${city}: üye varnocu, sorgu, bildirim`,
          baslik: 'Bölge durumu',
          onPress: ac('/ayarlar/bolge'),
          simge: 'map',
          testID: 'ayar-bolge',
        },
        {
          baslik: 'İşletme değiştir',
          onPress: ac('/isletmeler'),
          simge: 'arrow.left.arrow.right',
          testID: 'ayar-isletme-degistir',
        },
      ]}
    />
  )
}

function BildirimVeYazici() {
  const ac = useAyarAc()
  return (
    <>
      <SatirGrubu
        baslik="Bildirimler"
        satirlar={[
          {
            alt: 'İşletme onayı, IMEI bildirimi ve itiraz haberleri',
            baslik: 'Bildirimler',
            onPress: ac('/ayarlar/bildirim'),
            simge: 'bell',
            testID: 'ayar-bildirim',
          },
        ]}
      />
      <SatirGrubu
        baslik="Yazıcı"
        satirlar={[
          {
            alt: 'Bluetooth 58 / 80 mm; servis, satış fişi, etiket',
            baslik: 'Fiş yazıcısı',
            onPress: ac('/ayarlar/yazici'),
            simge: 'printer',
            testID: 'ayar-yazici',
          },
        ]}
      />
    </>
  )
}

function Guvenlik() {
  const sahip = useIsletme().role === 'owner'
  const ac = useAyarAc()
  const git = useGit()
  return (
    <SatirGrubu
      baslik="Güvenlik"
      satirlar={[
        {
          baslik: 'Şifreleme ve kurtarma',
          onPress: () => git('/sifreleme'),
          simge: 'lock.shield',
          testID: 'ayar-sifreleme',
        },
        {
          baslik: 'Cihazlar',
          onPress: ac('/ayarlar/cihazlar'),
          simge: 'iphone',
          testID: 'ayar-cihazlar',
        },
        sahip && {
          baslik: 'Şifreleme anahtarını yenile',
          onPress: ac('/ayarlar/anahtar'),
          simge: 'key',
          testID: 'ayar-anahtar',
        },
      ]}
    />
  )
}

const DUZENLER: readonly { id: Duzen; baslik: string }[] = [
  { id: 'yeni', baslik: 'Yeni düzen' },
  { id: 'eski', baslik: 'Eski düzen' },
]

function DuzenSecimi() {
  const duzen = useDuzen()
  const { mutate, error } = useKonusuzIs(duzenSec)
  return (
    <>
      <SatirGrubu
        baslik="Düzen"
        not="Yeni düzen: Bugün · İşler · Okut · Kasa · Dükkân. Bu telefonda saklanır; istediğiniz an geri dönersiniz."
        satirlar={DUZENLER.map(({ id, baslik }) => ({
          baslik,
          onPress: () => mutate(id),
          secili: id === duzen,
          testID: `duzen-${id}`,
        }))}
      />
      <FormHatasi hata={error} />
    </>
  )
}

function Destek() {
  const destek = useDestek(useIsletme().name)
  const ac = useAyarAc()
  return (
    <SatirGrubu
      baslik="Destek"
      not={destek?.saat ?? undefined}
      satirlar={[
        {
          baslik: 'Sık sorulanlar',
          onPress: ac('/ayarlar/sss'),
          simge: 'questionmark.circle',
          testID: 'ayar-sss',
        },
        destek !== null && {
          alt: 'Sorunuzu yazın, dönelim',
          baslik: "WhatsApp'tan destek",
          onPress: destek.ac,
          simge: 'message.fill',
          testID: 'ayar-destek',
        },
      ]}
    />
  )
}

function Hesap() {
  const { kullanici } = useOturum()
  const { gorunumSec } = useIsletmeBaglami()
  const modulAcik = useModulAcik()
  const ac = useAyarAc()
  const git = useGit()
  const cikis = useCikisSatiri()
  return (
    <SatirGrubu
      baslik="Hesap"
      not={fmtAccount(kullanici)}
      satirlar={[
        {
          alt: 'Telefon, e-posta, hesabı silme',
          baslik: 'Giriş bilgileri',
          onPress: ac('/hesap'),
          simge: 'person.badge.key',
          testID: 'ayar-giris-bilgileri',
        },
        {
          alt: 'Uygulamayı müşterinin gördüğü gibi kullanın',
          baslik: 'Müşteri görünümü',
          onPress: () => gorunumSec(true),
          simge: 'person.crop.circle',
          testID: 'musteri-gorunumu',
        },
        {
          alt: 'Başka işletmeden personel daveti',
          baslik: 'Bana gelen davetler',
          onPress: ac('/davetler'),
          simge: 'envelope',
        },
        { baslik: 'Sözleşmeler', onPress: ac('/sozlesmeler'), simge: 'doc.text' },
        {
          alt: SURUM_METNI,
          baslik: 'Sürüm',
          simge: 'arrow.triangle.2.circlepath',
          testID: 'ayar-surum',
        },
        modulAcik('documents') && {
          alt: '1 dakikalık rehberli tur, kaydedilmez',
          baslik: 'Deneme belgesi',
          onPress: () => git('/deneme-belgesi'),
          simge: 'graduationcap',
          testID: 'ayar-deneme',
        },
        {
          baslik: 'Hakkında',
          onPress: ac('/ayarlar/hakkinda'),
          simge: 'info.circle',
          testID: 'ayar-hakkinda',
        },
        cikis,
      ]}
    />
  )
}
