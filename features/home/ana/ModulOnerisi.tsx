import { View } from 'react-native'
import { space } from '@/design'
import type { IsletmeModulu } from '@/domain'
import { useModulSecimi, useSecilmeyenModuller } from '@/features/user'
import { useIsletme } from '@/session'
import { Dugme, FormHatasi, Uyari } from '@/ui'

/** The last step of a registration that was left before it, until its owner has chosen. */
export function ModulOnerisi() {
  return useIsletme().role === 'owner' && <Oneri />
}

function Oneri() {
  const moduller = useSecilmeyenModuller(useIsletme().id)
  return moduller.length > 0 && <OneriKarti moduller={moduller} />
}

function OneriKarti({ moduller }: { moduller: readonly IsletmeModulu[] }) {
  const { acma, istenmedi } = useModulSecimi(useIsletme().id)
  return (
    <>
      <Uyari
        baslik="İşinize uygun modülleri açın"
        eylem={
          <View style={{ flexDirection: 'row', flexWrap: 'wrap', gap: space[4] }}>
            <Dugme
              baslik={`${moduller.length} modülü aç`}
              kucuk
              mesgul={acma.isPending}
              onPress={() => acma.mutate(moduller.map(({ id }) => id))}
              testID="ana-moduller-ac"
            />
            <Dugme
              baslik="Şimdi değil"
              devreDisi={acma.isPending}
              kucuk
              onPress={() => istenmedi.mutate()}
              testID="ana-moduller-gec"
              tur="sade"
            />
          </View>
        }
        simge="square.grid.2x2.fill"
        testID="ana-moduller"
      >
        {`${moduller.map(({ displayName }) => displayName).join(', ')}. Ücretsizdir; Ayarlar → Modüller'den kapatabilirsiniz.`}
      </Uyari>
      <FormHatasi hata={acma.error} />
    </>
  )
}
