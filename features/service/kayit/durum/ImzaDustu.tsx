import { Uyari } from '@/ui'

/** What the customer has signed must not go missing without a word. */
export const IMZASIZ = {
  baslik: 'İmzasız kaydedilsin mi?',
  metin: 'Tutanakta yazanlar imzadan sonra değişti; alınan imza geçersiz.',
  eylem: 'İmzasız kaydet',
  vazgec: 'Vazgeç',
}

/** Stands in place of a signature whose text has changed. */
export function ImzaDustu() {
  return (
    <Uyari baslik="İmza geçersiz kaldı" simge="signature" testID="durum-imza-dustu" ton="warning">
      İmzadan sonra ücret, garanti, kalemler ya da teslim alan değişti. Teslim alan son hâlini görüp
      yeniden imzalasın.
    </Uyari>
  )
}
