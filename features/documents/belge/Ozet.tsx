import {
  cihazBilgisi,
  deviceLabel,
  faturaSonucu,
  fmtTry,
  INVOICE_CHECK_LABEL,
  parsePriceTry,
  type Taslak,
} from '@/domain'
import { SatirGrubu } from '@/ui'

/** What the customer is about to sign. */
export function Ozet({ t }: { t: Taslak }) {
  const { tur, kisi, fatura, stokCihaz, imei } = t
  const alim = tur === 'purchase'
  const cihaz = stokCihaz ?? (imei && cihazBilgisi(t))
  return (
    <SatirGrubu
      baslik="Özet"
      satirlar={[
        {
          alt: alim ? 'Satıcı' : 'Alıcı',
          baslik: kisi.fullName.trim() || '-',
          testID: 'ozet-kisi',
        },
        cihaz !== null && {
          alt: `IMEI ${cihaz.imei1}`,
          baslik: deviceLabel(cihaz),
          testID: 'ozet-cihaz',
        },
        fatura !== null && {
          alt: INVOICE_CHECK_LABEL[faturaSonucu(t)],
          baslik: `Fatura ${fatura.karekod.no}`,
          testID: 'ozet-fatura',
        },
        {
          alt: alim ? 'Ödenen tutar' : 'Satış tutarı',
          baslik: fmtTry(parsePriceTry(t.fiyat)),
          testID: 'ozet-tutar',
        },
      ]}
    />
  )
}
