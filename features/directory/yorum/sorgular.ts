import { useInfiniteQuery, useQueryClient } from '@tanstack/react-query'
import type { ReviewReportReason } from '@/contract/metinler'
import type { YorumSayfasi, YorumumYaniti } from '@/domain'
import { birKez, useOturum, yol } from '@/session'
import { cevabiGoster, useDonunceOku, useKonusuzIs, useOkuma, useYazma } from '@/ui'
import { yerAnahtari } from '../sorgular'

// What people say of a place.

const SAYFA_BOYU = 10

const yorumlarAnahtari = (yerId: string) => ['bul', 'yorumlar', yerId] as const
const yorumumAnahtari = (yerId: string) => ['bul', 'yorumum', yerId] as const
/** Cards on the customer's repairs ask for a review, until there is one. */
const SERVIS_KARTLARI = ['me', 'servis', 'kartlar']

export function useYorumlar(yerId: string) {
  const { api } = useOturum()
  const yorumlar = useInfiniteQuery({
    queryKey: yorumlarAnahtari(yerId),
    queryFn: ({ pageParam: atlanan }) =>
      api.acik<YorumSayfasi>(
        'GET',
        yol`/public/varnocular/${yerId}/yorumlar?limit=${SAYFA_BOYU}&offset=${atlanan}`,
      ),
    initialPageParam: 0,
    // A full page may be the last one: the next then comes back empty.
    getNextPageParam: ({ reviews }, sayfalar) =>
      reviews.length === SAYFA_BOYU ? sayfalar.length * SAYFA_BOYU : undefined,
  })
  useDonunceOku(yorumlar, yorumlarAnahtari(yerId))
  return yorumlar
}

/** The signed-in user's own review, null without one. */
export function useYorumum(yerId: string) {
  const { api, durum } = useOturum()
  return useOkuma({
    queryKey: yorumumAnahtari(yerId),
    queryFn: () => api.get<YorumumYaniti>(yol`/varnocular/${yerId}/yorumum`),
    select: ({ review }) => review,
    enabled: durum === 'acik',
  })
}

interface YorumIcerigi {
  rating: number
  body: string | null
}

interface Yazilan {
  /** As the form shows it. */
  yorum: YorumIcerigi
  /** What of it was changed here. */
  degisen: Partial<YorumIcerigi>
}

/** Null takes the review back. */
export function useYorumYaz(yerId: string) {
  const { api } = useOturum()
  const onbellek = useQueryClient()
  return useYazma(
    async (yazilan: Yazilan | null) => {
      const adres = yol`/varnocular/${yerId}/yorumum`
      const oku = () => api.get<YorumumYaniti>(adres)
      async function degistir({ yorum, degisen }: Yazilan) {
        const { rating, body } = { ...((await oku()).review ?? yorum), ...degisen }
        return api.put<YorumumYaniti>(adres, { rating, body } satisfies YorumIcerigi)
      }
      const sil = () =>
        birKez<YorumumYaniti>(
          async () => {
            await api.del(adres)
            return { review: null }
          },
          async () => {
            const simdiki = await oku()
            return simdiki.review ? undefined : simdiki
          },
        )
      const kalan = await (yazilan ? degistir(yazilan) : sil())
      await cevabiGoster(onbellek, yorumumAnahtari(yerId), kalan)
      void onbellek.invalidateQueries({ queryKey: yerAnahtari(yerId) })
      void onbellek.invalidateQueries({ queryKey: SERVIS_KARTLARI })
    },
    yorumlarAnahtari(yerId),
    { konu: `yorum ${yerId}` },
  )
}

/** The owner's answer; null takes it back. */
export function useYanitYaz(yerId: string, yorumId: string) {
  const { api } = useOturum()
  return useYazma(
    (reply: string | null) => api.put(yol`/varnocular/yorumlar/${yorumId}/yanit`, { reply }),
    yorumlarAnahtari(yerId),
    { konu: `yanit ${yorumId}` },
  )
}

export function useYorumSikayeti(yorumId: string) {
  const { api } = useOturum()
  // Nobody can look whether it has arrived, and the server may keep it twice.
  return useKonusuzIs((reason: ReviewReportReason) =>
    api.post(yol`/varnocular/yorumlar/${yorumId}/sikayet`, { reason }),
  )
}
