import { fmtAn, fmtTry, odemeAdi, type ServisKaydi } from '@/domain'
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
        { baslik: 'Söz verilen', sag: <Metin sayi>{fmtAn(promisedAt)}</Metin> },
        deliveredAt !== null && {
          baslik: 'Teslim',
          sag: <Metin sayi>{fmtAn(deliveredAt)}</Metin>,
        },
        cash !== null && {
          alt: `${odemeAdi(cash.method)} · kasada`,
          baslik: 'Kasa',
          sag: <Metin sayi>{fmtTry(cash.amountTry)}</Metin>,
          testID: 'servis-kasa',
        },
      ]}
    />
  )
}
