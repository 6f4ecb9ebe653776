import { fmtAn, fmtPhone, fmtTry, hatNumarasi } from '@/domain'
import { Rozet, Satir } from '@/ui'
import type { AcilanHatSatisi } from './musteriler'

interface Props {
  satis: AcilanHatSatisi
  baslik: string
  /** The owner sees the shop's commission, and who sold. */
  sahip: boolean
  son: boolean
  ac: (satisId: string) => void
  testID: string
}

export function HatSatisSatiri({ satis, baslik, sahip, son, ac, testID }: Props) {
  const { id, soldAt, enc, ic, sellerPhone } = satis
  const satirlar = [
    fmtAn(soldAt),
    enc && musteri(ic),
    sahip && sellerPhone && fmtPhone(sellerPhone),
  ]
  return (
    <Satir
      alt={satirlar.filter(Boolean).join('\n')}
      baslik={baslik}
      onPress={() => ac(id)}
      sag={<SatisRozeti sahip={sahip} satis={satis} />}
      son={son}
      testID={testID}
    />
  )
}

/** Until it is open the customer's line keeps its place. */
function musteri(ic: AcilanHatSatisi['ic']): string {
  if (!ic) return ic === null ? 'Müşteri bilgisi şifreli' : '…'
  return [ic.numara && hatNumarasi(ic.numara), ic.ad].filter(Boolean).join(' · ')
}

function SatisRozeti({ satis, sahip }: Pick<Props, 'satis' | 'sahip'>) {
  const { canceledAt, clawedAt, priced, shopTry, staffTry } = satis
  if (canceledAt) return <Rozet ton="warning">İptal</Rozet>
  if (clawedAt) return <Rozet ton="danger">Op. iptal</Rozet>
  if (!priced) return <Rozet ton="warning">Tutar yok</Rozet>
  return <Rozet>{fmtTry((sahip ? shopTry : staffTry) ?? '0.00')}</Rozet>
}
