import { fmtGb, type HafizaliModel, type ModelGrubu } from '@/domain'
import { Dugme, SatirGrubu } from '@/ui'

type Props<Satir extends HafizaliModel> = {
  model: ModelGrubu<Satir>
  kimlik: (satir: Satir) => string
  sec: (satir: Satir) => void
  /** Back to the models. */
  geri: () => void
  onek: string
}

/** Asks for the storage of a model that was found without one. */
export function HafizaSec<Satir extends HafizaliModel>({
  model: { brand, model, satirlar },
  kimlik,
  sec,
  geri,
  onek,
}: Props<Satir>) {
  return (
    <>
      <SatirGrubu
        baslik={`${brand} ${model}`}
        ozelAd
        not="Hangi hafıza?"
        satirlar={satirlar.map((satir) => ({
          baslik: fmtGb(satir.storageGb),
          onPress: () => sec(satir),
          testID: `${onek}-sec-${kimlik(satir)}`,
        }))}
      />
      <Dugme
        baslik="Başka telefon"
        onPress={geri}
        simge="chevron.left"
        testID={`${onek}-hafiza-geri`}
        tur="sade"
      />
    </>
  )
}
