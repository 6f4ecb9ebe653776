import type { ReactNode } from 'react'
import { View } from 'react-native'
import { space } from '@/design'
import {
  calismaDurumu,
  fmtAdet,
  fmtPuan,
  ISLETME_TURU_ADI,
  type TekYer,
  tablodan,
  yolTarifi,
} from '@/domain'
import { Disari } from '@/features/keys'
import { Kart, Metin, Rozet, Simge, useTema, Yildiz } from '@/ui'
import { HizliDugme } from '../bul/yer/HizliDugme'
import { HizliYollar } from '../bul/yer/HizliYollar'
import { YerSimgesi } from '../bul/yer/YerSimgesi'

/** What a place is, whether it is open, and the ways to it. */
export function Kunye({ yer }: { yer: TekYer }) {
  const { renk } = useTema()
  const { name, type, member, rating, reviewCount, favoriteCount, openHours } = yer
  const saat = calismaDurumu(openHours)
  return (
    <Kart testID="dukkan-kart">
      <View style={{ flexDirection: 'row', gap: space[3] }}>
        <YerSimgesi boyut={56} yer={yer} />
        <View style={{ flex: 1, gap: 4 }}>
          <Metin role="heading" tur="baslik">
            {name}
          </Metin>
          {member && <Rozet ton="success">varnocu üyesi</Rozet>}
          <Metin tur="ikincil">{tablodan(ISLETME_TURU_ADI, type, 'Dükkân')}</Metin>
          {rating !== null && !!reviewCount && (
            <Simgeli
              metin={`${fmtPuan(rating)} · ${fmtAdet(reviewCount)} Google yorumu`}
              simge={<Yildiz />}
            />
          )}
          {favoriteCount > 0 && (
            <Simgeli
              metin={`${fmtAdet(favoriteCount)} favori`}
              simge={<Simge ad="heart.fill" boyut={14} renk={renk.danger} />}
              testID="dukkan-favori-sayisi"
            />
          )}
          {saat && (
            <Metin
              style={{ color: saat.acik ? renk.success : renk.danger }}
              testID="dukkan-saat"
              tur="ikincil"
            >
              {saat.metin}
            </Metin>
          )}
        </View>
      </View>
      <Yollar yer={yer} />
    </Kart>
  )
}

type SimgeliProps = { simge: ReactNode; metin: string; testID?: string }

const Simgeli = ({ simge, metin, testID }: SimgeliProps) => (
  <View style={{ alignItems: 'center', flexDirection: 'row', gap: 4 }} testID={testID}>
    {simge}
    <Metin style={{ flexShrink: 1 }} tur="ikincil">
      {metin}
    </Metin>
  </View>
)

function Yollar({ yer }: { yer: TekYer }) {
  const { name, address, lat, lng } = yer
  const metin = `${[name, address].filter(Boolean).join(', ')}\n${yolTarifi(lat, lng)}`
  return (
    <HizliYollar yer={yer}>
      <HizliDugme
        baslik="Paylaş"
        // Closing the share sheet without sharing is no failure.
        onPress={() => void Disari.paylas(metin).catch(() => {})}
        simge="square.and.arrow.up"
      />
    </HizliYollar>
  )
}
