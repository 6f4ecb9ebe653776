import { View } from 'react-native'
import { space } from '@/design'
import { AcKapa, FormHatasi, Grup, Metin } from '@/ui'
import type { IsletmeProps } from './AyarlarIsletme'
import { useIsletmeYazma } from './sorgular'

const AD = 'Kimlik fotoğrafı akışı'

/** Whether documents ask the customer for a photo of their ID card. */
export function KimlikFotografi({ gorunum, sahip }: IsletmeProps) {
  const { mutate, isPending, error } = useIsletmeYazma((api, adres, enabled: boolean) =>
    api.put(`${adres}/id-photo-flow`, { enabled }),
  )
  return (
    <>
      <Grup
        baslik="Kimlik fotoğrafı"
        not="Açıksa belge sırasında müşteriye ayrıca sorulur; rıza vermemek işlemi engellemez. Yalnız çipli kartın ön yüzü, şifreli saklanır."
      >
        <View style={SATIR}>
          <Metin style={{ flex: 1 }}>{AD}</Metin>
          <AcKapa
            acik={gorunum.idPhotoEnabled}
            degistir={(acik) => mutate(acik)}
            devreDisi={!sahip || isPending}
            etiket={AD}
            testID="isletme-kimlik-fotografi"
          />
        </View>
      </Grup>
      <FormHatasi hata={error} />
    </>
  )
}

const SATIR = {
  alignItems: 'center',
  flexDirection: 'row',
  gap: space[3],
  minHeight: 52,
  paddingHorizontal: space[4],
  paddingVertical: space[2],
} as const
