import {
  cihazBilgisi,
  deviceLabel,
  fmtTry,
  parsePriceTry,
  type Taslak,
  takasFarkMetni,
  taslakFarki,
} from '@/domain'
import { SatirGrubu } from '@/ui'

type Props = { alim: Taslak; satis: Taslak }

/** What the customer is about to sign. */
export function TakasOzet({ alim, satis }: Props) {
  const fark = taslakFarki(alim, satis)
  return (
    <SatirGrubu
      baslik="Özet"
      satirlar={[
        { alt: 'Müşteri', baslik: alim.kisi.fullName.trim() || '-', testID: 'ozet-kisi' },
        { ...telefon('Verilen', alim), testID: 'ozet-alim' },
        { ...telefon('Alınan', satis), testID: 'ozet-satis' },
        { alt: 'Takas farkı', baslik: fark ? takasFarkMetni(fark) : '-', testID: 'ozet-fark' },
      ]}
    />
  )
}

function telefon(yon: string, t: Taslak) {
  const cihaz = t.stokCihaz ?? (t.imei && cihazBilgisi(t))
  return {
    alt: `${yon} · ${fmtTry(parsePriceTry(t.fiyat))}`,
    baslik: cihaz ? deviceLabel(cihaz) : '-',
  }
}
