import { View } from 'react-native'
import { space } from '@/design'
import { denemeKartiGorunur } from '@/domain'
import { useDenemeGorenler } from '@/features/documents'
import { useGit } from '@/shell'
import { Dugme, Uyari } from '@/ui'
import { useModulAcik } from '../moduller/modulSorgulari'

/** Offers the practice document to whoever hasn't seen it on this phone yet. */
export function DenemeKarti() {
  const { kullaniciId, gorenler, goruldu } = useDenemeGorenler()
  const belgeAcik = useModulAcik()('documents')
  const git = useGit()
  if (!gorenler || !denemeKartiGorunur({ belgeAcik, kullaniciId, gorenler })) return null
  return (
    <Uyari
      baslik="Belge kesmeyi 1 dakikada deneyin"
      eylem={
        <View style={{ flexDirection: 'row', flexWrap: 'wrap', gap: space[4] }}>
          <Dugme
            baslik="Dene"
            kucuk
            onPress={() => git('/deneme-belgesi')}
            testID="ana-deneme-ac"
          />
          <Dugme baslik="Gerek yok" kucuk onPress={goruldu} testID="ana-deneme-gec" tur="sade" />
        </View>
      }
      simge="graduationcap"
      testID="ana-deneme"
    >
      Örnek müşteriyle adımları görün; hiçbir şey kaydedilmez.
    </Uyari>
  )
}
