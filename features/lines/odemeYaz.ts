import type { HatMutabakati, MutabakatKaydi } from '@/domain'
import { birKez, cevapsiz } from '@/session'

/** An operator that has paid in, or a member who was paid. */
export type OdemeTarafi = { operatorId: string } | { userId: string }

export interface YeniOdeme {
  taraf: OdemeTarafi
  odeme: { amount: string; paidOn: string; note?: string }
  /** The entries of that side that the user has seen. */
  gorulenler: readonly string[]
}

interface Sunucu {
  oku: () => Promise<HatMutabakati>
  gonder: (ne: 'yatan' | 'odeme', govde: object) => Promise<unknown>
}

/**
 * Enters a payment once. The server gives entries their ids, so a repeated one can't be told by its own:
 * whoever enters one has to know those that are there. What came in meanwhile is given back and nothing is
 * sent. An equal one may be this payment, whose answer got lost, or another one: only its owner knows.
 */
export async function odemeYaz(
  { taraf, odeme, gorulenler }: YeniOdeme,
  { oku, gonder }: Sunucu,
): Promise<MutabakatKaydi[]> {
  const yeniler = async () =>
    kayitlari(await oku(), taraf).filter(({ id }) => !gorulenler.includes(id))
  const buMu = ({ amount, paidOn, note }: MutabakatKaydi) =>
    amount === odeme.amount && paidOn === odeme.paidOn && (note ?? undefined) === odeme.note

  const arada = await yeniler()
  if (arada.length) return arada
  await birKez<unknown>(
    () => gonder('operatorId' in taraf ? 'yatan' : 'odeme', { ...taraf, ...odeme }),
    async (hata) => (cevapsiz(hata) && (await yeniler()).some(buMu)) || undefined,
  )
  return []
}

function kayitlari({ operators = [], staff }: HatMutabakati, taraf: OdemeTarafi): MutabakatKaydi[] {
  const kalem =
    'operatorId' in taraf
      ? operators.find(({ operatorId }) => operatorId === taraf.operatorId)
      : staff.find(({ userId }) => userId === taraf.userId)
  return kalem?.entries ?? []
}
