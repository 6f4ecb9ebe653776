import { AcKapa, FormHatasi, Grup, Satir } from '@/ui'
import { type IsletmeProps, useIsletmeYazma } from './sorgular'

const AD = 'Kimlik fotoğrafı akışı'

/** Whether documents ask the customer for a photo of their ID card. */
export function KimlikFotografi({ gorunum, sahip }: IsletmeProps) {
  const { mutate, isPending, variables, error } = useIsletmeYazma(
    'kimlik fotografi',
    (api, adres, enabled: boolean) => api.put(`${adres}/id-photo-flow`, { enabled }),
  )
  return (
    <>
      <Grup
        baslik="Kimlik fotoğrafı"
        not="Açıksa belge sırasında müşteriye ayrıca sorulur; rıza vermemek işlemi engellemez. Yalnız çipli kartın ön yüzü, şifreli saklanır."
      >
        <Satir
          baslik={AD}
          sag={
            <AcKapa
              acik={isPending ? variables : gorunum.idPhotoEnabled}
              degistir={(acik) => mutate(acik)}
              devreDisi={!sahip || isPending}
              etiket={AD}
            />
          }
          son
        />
      </Grup>
      <FormHatasi hata={error} />
    </>
  )
}
