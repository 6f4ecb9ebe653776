import type { ComponentProps } from 'react'
import { type HafizaliModel, hafizaEtiketi } from '@/domain'
import { SatirGrubu } from '@/ui'
import type { useIzlemeIslemleri } from './useIzleme'

type Props = {
  telefon: HafizaliModel & { id: string }
  satirlar: ComponentProps<typeof SatirGrubu>['satirlar']
  sil: ReturnType<typeof useIzlemeIslemleri>['sil']
  silAdi: string
  silID: string
}

/** A phone that is watched, with what is known of it and the way out of the list. */
export function IzlenenGrubu({ telefon, satirlar, sil, silAdi, silID }: Props) {
  const { id, brand, model, storageGb } = telefon
  const siliniyor = sil.isPending && sil.variables === id
  return (
    <SatirGrubu
      baslik={`${brand} ${model} · ${hafizaEtiketi(storageGb)}`}
      ozelAd
      satirlar={[
        ...satirlar,
        {
          baslik: silAdi,
          onPress: () => sil.mutate(id),
          simge: 'trash',
          testID: silID,
          yikici: true,
        },
      ]}
      style={siliniyor && { opacity: 0.45 }}
    />
  )
}
