import { aramaBaglantisi, fmtTrPhone, type Place, webAdresi, yolTarifi } from '@/domain'
import { SatirGrubu } from '@/ui'
import { disarida } from '../disarida'

export function Iletisim({ yer: { address, phone, website, lat, lng } }: { yer: Place }) {
  const site = webAdresi(website)
  return (
    <SatirGrubu
      satirlar={[
        !!address && {
          alt: 'Yol tarifi',
          baslik: address,
          onPress: disarida(yolTarifi(lat, lng)),
          simge: 'mappin.and.ellipse',
          testID: 'dukkan-adres',
        },
        !!phone && {
          alt: 'Ara',
          baslik: fmtTrPhone(phone),
          onPress: disarida(aramaBaglantisi(phone)),
          simge: 'phone.fill',
          testID: 'dukkan-ara',
        },
        !!site && {
          alt: site.replace(/^https?:\/\/(www\.)?/i, '').replace(/\/$/, ''),
          baslik: 'Web sitesi',
          onPress: disarida(site),
          simge: 'globe',
          testID: 'dukkan-site',
        },
      ]}
    />
  )
}
