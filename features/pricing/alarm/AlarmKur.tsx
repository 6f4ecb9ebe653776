import { useLocalSearchParams } from 'expo-router'
import { useMisafirModeller } from '@/features/market'
import { useOturum } from '@/session'
import { UyelikDaveti } from '@/shell'
import { Bekleme, Bos, Sayfa } from '@/ui'
import { AlarmFormu, type AlarmYolu } from './AlarmFormu'

/** Sets a price alarm for one phone. */
export function AlarmKur({ yol }: { yol: AlarmYolu }) {
  const { catalogId } = useLocalSearchParams<{ catalogId?: string }>()
  const { durum } = useOturum()
  const katalog = useMisafirModeller()
  if (durum !== 'acik') {
    return (
      <UyelikDaveti
        baslik="Fiyat alarmı"
        donus={{ pathname: yol, params: { catalogId } }}
        simge="bell"
        testID="alarm-giris"
        neden="Üye olunca fiyat düşünce ya da ikinci el fiyatı değişince size haber veririz."
      />
    )
  }
  const telefon = katalog.data?.items.find((aday) => aday.catalogId === catalogId)
  return (
    <Sayfa>
      {telefon ? (
        <AlarmFormu key={telefon.catalogId} telefon={telefon} yol={yol} />
      ) : katalog.data ? (
        <Bos baslik="Bu telefon listede yok" simge="magnifyingglass">
          Model sayfasına dönüp yeniden deneyin.
        </Bos>
      ) : (
        <Bekleme okumalar={[katalog]} />
      )}
    </Sayfa>
  )
}
