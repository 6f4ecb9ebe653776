import { View } from 'react-native'
import { BekleyenKayitlar } from '@/features/service'
import { Sayfa } from '@/ui'
import { GelenDugme } from '../gelen/GelenDugme'
import { AnaIsler } from '../isler/AnaIsler'
import { BelgeOzeti } from './BelgeOzeti'
import { Bugun } from './Bugun'
import { DenemeKarti } from './DenemeKarti'
import { DukkanDurumu } from './DukkanDurumu'
import { IlkOkumayiBekle } from './IlkOkumayiBekle'
import { Kilitli } from './Kilitli'
import { OnayBeklerken } from './OnayBeklerken'
import { OnayRozeti } from './OnayRozeti'
import { useAnaSayfa } from './useAnaSayfa'
import { Yenilikler } from './Yenilikler'

/** The business home of the old layout: the shop's jobs, and what stands before them today. */
export function Ana() {
  const { gorunum, modulAcik, yenile, yenileniyor } = useAnaSayfa()
  return (
    <Sayfa yenile={yenile} yenileniyor={yenileniyor}>
      <IlkOkumayiBekle>
        <View style={UST}>
          <View>
            <OnayRozeti />
          </View>
          <GelenDugme />
        </View>
        <BekleyenKayitlar />
        <DukkanDurumu />
        {modulAcik('daily') && <Bugun />}
        <AnaIsler />
        {gorunum?.verification === 'pending' && (
          <OnayBeklerken sifrelemeHazir={gorunum.encryptionReady} />
        )}
        {modulAcik('documents') && <BelgeOzeti />}
        <Yenilikler />
        <DenemeKarti />
        <Kilitli />
      </IlkOkumayiBekle>
    </Sayfa>
  )
}

const UST = { alignItems: 'center', flexDirection: 'row', justifyContent: 'space-between' } as const
