import { fmtAdet } from '@/domain'
import { useOturum } from '@/session'
import { FormHatasi, SatirGrubu } from '@/ui'
import { useFavori } from '../favori/useFavori'

export function FavoriSatiri({ yerId }: { yerId: string }) {
  const { favori, sayi, hata, degistir } = useFavori(yerId)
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
