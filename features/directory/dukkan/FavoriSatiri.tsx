import type { UseQueryResult } from '@tanstack/react-query'
import { fmtAdet, type PlaceStatus, type TekYer } from '@/domain'
import { useOturum } from '@/session'
import { FormHatasi, SatirGrubu } from '@/ui'
import { useFavoriTusu } from '../favori/useFavori'

interface Props {
  yer: TekYer
  durum: UseQueryResult<PlaceStatus>
}

export function FavoriSatiri({ yer, durum }: Props) {
  const { favori, sayi, hata, degistir } = useFavoriTusu(yer.id, {
    yer,
    durum: durum.data,
    bekler: durum.isLoading,
  })
  const girisli = useOturum().durum === 'acik'
  const davet = girisli ? undefined : 'Üye olunca favorileriniz her telefonda'
  return (
    <>
      <SatirGrubu
        satirlar={[
          {
            alt: sayi ? `${fmtAdet(sayi)} kişinin favorisi` : davet,
            baslik: favori ? 'Favorilerimde' : 'Favorilere ekle',
            onPress: degistir,
            simge: favori ? 'heart.fill' : 'heart',
            testID: 'dukkan-favori',
          },
        ]}
      />
      <FormHatasi hata={hata} />
    </>
  )
}
