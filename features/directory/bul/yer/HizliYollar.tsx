import type { PropsWithChildren } from 'react'
import { View } from 'react-native'
import { space } from '@/design'
import { aramaBaglantisi, type Place, whatsappUrl, yolTarifi } from '@/domain'
import { disarida } from '../../disarida'
import { HizliDugme } from './HizliDugme'

type Props = PropsWithChildren<{ yer: Pick<Place, 'phone' | 'lat' | 'lng'> }>

/** The ways to a place, with further buttons after them. */
export function HizliYollar({ yer: { phone, lat, lng }, children }: Props) {
  const whatsapp = whatsappUrl(phone)
  return (
    <View style={{ flexDirection: 'row', flexWrap: 'wrap', gap: space[2] }}>
      {phone && (
        <HizliDugme
          baslik="Ara"
          birincil
          onPress={disarida(aramaBaglantisi(phone))}
          simge="phone.fill"
        />
      )}
      {whatsapp && (
        <HizliDugme baslik="WhatsApp" onPress={disarida(whatsapp)} simge="message.fill" />
      )}
      <HizliDugme
        baslik="Yol tarifi"
        birincil={!phone}
        onPress={disarida(yolTarifi(lat, lng))}
        simge="arrow.triangle.turn.up.right.diamond.fill"
      />
      {children}
    </View>
  )
}
