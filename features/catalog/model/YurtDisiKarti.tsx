import type { ModelOzellik } from '@/domain'
import { Kart, Metin, Rozet } from '@/ui'

/** What a model costs abroad, while nobody sells it in Turkey. */
export function YurtDisiKarti({ ek }: { ek: ModelOzellik }) {
  if (!ek.abroad) return null
  const fiyat = ek.abroadPrice
  return (
    <Kart testID="model-yurt-disi">
      <Rozet simge="globe" ton="accent">
        Yurt dışı
      </Rozet>
      <Metin tur="dipnot">
        Türkiye'de satışı henüz görülmedi; mağazalarda görülünce sıfır fiyatı burada çıkar.
      </Metin>
      {fiyat && (
        <>
          <Metin sayi testID="model-yurt-disi-fiyat" tur="baslik">
            {fiyat.text}
          </Metin>
          {fiyat.approxTry && (
            <Metin tur="dipnot">
              {`≈ ${fiyat.approxTry} TL (vergi ve gümrük hariç, bugünün${fiyat.rateFallback ? ' yedek' : ''} kuruyla)`}
            </Metin>
          )}
          <Metin tur="dipnot">Kaynak: GSMArena</Metin>
        </>
      )}
    </Kart>
  )
}
