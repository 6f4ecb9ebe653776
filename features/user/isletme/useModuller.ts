import type { ModullerCevabi } from '@/domain'
import { birKez, type Istemci, uiAnahtari, useOturum, yol } from '@/session'
import { useOkuma } from '@/ui'

/** Under the key of what the modules open: whoever reads the one anew needs the other. */
export const modullerAnahtari = (shopId: string) => [...uiAnahtari(shopId), 'moduller'] as const

const modulleriOku = (api: Istemci, shopId: string) =>
  api.get<ModullerCevabi>(yol`/shops/${shopId}/moduller?surface=mobile`)

export function useModuller(shopId: string, enabled = true) {
  const { api } = useOturum()
  return useOkuma({
    queryKey: modullerAnahtari(shopId),
    queryFn: () => modulleriOku(api, shopId),
    select: ({ modules }) => modules,
    enabled,
  })
}

/** Switches one module on or off; gives all modules as they then are. */
export function useModulYaz(shopId: string) {
  const { api } = useOturum()
  return (modul: string, on: boolean, surer: () => boolean) =>
    birKez<ModullerCevabi>(
      () => api.put(yol`/shops/${shopId}/moduller/${modul}?surface=mobile`, { on }),
      async () => {
        const cevap = await modulleriOku(api, shopId)
        return cevap.modules.some(({ id, on: acik }) => id === modul && acik === on)
          ? cevap
          : undefined
      },
      surer,
    )
}
