import { garantiDonusu, type ServisKaydi } from '@/domain'
import { Uyari } from '@/ui'
import { useKaydinSatisi } from './SatistanGaranti'

/** Stands beside the price, which follows the bill by itself: whoever just saves would charge for a warranty. */
export function GarantiUcreti({ kayit, testID }: { kayit: ServisKaydi; testID: string }) {
  const donus = garantiDonusu(kayit, useKaydinSatisi(kayit.id).data?.warranty)
  if (!donus) return null
  return (
    <Uyari
      baslik={`Garantiyle geldi (${donus})`}
      simge="checkmark.shield"
      testID={testID}
      ton="warning"
    >
      Garanti kapsamındaki işten ücret alınmaz; son ücrete 0 yazın.
    </Uyari>
  )
}
