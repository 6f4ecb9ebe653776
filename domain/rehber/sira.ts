import { katla } from '../temel/arama'
import { yaziSirasi } from '../temel/siralama'
import type { Place } from './cevaplar'

// Which places come first where a whole region is listed.

/** What a place counts as rated before anybody has rated it, and how many reviews that outweighs. */
export const SIRA_ONSEL = { puan: 3.5, yorum: 10 } as const

type Puanlar = Pick<Place, 'rating' | 'reviewCount' | 'vrRating' | 'vrCount'>

/** A count without a rating says nothing. */
const sayilan = (puan: number | null | undefined, adet: number | null | undefined) =>
  puan == null ? 0 : Math.max(adet ?? 0, 0)

/** The average of all reviews, which a few can't lift far. */
export function birlesikPuan({ rating, reviewCount, vrRating, vrCount }: Puanlar): number {
  const google = sayilan(rating, reviewCount)
  const bizim = sayilan(vrRating, vrCount)
  const toplam =
    SIRA_ONSEL.puan * SIRA_ONSEL.yorum + (rating ?? 0) * google + (vrRating ?? 0) * bizim
  return toplam / (SIRA_ONSEL.yorum + google + bizim)
}

export const yorumToplami = ({ rating, reviewCount, vrRating, vrCount }: Puanlar): number =>
  sayilan(rating, reviewCount) + sayilan(vrRating, vrCount)

type Siralanan = Puanlar & Pick<Place, 'name' | 'sponsored' | 'pro' | 'member'>

/** For `sort`: the best place comes first. */
export function bolgeSirasi(a: Siralanan, b: Siralanan): number {
  return (
    Number(b.sponsored) - Number(a.sponsored) ||
    Number(b.pro) - Number(a.pro) ||
    birlesikPuan(b) - birlesikPuan(a) ||
    yorumToplami(b) - yorumToplami(a) ||
    Number(b.member) - Number(a.member) ||
    yaziSirasi(katla(a.name), katla(b.name))
  )
}

/** The nearest member shops; those of unknown distance come last. */
export const yakinUyeler = <Yer extends Pick<Place, 'member' | 'km'>>(
  yerler: readonly Yer[],
  adet = 3,
): Yer[] => {
  const uzaklik = ({ km }: Yer) => km ?? 1e9
  return yerler
    .filter(({ member }) => member)
    .sort((a, b) => uzaklik(a) - uzaklik(b))
    .slice(0, adet)
}
