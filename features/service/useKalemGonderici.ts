import { useState } from 'react'
import type { ServisKalemi, ServisKaydi } from '@/domain'
import { formuEkle, type Nobet, useKanal } from '@/features/records'
import { yol } from '@/session'
import { useYazilaniGoster } from './sorgular'

type Kalem = Omit<ServisKalemi, 'id' | 'voidedAt'>

interface YeniKalem {
  kalem: Kalem
  /** What tells it from other items. The server may have put another price on what comes from a list. */
  taninan: readonly (keyof Kalem)[]
  gonder: () => Promise<unknown>
}

/** The id of the item that was added last, until the repair has been read again. */
export const KIMLIKSIZ = ''

/**
 * Puts items on a repair's bill, each once. The server gives them their ids, so one that an unanswered try
 * left there is known by what it says; it is given back if something else is to be added by now.
 */
export function useKalemGonderici(kayitId: string, { nobette }: Nobet) {
  const { api, isletmeId } = useKanal()
  const goster = useYazilaniGoster(kayitId)
  const [ekle] = useState(() => {
    let gorulen: readonly ServisKalemi[] = []
    // Staff aren't told what a part costs: there it is what they have sent.
    let gonderilen: Kalem | undefined
    return formuEkle<ServisKalemi, YeniKalem>({
      async oku() {
        const kayit = yol`/shops/${isletmeId}/servis/${kayitId}`
        const { items } = await api.get<ServisKaydi>(kayit)
        goster(() => ({ items }))
        gorulen = items
        return items
      },
      async ekle({ kalem, gonder }) {
        gonderilen = kalem
        await gonder()
        // Shown at once: reading it back takes long on a bad line, and somebody would enter it again.
        goster(() => ({ items: [...gorulen, { ...kalem, id: KIMLIKSIZ, voidedAt: null }] }))
      },
      ayni(olan, { kalem, taninan }) {
        const unitCostTry = olan.unitCostTry ?? gonderilen?.unitCostTry
        return !olan.voidedAt && taninan.every((ad) => ({ ...olan, unitCostTry })[ad] === kalem[ad])
      },
    })
  })
  return (yeni: YeniKalem) => nobette(() => ekle(yeni))
}

export type KalemGonderici = ReturnType<typeof useKalemGonderici>
