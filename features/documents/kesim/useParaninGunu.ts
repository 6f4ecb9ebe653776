import { bugun } from '@/domain'
import {
  belgelerAnahtari,
  kasaGununuOku,
  type ParaninGunu,
  useKanal,
  useKasayaIslenir,
} from '@/features/records'
import { useIsletme } from '@/session'
import { useOkuma } from '@/ui'
import { belgeOku, type KagitTuru, topluOku } from '../kagitlar'

/** The cancelled papers by those in their place, which don't tell of them: known until the app ends. */
const eskileri = new Map<string, string>()

/**
 * When the money of an issued paper changed hands. Written in place of a cancelled one, that was with the
 * first paper; undefined while nobody knows.
 */
export function useParaninGunu(
  tur: KagitTuru,
  id: string,
  yerine?: string,
): ParaninGunu | undefined {
  const kanal = useKanal()
  const { api, isletmeId } = kanal
  const sahip = useIsletme().role === 'owner'
  const oku = tur === 'belge' ? belgeOku : topluOku
  const { data } = useOkuma({
    queryKey: [...belgelerAnahtari(isletmeId), 'para', id, yerine],
    queryFn: async (): Promise<ParaninGunu> => {
      if (yerine) eskileri.set(id, yerine)
      const { docNo, createdAt, cancelledAt } = await oku(kanal, eskileri.get(id) ?? id)
      const gun = bugun(createdAt)
      if (!cancelledAt) return { gun }
      const { moves } = await kasaGununuOku(api, isletmeId, bugun(cancelledAt))
      const iadeli = moves.some(
        ({ source, refNo, canceledAt }) =>
          source === 'belge_iade' && !canceledAt && refNo === docNo,
      )
      return { gun, iadeli: iadeli || (sahip ? false : null) }
    },
    enabled: useKasayaIslenir(),
  })
  return data
}
