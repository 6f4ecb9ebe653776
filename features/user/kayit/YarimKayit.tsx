import { useRouter } from 'expo-router'
import { Dugme, SatirGrubu } from '@/ui'
import { useYarimKayit } from './useYarimKayit'

/** The way back to a registration that was left, for the place where its owner lands. */
export function YarimKayit() {
  const router = useRouter()
  const { yarim, unut } = useYarimKayit()
  if (!yarim) return null
  return (
    <SatirGrubu
      satirlar={[
        {
          baslik: 'İşletme kaydına devam edin',
          eylem: (
            <Dugme baslik="Vazgeç" kucuk onPress={unut} testID="yarim-kayit-vazgec" tur="sade" />
          ),
          onPress: () => router.push({ pathname: '/isletme/kayit', params: yarim.yer }),
          simge: 'storefront',
          testID: 'yarim-kayit',
        },
      ]}
    />
  )
}
