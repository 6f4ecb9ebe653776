import { fmtGb, type HafizaliModel } from '@/domain'
import { SatirGrubu } from '@/ui'

type Props = {
  baslik: string
  telefon: HafizaliModel
  /** The way back to the search. */
  degistir: { baslik: string; onPress: () => void; devreDisi?: boolean }
  /** Opens what the phone can do. */
  ozellik?: () => void
  onek: string
}

/** The phone that the screen is about. */
export function SecilenTelefon({ baslik, telefon, degistir, ozellik, onek }: Props) {
  const { brand, model, storageGb } = telefon
  return (
    <SatirGrubu
      baslik={baslik}
      satirlar={[
        {
          alt: fmtGb(storageGb),
          baslik: `${brand} ${model}`,
          simge: 'iphone',
          testID: `${onek}-model`,
        },
        ozellik !== undefined && {
          baslik: 'Cihaz özellikleri',
          onPress: ozellik,
          simge: 'cpu',
          testID: `${onek}-ozellik`,
        },
        { ...degistir, simge: 'xmark.circle', testID: `${onek}-model-degistir` },
      ]}
    />
  )
}
