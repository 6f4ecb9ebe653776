import { Dugme, Kart, Metin, Simge } from '@/ui'

type Props = { konumAl: () => void; ilSec: () => void }

/** Stands before the system's question, which can be asked only a few times. */
export function KonumAciklamasi({ konumAl, ilSec }: Props) {
  return (
    <Kart testID="bul-konum-aciklama">
      <Simge ad="location.fill" boyut={32} />
      <Metin role="heading" tur="baslik">
        Yakındaki varnocular için konumunuz
      </Metin>
      <Metin tur="ikincil">
        Konumunuz yalnız size yakın dükkânları göstermek için, uygulama açıkken kullanılır. Yaklaşık
        1 km'ye yuvarlanır, kaydedilmez.
      </Metin>
      <Dugme
        baslik="Konumumu kullan"
        onPress={konumAl}
        simge="location.fill"
        testID="bul-konum-kullan"
      />
      <Dugme baslik="İl seçeyim" onPress={ilSec} testID="bul-il-secerim" tur="ikincil" />
    </Kart>
  )
}
