import { useQueryClient } from '@tanstack/react-query'
import { fmtTry, type SatisGovdesi, suAn } from '@/domain'
import {
  bekleyenAnahtari,
  bekleyenOku,
  bekleyenSil,
  bekleyenYaz,
  formDonemi,
  kayitGonderici,
  useKanal,
} from '@/features/records'
import type { Satis } from './sepet'

// The phone may close the app before it is known whether a sale got through. So each lies on the phone, sealed,
// until there is an answer.

type Govde = Omit<SatisGovdesi, 'id'>

interface Kayit {
  satis: Omit<Satis, 'dene' | 'gonderilen'>
  /** What was sent. */
  govde: Govde
}

export function satisEtiketi({ lines, totalTry }: Govde): string {
  const adet = lines.reduce((toplam, { qty }) => toplam + qty, 0)
  return `${adet} adet · ${fmtTry(totalTry)}`
}

export function useSatisKaydi() {
  const { kullaniciId, isletmeId } = useKanal()
  const onbellek = useQueryClient()
  const listeyiYenile = () =>
    void onbellek.invalidateQueries({ queryKey: bekleyenAnahtari(kullaniciId, isletmeId) })
  return {
    /** With a `red`, why the sale failed while nobody looked, the home screen tells of it at once. */
    async sakla({ dene, gonderilen, ...satis }: Satis, govde: Govde, red?: string): Promise<void> {
      const ozet = {
        id: satis.id,
        tur: 'satis',
        alt: null,
        etiket: satisEtiketi(govde),
        zaman: suAn(),
        donem: red === undefined ? formDonemi() : undefined,
        red,
      } as const
      const kayit: Kayit = { satis, govde }
      await bekleyenYaz(kullaniciId, isletmeId, ozet, kayit)
      if (red !== undefined) listeyiYenile()
    },

    /** The cart as it was sent. Changed, it still asks first whether that got through. */
    async oku(id: string): Promise<Satis | null> {
      const kayit = await bekleyenOku<Kayit>(kullaniciId, isletmeId, id)
      if (!kayit) return null
      const { satis, govde } = kayit.veri
      return { ...satis, dene: kayitGonderici(id, govde) }
    },

    /** Nobody wants it any more. The home screen tells of it only if its receipt was cut. */
    async birak(id: string): Promise<void> {
      const kayit = await bekleyenOku<Kayit>(kullaniciId, isletmeId, id)
      if (!kayit) return
      const ozet = { ...kayit.ozet, donem: undefined, birakildi: true }
      await bekleyenYaz(kullaniciId, isletmeId, ozet, kayit.veri)
      listeyiYenile()
    },

    async sil(id: string): Promise<void> {
      await bekleyenSil(kullaniciId, isletmeId, id)
      listeyiYenile()
    },
  }
}
