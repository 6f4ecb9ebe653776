import type { HatSatisIcerigi, HatSatisKaydi } from '@/domain'

/**
 * A sale with its customer, who is null where there is none or who doesn't open here, and undefined until
 * that is known.
 */
export type AcilanHatSatisi = HatSatisKaydi & { ic: HatSatisIcerigi | null | undefined }

interface Secenekler {
  /** What was shown before: whoever is open already needs no key. */
  onceki?: readonly AcilanHatSatisi[]
  /** Opens sales in one go, and gives the first ones of many beforehand. */
  ac: (
    satislar: readonly HatSatisKaydi[],
    ilkler: (acilanlar: readonly AcilanHatSatisi[]) => void,
  ) => Promise<readonly AcilanHatSatisi[]>
  /** Gets the sales as they can be shown by now. */
  goster: (satislar: AcilanHatSatisi[]) => void
}

const EN_COK_BEKLEME_MS = 400

/**
 * Opens the customers of a month. It is shown once the first of them are open, and doesn't wait for the
 * others, nor for keys that take long or can't be had.
 */
export async function musterileriAc(
  kayitlar: readonly HatSatisKaydi[],
  { onceki = [], ac, goster }: Secenekler,
): Promise<AcilanHatSatisi[]> {
  const bilinenler = new Map(onceki.map((satis) => [satis.id, satis]))
  const musterisi = ({ id, enc }: HatSatisKaydi) => {
    if (!enc) return null
    const bilinen = bilinenler.get(id)
    return bilinen?.enc === enc ? bilinen.ic : undefined
  }
  const satislar = kayitlar.map((satis) => ({ ...satis, ic: musterisi(satis) }))
  // The key that was missing may have come in since.
  const kapalilar = satislar.filter(({ enc, ic }) => enc && !ic)
  if (!kapalilar.length) return satislar

  const ile = (acilanlar: readonly AcilanHatSatisi[]) => {
    const acilan = new Map(acilanlar.map((satis) => [satis.id, satis]))
    return satislar.map((satis) => acilan.get(satis.id) ?? satis)
  }
  const sayac = setTimeout(() => goster(satislar), EN_COK_BEKLEME_MS)
  try {
    const acilanlar = await ac(kapalilar, (ilkler) => {
      clearTimeout(sayac)
      goster(ile(ilkler))
    })
    return ile(acilanlar)
  } catch (hata) {
    goster(satislar)
    throw hata
  } finally {
    clearTimeout(sayac)
  }
}
