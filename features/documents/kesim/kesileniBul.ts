import type { IslemYonu, TradeDoc } from '@/domain'
import type { Kanal } from '@/features/records'
import { belgeleriOku, belgeOku } from '../kagitlar'
import type { KesimDenemesi } from './kesici'

const SAYFA_BOYU = 50

/** The phone's clock may be wrong by so much. */
const SAAT_PAYI_MS = 86_400_000

/** The document that one of these attempts has made: each is known by the lookup that it rests on. */
export async function kesileniBul(
  kanal: Pick<Kanal, 'api' | 'isletmeId'>,
  kind: IslemYonu,
  denemeler: readonly KesimDenemesi[],
): Promise<TradeDoc | undefined> {
  const sorgular = denemeler.map(({ id }) => id)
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

/** Whether a form says something else by now than the paper that it has become. */
export function icerikDegisti(kesilen: object, yazilan: () => object): boolean {
  try {
    return JSON.stringify(kesilen) !== JSON.stringify(yazilan())
  } catch {
    // Something was taken out of the form.
    return true
  }
}
