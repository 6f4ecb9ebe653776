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

export function useSatisKaydi() {
  const { kullaniciId, isletmeId } = useKanal()
  const onbellek = useQueryClient()
  return {
    async sakla({ dene, gonderilen, ...satis }: Satis, govde: Govde): Promise<void> {
      const adet = govde.lines.reduce((toplam, { qty }) => toplam + qty, 0)
      const ozet = {
        id: satis.id,
        tur: 'satis',
        alt: null,
        etiket: `${adet} adet · ${fmtTry(govde.totalTry)}`,
        zaman: suAn(),
        donem: formDonemi(),
      } as const
      const kayit: Kayit = { satis, govde }
      await bekleyenYaz(kullaniciId, isletmeId, ozet, kayit)
    },

    /** The cart as it was sent. Changed, it still asks first whether that got through. */
    async oku(id: string): Promise<Satis | null> {
      const kayit = await bekleyenOku<Kayit>(kullaniciId, isletmeId, id)
      if (!kayit) return null
      const { satis, govde } = kayit.veri
      return { ...satis, dene: kayitGonderici(id, govde) }
    },

    async sil(id: string): Promise<void> {
      await bekleyenSil(kullaniciId, isletmeId, id)
      void onbellek.invalidateQueries({ queryKey: bekleyenAnahtari(kullaniciId, isletmeId) })
    },
  }
}
