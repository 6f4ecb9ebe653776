import { fmtDateTime, fmtTry, ODEME_ADI, type ServisKaydi } from '@/domain'
import { Metin, SatirGrubu } from '@/ui'

export function UcretVeTeslim({ kayit }: { kayit: ServisKaydi }) {
  const { priceEstimateTry, priceFinalTry, promisedAt, deliveredAt, cash } = kayit
  return (
    <SatirGrubu
      baslik="Ücret ve teslim"
      satirlar={[
        { baslik: 'Tahmini ücret', sag: <Metin sayi>{fmtTry(priceEstimateTry)}</Metin> },
        {
          baslik: 'Son ücret',
          sag: <Metin sayi>{fmtTry(priceFinalTry)}</Metin>,
          testID: 'servis-ucret',
        },
        { baslik: 'Söz verilen', sag: fmtDateTime(promisedAt) },
        deliveredAt !== null && { baslik: 'Teslim', sag: fmtDateTime(deliveredAt) },
        cash !== null && {
          alt: `${ODEME_ADI[cash.method]} · kasada`,
          baslik: 'Kasa',
          sag: <Metin sayi>{fmtTry(cash.amountTry)}</Metin>,
          testID: 'servis-kasa',
        },
      ]}
    />
  )
}
