import { fmtTry, parsePriceTry, satirAdi, satirImeileri, type TopluTaslak } from '@/domain'
import { SatirGrubu } from '@/ui'
import { toplamMetni } from './toplamMetni'

/** What the customer is about to sign. */
export function TopluOzet({ toplu: { tur, ortak, satirlar } }: { toplu: TopluTaslak }) {
  const alim = tur === 'purchase'
  return (
    <SatirGrubu
      baslik="Özet"
      satirlar={[
        {
          alt: alim ? 'Satıcı' : 'Alıcı',
          baslik: ortak.kisi.fullName.trim() || '-',
          testID: 'ozet-kisi',
        },
        ...satirlar.map((satir, sira) => {
          const tutar = parsePriceTry(satir.t.fiyat)
          return {
            alt: `IMEI ${satirImeileri(satir)?.imei1 ?? '-'} · ${tutar ? fmtTry(tutar) : '-'}`,
            baslik: satirAdi(satir, sira),
            testID: `ozet-cihaz-${sira}`,
          }
        }),
        {
          alt: alim ? 'Ödenen toplam' : 'Satış toplamı',
          baslik: toplamMetni(satirlar),
          testID: 'ozet-tutar',
        },
      ]}
    />
  )
}
