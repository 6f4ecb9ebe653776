import type { IslemYonu, TradeDoc, TradeDocRow } from '@/domain'
import { type Istemci, yol } from '@/session'

/** A document that was sent. Without an answer nobody knows whether it exists. */
export interface Deneme {
  /** The IMEI lookup that it rests on, which serves one document only. */
  sorguId: string
  /** When it was sent, in milliseconds. */
  an: number
}

const SAYFA_BOYU = 50

/** The phone's clock may be wrong by so much. */
const SAAT_PAYI_MS = 86_400_000

/** The document that one of these attempts has made. */
export async function denemeyiBul(
  api: Istemci,
  isletmeId: string,
  tur: IslemYonu,
  denemeler: readonly Deneme[],
): Promise<TradeDoc | undefined> {
  const sorgular = denemeler.map(({ sorguId }) => sorguId)
  const ilkDeneme = Math.min(...denemeler.map(({ an }) => an)) - SAAT_PAYI_MS
  const adres = yol`/shops/${isletmeId}/documents?kind=${tur}&limit=${SAYFA_BOYU}`
  let oncesi = ''
  for (;;) {
    const { documents } = await api.get<{ documents: TradeDocRow[] }>(adres + oncesi)
    const bulunan = documents.find(({ lookupId }) => lookupId && sorgular.includes(lookupId))
    if (bulunan) return api.get(yol`/shops/${isletmeId}/documents/${bulunan.id}`)
    const enEski = documents.length < SAYFA_BOYU ? undefined : documents.at(-1)?.createdAt
    if (!enEski || Date.parse(enEski) < ilkDeneme) return undefined
    oncesi = yol`&before=${enEski}`
  }
}
