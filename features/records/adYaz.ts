import { katla } from '@/domain'
import { birKez, cevapsiz } from '@/session'

interface Adli {
  name: string
  /** Left out of a new one, which is open. */
  active?: boolean
}

interface AdListesi {
  gonder: () => Promise<unknown>
  oku: () => Promise<readonly Adli[]>
}

/** Adds a name to one of the shop's lists, or opens or closes it. Without an answer, the list has the word. */
export function adYaz({ name, active = true }: Adli, { gonder, oku }: AdListesi): Promise<unknown> {
  return birKez(gonder, async (hata) => {
    if (!cevapsiz(hata)) return undefined
    return (await oku()).find((ad) => katla(ad.name) === katla(name) && ad.active === active)
  })
}
