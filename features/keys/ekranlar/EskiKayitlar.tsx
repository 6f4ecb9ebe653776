import { fmtDate } from '@/domain'
import { Uyari } from '@/ui'
import { useSonSifirlama } from '../useSurumler'

/** Until when the records from before a reset still open. Whoever misses the last day has lost them. */
export function EskiKayitlar() {
  const { sifirlama } = useSonSifirlama()
  return (
    sifirlama && (
      <Uyari simge="clock" testID="sifreleme-eski-kayitlar" ton="warning">
        {`Kasa anahtarı sıfırlandı. Önceki kayıtlar yalnız eski anahtarı taşıyan telefonlarda, ${fmtDate(sifirlama.eskilerSonu)} gününe kadar açılır. Gerekenleri o güne kadar PDF olarak saklayın.`}
      </Uyari>
    )
  )
}
