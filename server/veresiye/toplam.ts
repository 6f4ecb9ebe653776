import type { VeresiyeTuru } from '@/domain'

export interface SayilanHareket {
  kind: VeresiyeTuru
  /** In kuruş. */
  amount: number
  dueOn: string | null
}

/** What an account comes to, in kuruş. Its phones work the balance out of the first three. */
interface HesapToplami {
  borc: number
  odenen: number
  /** The debts whose day has passed, whatever has been paid of them. */
  gecenBorc: number
  /** Left of them. */
  gecikmis: number
  /** Left of those that are due today. */
  bugunku: number
  gecenVade: string | null
  /** Left of those whose day has passed last. */
  sonGecen: number
  /** The next day on which something will be left to pay. */
  siradakiVade: string | null
}

/** Payments settle the debts with a day first, in the order of their days. Cancelled moves don't belong here. */
export function hesapToplami(hareketler: readonly SayilanHareket[], bugun: string): HesapToplami {
  const borclar = hareketler.filter(({ kind }) => kind === 'debt')
  const borc = topla(borclar)
  const odenen = topla(hareketler) - borc
  const vadeliler = borclar.filter(({ dueOn }) => dueOn !== null)
  const kalan = (gun: string) => Math.max(topla(vadeliler.filter(gunuGelen(gun))) - odenen, 0)

  const vadeler = [...new Set(vadeliler.map(({ dueOn }) => dueOn as string))].sort()
  const gecenler = vadeler.filter((vade) => vade < bugun)
  const gecenVade = gecenler.at(-1) ?? null
  const gecikmis = gecenVade ? kalan(gecenVade) : 0
  return {
    borc,
    odenen,
    gecenBorc: gecenVade ? topla(vadeliler.filter(gunuGelen(gecenVade))) : 0,
    gecikmis,
    bugunku: kalan(bugun) - gecikmis,
    gecenVade: gecikmis ? gecenVade : null,
    sonGecen: gecikmis - kalan(gecenler.at(-2) ?? ''),
    siradakiVade: vadeler.slice(gecenler.length).find((vade) => kalan(vade) > 0) ?? null,
  }
}

const topla = (hareketler: readonly SayilanHareket[]) =>
  hareketler.reduce((toplam, { amount }) => toplam + amount, 0)

const gunuGelen =
  (gun: string) =>
  ({ dueOn }: SayilanHareket) =>
    dueOn !== null && dueOn <= gun
