import { Metin } from '@/ui'

/** Stands under all prices of new phones. */
export function SifirDipnotu() {
  return (
    <Metin tur="dipnot">
      Fiyatlar bilgi amaçlıdır; mağazadaki güncel fiyat esastır. Yalnız Türkiye garantili
      (distribütör) ilanlar alınır.
    </Metin>
  )
}
