import { barkodMu, barkodTemizle } from '@/domain'
import type { KodTuru } from '@/platform/kamera'
import { type QrTaramasi, QrTarayici } from './QrTarayici'

export const URUN_KODLARI: readonly KodTuru[] = [
  'ean13',
  'ean8',
  'upc_a',
  'upc_e',
  'code128',
  'code39',
]

const YONERGE = 'Ürünün barkodunu çerçeveye alın.'

/** The camera that reads the barcodes of products. */
export function BarkodTarayici(tarama: QrTaramasi<string>) {
  return (
    <QrTarayici
      {...tarama}
      baskaKod={YONERGE}
      baslik="Ürün barkodu"
      kodlar={URUN_KODLARI}
      oku={urunBarkodu}
      okunan="Ürün barkodunu"
      testID="barkod-tarayici"
      yonerge={YONERGE}
    />
  )
}

function urunBarkodu(okunan: string): string | null {
  const kod = barkodTemizle(okunan)
  return barkodMu(kod) ? kod : null
}
