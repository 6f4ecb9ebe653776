import { type BildirimGovdesi, bildirimAcik } from '@/domain'
import { useGit } from '@/shell'
import { Dugme } from '@/ui'
import { useBildirimlerim } from '../sorgular'

/**
 * The way to the open report that keeps this one out. It may be another member's, or come of an earlier
 * try whose answer was lost.
 */
export function AcikBildirim({ gonderilen }: { gonderilen: BildirimGovdesi }) {
  const git = useGit()
  const bildirimler = useBildirimlerim()
  const imeiler = [gonderilen.imei1, gonderilen.imei2]
  const acik = bildirimler.data?.find(
    (aday) =>
      bildirimAcik(aday) && [aday.imei1, aday.imei2].some((imei) => imei && imeiler.includes(imei)),
  )
  if (!acik) return null
  return (
    <Dugme
      baslik="Açık bildirimi göster"
      onPress={() => git({ pathname: '/imei/bildirim', params: { id: acik.id } })}
      testID="yeni-acik-bildirim"
      tur="sade"
    />
  )
}
