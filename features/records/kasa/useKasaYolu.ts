import { type KasaYolu, kasaYolu } from '@/domain'
import { useIsletme, useIsletmeBaglami, usePermission } from '@/session'
import { useBugunKapali } from './useBugunKapali'

/** Whether this member posts the money of records to the cash book. */
export function useKasayaIslenir(): boolean {
  const izinli = usePermission('stock.sell') ?? false
  return useKasaVar() && izinli
}

function useKasaVar(): boolean {
  const { ui } = useIsletmeBaglami()
  return ui?.modules.some(({ id }) => id === 'stock') ?? false
}

interface Ayar {
  /** Not of a record that tells by itself whether its money is there. */
  baskasiIslemisOlabilir?: boolean
  /** Whether there is any money: otherwise nobody asks if today has been counted. */
  enabled?: boolean
}

/** How money reaches the cash book that is taken or paid here. */
export function useKasaYolu({
  baskasiIslemisOlabilir = false,
  enabled = true,
}: Ayar = {}): KasaYolu {
  const isler = useKasayaIslenir()
  return kasaYolu({
    var: useKasaVar(),
    isler,
    sahip: useIsletme().role === 'owner',
    kapali: useBugunKapali(isler && enabled),
    baskasiIslemisOlabilir,
  })
}
