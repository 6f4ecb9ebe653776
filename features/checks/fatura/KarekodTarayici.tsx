import { type Fatura, karekodOku } from '@/domain'
import { type QrTaramasi, QrTarayici } from '../tarayici/QrTarayici'

/** The camera that reads the QR code in an invoice's corner. */
export function KarekodTarayici(tarama: QrTaramasi<Fatura>) {
  return (
    <QrTarayici
      {...tarama}
      baskaKod="Bu karekod bir e-Fatura / e-Arşiv faturasına ait değil. Faturadaki karekodu gösterin."
      baslik="Karekodu okut"
      oku={(metin) => {
        const sonuc = karekodOku(metin)
        return sonuc.ok ? sonuc.fatura : null
      }}
      okunan="Faturadaki karekodu"
      testID="fatura-tarayici"
      yonerge="Faturadaki karekodu çerçeveye alın. Küçükse telefonu yaklaştırın."
    />
  )
}
