import { type HafizaliModel, hafizaEtiketi, type ModelGrubu, yazilanHafiza } from '@/domain'
import { SatirGrubu } from '@/ui'

type Props<Satir extends HafizaliModel> = {
  baslik: string
  modeller: readonly ModelGrubu<Satir>[]
  /** The search text as typed, which may name the storage too. */
  ara: string
  kimlik: (satir: Satir) => string
  sec: (satir: Satir) => void
  /** Asks for the storage of the model with this `anahtar`. */
  ac: (anahtar: string) => void
  /** Begins the rows' test ids. */
  onek: string
}

/** The models that a search has found. */
export function ModelSatirlari<Satir extends HafizaliModel>({
  baslik,
  modeller,
  ara,
  kimlik,
  sec,
  ac,
  onek,
}: Props<Satir>) {
  return (
    <SatirGrubu
      baslik={baslik}
      satirlar={modeller.map((model) => {
        const { anahtar, satirlar } = model
        const gb = satirlar.length === 1 ? satirlar[0]?.storageGb : yazilanHafiza(model, ara)
        const secilen = satirlar.find(({ storageGb }) => storageGb === gb)
        const ilk = satirlar[0] && kimlik(satirlar[0])
        return {
          alt: satirlar.map(({ storageGb }) => hafizaEtiketi(storageGb)).join(' · '),
          baslik: `${model.brand} ${model.model}`,
          onPress: () => (secilen ? sec(secilen) : ac(anahtar)),
          testID: secilen ? `${onek}-sec-${kimlik(secilen)}` : `${onek}-grup-${ilk}`,
        }
      })}
    />
  )
}
