import { type KayipGovdesi, kayipAcik } from '@/domain'
import { useGit } from '@/shell'
import { Dugme } from '@/ui'
import { useBildirimlerim } from '../sorgular'

/**
 * The way to the open report that keeps this one out. It may be another member's, or come of an earlier
 * try whose answer was lost.
 */
export function AcikKayip({ gonderilen }: { gonderilen: KayipGovdesi }) {
  const git = useGit()
  const kayiplar = useBildirimlerim()
  const imeiler = [gonderilen.imei1, gonderilen.imei2]
  const acik = kayiplar.data?.find(
    (aday) =>
      kayipAcik(aday) && [aday.imei1, aday.imei2].some((imei) => imei && imeiler.includes(imei)),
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
