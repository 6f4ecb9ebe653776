import type { Veritabani } from '../../veritabani'
import { GUN } from '../../zaman'
import { favoriYap } from '../favori'
import { yanitla, yorumYaz } from '../yorum'

const YORUMLAR: readonly [puan: number, metin: string | null, yanit?: string][] = [
  [5, 'Ekranı yarım saatte değiştirdiler, eski ekranı da geri verdiler.', 'Teşekkür ederiz.'],
  [5, 'İkinci el telefonu IMEI kontrolüyle aldım, belgesini de kestiler.'],
  [4, 'Fiyatı iyi, cumartesi öğleden sonra biraz kalabalık.'],
  [5, null],
  [2, 'Pil değişimi bir gün sürdü, haber verilmedi.', 'Kusura bakmayın, parça geç geldi.'],
  [5, 'Annemin telefonunu sabırla kurdular.'],
  [4, 'Kılıf çeşidi çok.'],
  [5, 'Takas için başka yerden 2.000 lira fazla verdiler.'],
  [3, 'Usta iyi ama dükkân küçük, beklerken oturacak yer yok.'],
  [5, 'Fişteki kodla tamiri evden izledim.'],
  [4, null],
  [5, 'Söyledikleri ücret değişmedi.'],
]

interface Yorumlanan {
  placeId: string
  /** Who holds the place, if anybody may answer. */
  sahipId?: string
  yazanlar: readonly string[]
}

/** Each writer has their say, some days apart; every other one keeps the place as a favourite. */
export function yorumlariDoldur(
  db: Veritabani,
  { placeId, sahipId, yazanlar }: Yorumlanan,
  simdi: number,
): void {
  yazanlar.forEach((userId, sira) => {
    const [rating, body, yanit] = YORUMLAR[sira % YORUMLAR.length] ?? [5, null]
    const an = simdi - (3 + sira * 9) * GUN
    yorumYaz(db, { placeId, userId }, { rating, body }, an)
    if (sira % 2 === 0) favoriYap(db, { placeId, userId }, an)
    const yorum = db.tek<{ id: string }>(
      'SELECT id FROM place_reviews WHERE placeId = ? AND userId = ?',
      placeId,
      userId,
    )
    if (yanit && sahipId) yanitla(db, { reviewId: yorum?.id, userId: sahipId }, yanit)
  })
}
