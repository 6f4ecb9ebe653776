import type { IslemYonu, TradeDoc } from '@/domain'
import type { Kanal } from '@/features/records'
import { belgeleriOku, belgeOku } from '../kagitlar'

/** A document that was sent. Without an answer nobody knows whether it exists. */
export interface KesimDenemesi {
  /** The IMEI lookup that it rests on, which serves one document only. */
  sorguId: string
  /** When it was sent, in milliseconds. */
  an: number
}

const SAYFA_BOYU = 50

/** The phone's clock may be wrong by so much. */
const SAAT_PAYI_MS = 86_400_000

/** The document that one of these attempts has made. */
export async function kesileniBul(
  kanal: Pick<Kanal, 'api' | 'isletmeId'>,
  kind: IslemYonu,
  denemeler: readonly KesimDenemesi[],
): Promise<TradeDoc | undefined> {
  if (!denemeler.length) return undefined
  const sorgular = denemeler.map(({ sorguId }) => sorguId)
  const ilkDeneme = Math.min(...denemeler.map(({ an }) => an)) - SAAT_PAYI_MS
  let before: string | undefined
  for (;;) {
    const belgeler = await belgeleriOku(kanal, { kind, before, limit: SAYFA_BOYU })
    const bulunan = belgeler.find(({ lookupId }) => lookupId && sorgular.includes(lookupId))
    if (bulunan) return belgeOku(kanal, bulunan.id)
    before = belgeler[SAYFA_BOYU - 1]?.createdAt
    if (!before || Date.parse(before) < ilkDeneme) return undefined
  }
}
