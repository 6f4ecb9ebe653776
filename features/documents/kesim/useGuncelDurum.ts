import type { TradeDoc } from '@/domain'
import { belgelerAnahtari, useKanal } from '@/features/records'
import { useOkuma } from '@/ui'
import { type KagitTuru, kagitOku } from '../kagitlar'

/** How a paper stands that was issued here: somebody may cancel it elsewhere while this page stays open. */
export function useGuncelDurum(
  tur: KagitTuru,
  { id, status }: Pick<TradeDoc, 'id' | 'status'>,
): TradeDoc['status'] {
  const kanal = useKanal()
  const { data } = useOkuma({
    queryKey: [...belgelerAnahtari(kanal.isletmeId), 'durum', id],
    queryFn: async () => (await kagitOku(kanal, tur, id)).status,
  })
  return data ?? status
}
