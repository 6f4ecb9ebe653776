import { View } from 'react-native'
import { YarimSatis } from '@/features/sales'
import { BekleyenKayitlar } from '@/features/service'
import { AnaIsler } from '../anaIsler/AnaIsler'
import { GelenDugme } from '../gelen/GelenDugme'
import { useModulAcik } from '../moduller/modulSorgulari'
import { AnaSayfasi } from './AnaSayfasi'
import { BelgeOzeti } from './BelgeOzeti'
import { Bugun } from './Bugun'
import { DenemeKarti } from './DenemeKarti'
import { DukkanDurumu } from './DukkanDurumu'
import { ModulOnerisi } from './ModulOnerisi'
import { OnayBeklerken } from './OnayBeklerken'
import { OnayRozeti } from './OnayRozeti'
import { Yenilikler } from './Yenilikler'

/** The business home of the old layout: the shop's jobs, and what stands before them today. */
export function Ana() {
  const modulAcik = useModulAcik()
  return (
    <AnaSayfasi>
      <View style={UST}>
        <View>
          <OnayRozeti />
        </View>
        <GelenDugme />
      </View>
      <YarimSatis />
      <BekleyenKayitlar />
      <DukkanDurumu />
      <ModulOnerisi />
      {modulAcik('daily') && <Bugun />}
      <AnaIsler />
      <OnayBeklerken />
      {modulAcik('documents') && <BelgeOzeti />}
      <Yenilikler />
      <DenemeKarti />
    </AnaSayfasi>
  )
}

const UST = { alignItems: 'center', flexDirection: 'row', justifyContent: 'space-between' } as const
