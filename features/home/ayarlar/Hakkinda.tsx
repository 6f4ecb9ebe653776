import { Fragment } from 'react'
import { View } from 'react-native'
import { type SimgeAdi, space } from '@/design'
import { SITE_ADRESI, SITE_ALANI, YAPIMCI } from '@/domain'
import { Disari, SIFRELEME_ADIMLARI, SIFRELEME_BASLIK } from '@/features/keys'
import { SURUM_METNI } from '@/session'
import { useTanitim } from '@/shell'
import { Grup, Kart, Metin, SatirGrubu, Sayfa, Simge, useTema } from '@/ui'

const sayfaAc = (adres: string) => () => void Disari.tarayici(adres).catch(() => {})

/** Who stands behind the app, and what it rests on. */
export function Hakkinda() {
  const { goster } = useTanitim()
  return (
    <Sayfa>
      <Grup baslik="Arkasında kim var">
        <SifrelemeResmi />
      </Grup>
      <SatirGrubu
        baslik="Uygulama"
        not={`Varnocu PRO bir ${YAPIMCI.ad} (${YAPIMCI.yer}) ürünüdür.`}
        satirlar={[
          { alt: SURUM_METNI, baslik: 'Sürüm', simge: 'info.circle' },
          {
            alt: `${SITE_ALANI}/gizlilik`,
            baslik: 'Gizlilik politikası',
            onPress: sayfaAc(`${SITE_ADRESI}/gizlilik/`),
            simge: 'lock.shield',
            testID: 'hakkinda-gizlilik',
          },
        ]}
      />
      <SatirGrubu
        baslik="Tanıtım"
        satirlar={[
          {
            alt: 'Belge, şifreleme, kasa anahtarı, IMEI ağı',
            baslik: 'İşletme tanıtımı',
            onPress: () => goster('isletme'),
            simge: 'info.circle',
            testID: 'hakkinda-isletme-tanitimi',
          },
          {
            alt: 'Müşterinin ilk açılışta gördüğü',
            baslik: 'Uygulama tanıtımı',
            onPress: () => goster('misafir'),
            simge: 'map',
            testID: 'hakkinda-tanitim',
          },
        ]}
      />
      <SatirGrubu
        baslik="Veri kaynakları"
        not="İkinci el fiyatları ağdaki dükkânların kestiği belgelerden, kişisel veri ayrılarak gelir. Sıfır fiyatlarının kaynağı ve tarihi fiyatın yanında yazar."
        satirlar={[
          {
            alt: 'Osmocom TAC veritabanı (CC BY-SA 3.0); yeni modellerde MoazEb/tac-database (MIT). Tablo, dükkânların belgelerinden öğrenilen eşleşmelerle tamamlanır.',
            baslik: "IMEI'den model",
            onPress: sayfaAc('https://creativecommons.org/licenses/by-sa/3.0/'),
            simge: 'barcode.viewfinder',
            testID: 'hakkinda-tac',
          },
          {
            alt: `${SITE_ALANI}/hakkinda`,
            baslik: 'Tüm kaynaklar ve açık kaynak lisansları',
            onPress: sayfaAc(`${SITE_ADRESI}/hakkinda/`),
            simge: 'safari',
            testID: 'hakkinda-site',
          },
        ]}
      />
    </Sayfa>
  )
}

const ADIM_SIMGELERI: Readonly<Record<(typeof SIFRELEME_ADIMLARI)[number]['id'], SimgeAdi>> = {
  telefon: 'iphone',
  sunucu: 'lock.fill',
  cihaz: 'laptopcomputer.and.iphone',
}

/** Where a shop's records are encrypted, and where they can be read. */
function SifrelemeResmi() {
  const { renk } = useTema()
  return (
    <Kart testID="hakkinda-sifreleme">
      <Metin tur="baslik">{SIFRELEME_BASLIK}</Metin>
      {SIFRELEME_ADIMLARI.map(({ id, baslik, metin }, sira) => (
        <Fragment key={id}>
          {sira > 0 && (
            <View style={{ alignItems: 'center' }}>
              <Simge ad="arrow.down" boyut={16} renk={renk.textSecondary} />
            </View>
          )}
          <View style={[ADIM, { backgroundColor: renk.accentSoft }]} testID={`sifreleme-${id}`}>
            <Simge ad={ADIM_SIMGELERI[id]} boyut={24} />
            <View style={{ flex: 1, gap: 2 }}>
              <Metin tur="baslik">{baslik}</Metin>
              <Metin tur="ikincil">{metin}</Metin>
            </View>
          </View>
        </Fragment>
      ))}
    </Kart>
  )
}

const ADIM = {
  alignItems: 'center',
  borderRadius: 12,
  flexDirection: 'row',
  gap: space[3],
  padding: space[3],
} as const
