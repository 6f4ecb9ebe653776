import { EDEVLET_IMEI_URL, VICTIM_GUIDANCE_URL } from '@/domain'
import { Disari } from '@/features/keys'
import { useGit } from '@/shell'
import { Grup, Metin, Satir, SatirGrubu, Sayfa, Uyari } from '@/ui'
import { YakinUyeler } from './kontrol/YakinUyeler'

const ICLOUD_BUL = 'icloud.com/find'
const GOOGLE_BUL = 'google.com/android/find'

/** What to do, step by step, when a phone is stolen or lost. */
export function Calindi() {
  const git = useGit()
  const ac = (adres: string) => () => void Disari.tarayici(adres)
  return (
    <Sayfa>
      <Uyari baslik="Önce telefonu kilitleyin" simge="checkmark.shield">
        Başka bir cihazdan "Cihazımı Bul" ile telefonu kilitleyin; gerekirse uzaktan silin. Sonra
        aşağıdaki adımları sırayla yapın.
      </Uyari>
      <SatirGrubu
        baslik="1 · Telefonu kilitleyin"
        satirlar={[
          {
            alt: ICLOUD_BUL,
            baslik: 'iPhone: iCloud · Bul',
            onPress: ac(`https://www.${ICLOUD_BUL}`),
            simge: 'iphone',
          },
          {
            alt: GOOGLE_BUL,
            baslik: 'Android: Google · Cihazımı Bul',
            onPress: ac(`https://www.${GOOGLE_BUL}`),
            simge: 'iphone',
          },
        ]}
      />
      <SatirGrubu
        baslik="2 · Hattınızı kapatın"
        not="Operatörünüzün müşteri hizmetlerini arayın ya da mağazasına gidin; hat kapatılır, aynı numarayla yeni SIM alırsınız."
        satirlar={[{ baslik: 'Operatörü arayın', simge: 'phone.fill' }]}
      />
      <SatirGrubu
        baslik="3 · Resmî bildirim"
        not="Telefonun IMEI numarası kutusunda ve faturasında yazar. Karakola bildirip tutanak alın; e-Devlet'te kayıp/çalıntı ihbarıyla telefon kapatılır."
        satirlar={[
          {
            baslik: 'e-Devlet kayıp/çalıntı ihbarı',
            onPress: ac(VICTIM_GUIDANCE_URL),
            simge: 'doc.text',
          },
          {
            baslik: 'IMEI durumunu sorgula',
            onPress: ac(EDEVLET_IMEI_URL),
            simge: 'checkmark.shield',
          },
        ]}
      />
      <Grup
        baslik="4 · Varnocu ağına bildirin"
        not="Varnocu üyesi varnocular, sizin adınıza IMEI ağına bildirim açabilir; telefon onlara satılmak istenirse uyarı görürler."
      >
        <YakinUyeler />
        <Satir
          baslik="Yakındaki üye varnocular"
          onPress={() => git('/bul')}
          simge="mappin.and.ellipse"
          son
        />
      </Grup>
      <Metin tur="dipnot">
        İkinci el telefon alırken: Kontrol sekmesinden IMEI'den modeli doğrulayın, belgeli satış
        isteyin.
      </Metin>
    </Sayfa>
  )
}
