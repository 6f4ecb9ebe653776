import { useState } from 'react'
import type { KaporaKaydi } from '@/domain'
import { useIsletme, useIsletmeBaglami, useOturum, usePermission, yol } from '@/session'
import { useOkuma } from '@/ui'

/** Every read of the shop's deposits lies under this key. */
export const kaporaAnahtari = (isletmeId: string) => ['shop', isletmeId, 'reserve'] as const

interface EtkinKaporalar {
  /** Whether this member has anything to do with deposits. */
  acik: boolean
  /** By the phone that is reserved. */
  cihaz: ReadonlyMap<string, KaporaKaydi>
  /** By the product of which some are reserved. */
  urun: ReadonlyMap<string, readonly KaporaKaydi[]>
  /** By the document with which a reserved phone has been sold meanwhile. */
  satis: ReadonlyMap<string, KaporaKaydi>
}

const HIC = { cihaz: new Map(), urun: new Map(), satis: new Map() }

function grupla(kaporalar: readonly KaporaKaydi[]): Omit<EtkinKaporalar, 'acik'> {
  const satis = new Map<string, KaporaKaydi>()
  const cihaz = new Map<string, KaporaKaydi>()
  const urun = new Map<string, KaporaKaydi[]>()
  for (const kapora of kaporalar) {
    const { deviceId, productId, saleDocId } = kapora
    if (saleDocId) satis.set(saleDocId, kapora)
    if (deviceId) cihaz.set(deviceId, kapora)
    if (productId) urun.set(productId, [...(urun.get(productId) ?? []), kapora])
  }
  return { cihaz, urun, satis }
}

/** What is reserved for customers. Where that can't be read, nothing is. */
export function useEtkinKaporalar(): EtkinKaporalar {
  const { api } = useOturum()
  const { id } = useIsletme()
  const { ui } = useIsletmeBaglami()
  const izinli = usePermission('reserve.use') ?? false
  const acik = izinli && (ui?.menu.some(({ moduleId }) => moduleId === 'reserve') ?? false)
  const { data } = useOkuma({
    queryKey: [...kaporaAnahtari(id), 'etkin'],
    queryFn: () => api.get<KaporaKaydi[]>(yol`/shops/${id}/kapora/etkin`),
    select: grupla,
    enabled: acik,
  })
  return { acik, ...((acik && data) || HIC) }
}

/**
 * The deposit of a phone that was sold, by its entry on hand or by the document of its sale. It stays in sight
 * once it is closed, here or elsewhere.
 */
export function useSatilanKaporasi(
  cihazId: string | undefined,
  docId: string,
): KaporaKaydi | undefined {
  const { api } = useOturum()
  const { id: isletmeId } = useIsletme()
  const { cihaz, satis } = useEtkinKaporalar()
  const etkin = satis.get(docId) ?? cihaz.get(cihazId ?? '')
  const [ilk, setIlk] = useState(etkin)
  if (!ilk && etkin) setIlk(etkin)
  const id = ilk?.id ?? ''
  const { data: kapanan } = useOkuma({
    queryKey: [...kaporaAnahtari(isletmeId), 'satilan', id],
    queryFn: () => api.get<KaporaKaydi>(yol`/shops/${isletmeId}/kapora/${id}`),
    enabled: ilk !== undefined && !etkin,
  })
  return etkin ?? kapanan ?? ilk
}
