import { View } from 'react-native'
import { space } from '@/design'
import { gunAdi } from '@/domain'
import { YarimSatis } from '@/features/sales'
import { BekleyenKayitlar } from '@/features/service'
import { Bos, Metin, useBugun } from '@/ui'
import { GelenDugme } from '../gelen/GelenDugme'
import { useModulAcik } from '../moduller/modulSorgulari'
import { AnaSayfasi } from './AnaSayfasi'
import { Bugun } from './Bugun'
import { DenemeKarti } from './DenemeKarti'
import { DukkanDurumu } from './DukkanDurumu'
import { KasaOzeti } from './KasaOzeti'
import { Kesfet } from './Kesfet'
import { ModulOnerisi } from './ModulOnerisi'
import { OnayBeklerken } from './OnayBeklerken'
import { Yenilikler } from './Yenilikler'

/** The business home of the new layout: what needs doing today. */
export function BugunEkrani() {
  const modulAcik = useModulAcik()
  return (
    <AnaSayfasi>
      <Baslik />
      <KasaOzeti />
      <YarimSatis />
      <BekleyenKayitlar />
      <DukkanDurumu />
      <ModulOnerisi />
      {modulAcik('daily') && (
        <Bugun
          baslik="Sırada"
          bos={
            <Bos baslik="Sırada iş yok" simge="checkmark.circle" testID="bugun-bos">
              Teslim günü gelen servis, biten kapora ya da vadesi gelen borç olduğunda burada
              görünür.
            </Bos>
          }
        />
      )}
      <OnayBeklerken />
      <Yenilikler />
      <Kesfet />
      <DenemeKarti />
    </AnaSayfasi>
  )
}

function Baslik() {
  const gun = useBugun()
  return (
    <View style={{ alignItems: 'center', flexDirection: 'row', gap: space[3] }}>
      <View style={{ flex: 1 }}>
        <Metin role="heading" testID="bugun-baslik" tur="buyuk">
          Bugün
        </Metin>
        <Metin tur="ikincil">{gunAdi(gun).replace('Bugün · ', '')}</Metin>
      </View>
      <GelenDugme />
    </View>
  )
}
