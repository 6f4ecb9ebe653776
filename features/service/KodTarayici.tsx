import { servisKoduQrdan } from '@/domain'
import { type QrTaramasi, QrTarayici } from '@/features/checks'

/** The camera that reads the tracking code on repair receipts and labels. */
export function KodTarayici(tarama: QrTaramasi<string>) {
  return (
    <QrTarayici
      {...tarama}
      baskaKod="Bu QR servis fişine ait değil. Fişin üzerindeki QR'ı gösterin."
      baslik="Fişi okut"
      oku={servisKoduQrdan}
      okunan="Fişteki QR'ı"
      testID="kod-tarayici"
      yonerge="Servis fişindeki QR'ı çerçeveye alın."
    />
  )
}
