import type { EtkinKapora } from '@/domain'
import { useIsletme, useIsletmeBaglami, useOturum, usePermission, yol } from '@/session'
import { useOkuma } from '@/ui'

/** Every read of the shop's deposits lies under this key. */
const kaporaAnahtari = (isletmeId: string) => ['shop', isletmeId, 'reserve'] as const

interface EtkinKaporalar {
  /** By the phone that is reserved. */
  cihaz: ReadonlyMap<string, EtkinKapora>
  /** By product, of which several people may have reserved some. */
  urun: ReadonlyMap<string, readonly EtkinKapora[]>
}

const HIC: EtkinKaporalar = { cihaz: new Map(), urun: new Map() }

function ayir(kaporalar: readonly EtkinKapora[]): EtkinKaporalar {
  const cihaz = new Map<string, EtkinKapora>()
  const urun = new Map<string, EtkinKapora[]>()
  for (const kapora of kaporalar) {
    const { deviceId, productId } = kapora
    if (deviceId) cihaz.set(deviceId, kapora)
    if (productId) urun.set(productId, [...(urun.get(productId) ?? []), kapora])
  }
  return { cihaz, urun }
}

/** What is reserved for customers; nothing where the member has nothing to do with deposits. */
export function useEtkinKaporalar(): EtkinKaporalar & { acik: boolean } {
  const { api } = useOturum()
  const { id } = useIsletme()
  const { ui } = useIsletmeBaglami()
  const izinli = usePermission('reserve.use') ?? false
  const acik = izinli && (ui?.menu.some(({ moduleId }) => moduleId === 'reserve') ?? false)
  const { data } = useOkuma({
    queryKey: [...kaporaAnahtari(id), 'etkin'],
    queryFn: () => api.get<EtkinKapora[]>(yol`/shops/${id}/kapora/etkin`),
    select: ayir,
    enabled: acik,
  })
  return { ...((acik && data) || HIC), acik }
}
