import { useQueryClient } from '@tanstack/react-query'
import { useState } from 'react'
import type { ServisKalemi, ServisKaydi } from '@/domain'
import { formuEkle, type Nobet, useKanal } from '@/features/records'
import { yol } from '@/session'
import { kayitAnahtari, useYazilaniGoster } from './sorgular'

type Kalem = Omit<ServisKalemi, 'id' | 'voidedAt'>

interface YeniKalem {
  kalem: Kalem
  /** Where it comes from a list: what tells it there. The server puts the price on it that holds by then. */
  listeden?: string
  gonder: () => Promise<unknown>
}

const ALANLAR = ['kind', 'label', 'qty', 'unitPriceTry', 'unitCostTry', 'productId'] as const
/** What the server takes over from the shop's prices, and from its stock, as the phone has shown it. */
const LISTEDEKILER = ['kind', 'label', 'qty', 'productId'] as const
const STOKTAKILER = ['qty', 'productId'] as const

/** The id of the item that was added last, until the repair has been read again. */
export const KIMLIKSIZ = ''

/**
 * Puts items on a repair's bill, each once. The server gives them their ids, so one that an unanswered try
 * left there is known by what it says; it is given back if something else is to be added by now.
 */
export function useKalemGonderici(
  kayitId: string,
  { nobette }: Nobet,
  /** Hears of an item from a list that has another price on the bill than the one that was chosen. */
  fiyatDegismis: (kalem: ServisKalemi) => void,
) {
  const { api, isletmeId } = useKanal()
  const onbellek = useQueryClient()
  const goster = useYazilaniGoster(kayitId)
  const [{ ekle, fiyatinaBak }] = useState(() => {
    let gorulen: readonly ServisKalemi[] = []
    let ilkler: ReadonlySet<string> | undefined
    let gonderilen: YeniKalem | undefined
    const gorunen = () => onbellek.getQueryData(kayitAnahtari(isletmeId, kayitId))

    async function oku() {
      const once = gorunen()
      const kayit = yol`/shops/${isletmeId}/servis/${kayitId}`
      const { items } = await api.get<ServisKaydi>(kayit)
      // One that answers late knows nothing of what was added since: that would be gone from the bill, and entered again.
      if (gorunen() === once) goster(() => ({ items }))
      gorulen = items
      ilkler ??= new Set(items.map(({ id }) => id))
      return items
    }
    function ayni(olan: ServisKalemi, { kalem, listeden }: YeniKalem): boolean {
      // Staff aren't told what a part costs: there it is what they have sent.
      const unitCostTry = olan.unitCostTry ?? gonderilen?.kalem.unitCostTry
      // Two entries of a list may have one name: only the one that was sent can be known by that.
      const adiyla = listeden !== undefined && listeden === gonderilen?.listeden
      const listede = kalem.productId ? STOKTAKILER : LISTEDEKILER
      const alanlar = adiyla ? listede : ALANLAR
      return !olan.voidedAt && alanlar.every((ad) => ({ ...olan, unitCostTry })[ad] === kalem[ad])
    }
    return {
      ekle: formuEkle<ServisKalemi, YeniKalem>({
        oku,
        async ekle(yeni) {
          gonderilen = yeni
          await yeni.gonder()
          // Shown at once: reading it back takes long on a bad line, and somebody would enter it again.
          goster(() => ({ items: [...gorulen, { ...yeni.kalem, id: KIMLIKSIZ, voidedAt: null }] }))
        },
        ayni,
      }),
      async fiyatinaBak(yeni: YeniKalem) {
        const eklenen = (await oku()).find((olan) => !ilkler?.has(olan.id) && ayni(olan, yeni))
        if (eklenen && eklenen.unitPriceTry !== yeni.kalem.unitPriceTry) fiyatDegismis(eklenen)
      },
    }
  })
  return async (yeni: YeniKalem) => {
    const onceki = await nobette(() => ekle(yeni))
    // Nobody waits for it, and without a line the bill tells later.
    if (!onceki && yeni.listeden) void fiyatinaBak(yeni).catch(() => {})
    return onceki
  }
}

export type KalemGonderici = ReturnType<typeof useKalemGonderici>
