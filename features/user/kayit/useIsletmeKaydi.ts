import { useRef } from 'react'
import type { RegisterShopBody } from '@/contract'
import type { IsletmeGorunumu } from '@/domain'
import { birKez, cevapsiz, useOturum, yol } from '@/session'
import { useYeniIsletmeler } from '../isletme/useYeniIsletmeler'
import { ayniIsletme, profilGovdesi } from './kayit'

/** Registers a shop once, however often its form is sent on a bad network. */
export function useIsletmeKaydi() {
  const { api } = useOturum()
  const yeniIsletmeler = useYeniIsletmeler()
  // Sent, and nobody knows whether it arrived.
  const belirsiz = useRef<RegisterShopBody>(undefined)
  // It had arrived: from then on the form changes this shop.
  const acilmis = useRef<string>(undefined)

  async function bul(govde: RegisterShopBody): Promise<IsletmeGorunumu | undefined> {
    for (const { id } of await yeniIsletmeler()) {
      const isletme = await api.get<IsletmeGorunumu>(yol`/shops/${id}`)
      if (ayniIsletme(govde, isletme)) return isletme
    }
  }

  return async (govde: RegisterShopBody): Promise<IsletmeGorunumu> => {
    if (belirsiz.current) acilmis.current ??= (await bul(belirsiz.current))?.id
    // The form may have been corrected since.
    if (acilmis.current) return api.patch(yol`/shops/${acilmis.current}`, profilGovdesi(govde))
    try {
      return await birKez(
        () => api.post('/shops', govde),
        () => bul(govde),
      )
    } catch (hata) {
      belirsiz.current = cevapsiz(hata) ? govde : undefined
      throw hata
    }
  }
}
