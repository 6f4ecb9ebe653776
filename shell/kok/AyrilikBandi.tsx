import { useMemo, useState } from 'react'
import { useKilitSerbest } from '@/features/keys'
import { useIsletmeBaglami } from '@/session'
import { Dugme } from '@/ui'
import { UstBant, useUstBant } from './UstBant'

/** Tells somebody whose screens have just gone that they no longer belong to the shop. */
export function AyrilikBandi() {
  const { ayrilinan } = useIsletmeBaglami()
  return ayrilinan && <Bant ad={ayrilinan.name} key={ayrilinan.id} />
}

function Bant({ ad }: { ad: string }) {
  const serbest = useKilitSerbest()
  const [okundu, setOkundu] = useState(false)
  const gorunur = serbest && !okundu
  const bant = useMemo(
    () =>
      gorunur && (
        <UstBant
          baslik="İşletmeden çıkarıldınız"
          metin={`${ad} kayıtlarına artık erişemezsiniz. Kaydetmedikleriniz silindi.`}
          simge="exclamationmark.triangle"
          testID="isletmeden-cikarildi"
        >
          <Dugme
            baslik="Tamam"
            onPress={() => setOkundu(true)}
            testID="isletmeden-cikarildi-tamam"
            tur="sade"
          />
        </UstBant>
      ),
    [gorunur, ad],
  )
  useUstBant(bant)
  return null
}
