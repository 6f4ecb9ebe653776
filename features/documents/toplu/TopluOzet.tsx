/*
 * Builds the summary shown above the signature: the other party, one line per phone and the total.
 * Everything is computed from the draft on render, so it follows each edit. A blank name or an
 * absent IMEI appears as a dash.
 */
import {
  fmtTry,
  parsePriceTry,
  satirAdi,
  satirImeileri,
  type TopluTaslak,
  topluToplam,
} from '@/domain'
import { SatirGrubu } from '@/ui'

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
        ...satirlar.map((satir, sira) => ({
          alt: `IMEI ${satirImeileri(satir)?.imei1 ?? '-'} · ${fmtTry(parsePriceTry(satir.t.fiyat))}`,
          baslik: satirAdi(satir, sira),
          testID: `ozet-cihaz-${sira}`,
        })),
        {
          alt: alim ? 'Ödenen toplam' : 'Satış toplamı',
          baslik: fmtTry(topluToplam(satirlar)),
          testID: 'ozet-tutar',
        },
      ]}
    />
  )
}
