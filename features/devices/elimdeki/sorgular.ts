import { useMemo } from 'react'
import { bugun, bugunkuGarantiyle, type EldekilerYaniti, type StockInsightItem } from '@/domain'
import { type Anahtarlik, belgeAc, cihazAc } from '@/features/keys'
import { useMarkalar } from '@/features/market'
import { cihazStokuAnahtari, useKanal } from '@/features/records'
import { aralikli, yol } from '@/session'
import { useOkuma } from '@/ui'
import { type AcilanCihaz, elimdekiSatir } from './satir'

const eldekilerAnahtari = (isletmeId: string) =>
  [...cihazStokuAnahtari(isletmeId), 'insights'] as const

/** The phones on hand and their sums, with nothing opened. */
export function useEldekiler() {
  const { api, isletmeId } = useKanal()
  return useOkuma({
    queryKey: eldekilerAnahtari(isletmeId),
    queryFn: async () => {
      const eldekiler = await api.get<EldekilerYaniti>(yol`/shops/${isletmeId}/insights/stock`)
      const items = eldekiler.items.map((cihaz) => bugunkuGarantiyle(cihaz, bugun()))
      return { ...eldekiler, items }
    },
  })
}

const ACIK_KALMA_MS = 5 * 60_000

/** The phones on hand as rows, which fill in once their records have been opened in one keyring call. */
export function useElimdekiSatirlar() {
  const { isletmeId, anahtarla } = useKanal()
  const eldekiler = useEldekiler()
  const items = eldekiler.data?.items
  const acma = useOkuma({
    queryKey: [...eldekilerAnahtari(isletmeId), 'cozum', eldekiler.dataUpdatedAt],
    queryFn: async () =>
      new Map(
        await anahtarla((anahtarlik) =>
          aralikli(
            items ?? [],
            (cihaz) => [cihaz.deviceId, ac(anahtarlik, isletmeId, cihaz)] as const,
          ),
        ),
      ),
    enabled: Boolean(items?.length),
    // A new answer is opened anew; the rows stay as they are meanwhile.
    tazelik: ACIK_KALMA_MS,
    oncekiKalsin: true,
  })
  const markalar = useMarkalar().data?.brands
  const acilanlar = acma.data
  const { satirlar, markaAdlari } = useMemo(() => {
    const markaAdlari = markalar?.map(({ name }) => name) ?? []
    const satirlar = items?.map((i) => elimdekiSatir(i, acilanlar?.get(i.deviceId), markaAdlari))
    return { satirlar: satirlar ?? [], markaAdlari }
  }, [items, acilanlar, markalar])
  return { eldekiler, satirlar, markaAdlari, markalar, acilamadi: acma.isError }
}

function ac(
  anahtarlik: Anahtarlik,
  isletmeId: string,
  { imeiBidx, encPayload, purchaseLookupId, purchaseEnc }: StockInsightItem,
): AcilanCihaz {
  return {
    kayit: dene(() => cihazAc(anahtarlik, isletmeId, imeiBidx, encPayload)),
    belge:
      purchaseLookupId && purchaseEnc
        ? dene(() => belgeAc(anahtarlik, isletmeId, purchaseLookupId, purchaseEnc))
        : null,
  }
}

/** What doesn't open is null, and costs no other row. */
function dene<Acilan>(ac: () => Acilan): Acilan | null {
  try {
    return ac()
  } catch {
    return null
  }
}
