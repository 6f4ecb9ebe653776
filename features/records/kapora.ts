import type { EtkinKapora } from '@/domain'
import { useIsletme, useIsletmeBaglami, useOturum, usePermission, yol } from '@/session'
import { useOkuma } from '@/ui'

/** Every read of the shop's deposits lies under this key. */
const kaporaAnahtari = (isletmeId: string) => ['shop', isletmeId, 'reserve'] as const

/** By the phone that is reserved. */
type EtkinKaporalar = ReadonlyMap<string, EtkinKapora>

const HIC: EtkinKaporalar = new Map()

const cihazaGore = (kaporalar: readonly EtkinKapora[]): EtkinKaporalar =>
  new Map(kaporalar.flatMap((kapora) => (kapora.deviceId ? [[kapora.deviceId, kapora]] : [])))

/** Which phones are reserved for customers; none where the member has nothing to do with deposits. */
export function useEtkinKaporalar(): EtkinKaporalar {
  const { api } = useOturum()
  const { id } = useIsletme()
  const { ui } = useIsletmeBaglami()
  const izinli = usePermission('reserve.use') ?? false
  const acik = izinli && (ui?.menu.some(({ moduleId }) => moduleId === 'reserve') ?? false)
  const { data } = useOkuma({
    queryKey: [...kaporaAnahtari(id), 'etkin'],
    queryFn: () => api.get<EtkinKapora[]>(yol`/shops/${id}/kapora/etkin`),
    select: cihazaGore,
    enabled: acik,
  })
  return (acik && data) || HIC
}
