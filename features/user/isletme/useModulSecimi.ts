import { useQueryClient } from '@tanstack/react-query'
import { jsonOku } from '@/domain'
import { isletmeAnahtari, tercih, useIsletmeBaglami } from '@/session'
import { useKonusuzIs, useOkuma, useYazma } from '@/ui'
import { useModuller, useModulYaz } from './useModuller'

const ANAHTAR = ['tercih', 'modulSecimi'] as const

/** The shops whose owner wants none of what fits them. */
async function istemeyenler(): Promise<readonly string[]> {
  const okunan = jsonOku((await tercih.oku('modulSecimi')) ?? '')
  return Array.isArray(okunan) ? okunan : []
}

/** The choice among the modules that fit what a shop does. */
export function useModulSecimi(shopId: string) {
  const onbellek = useQueryClient()
  const yaz = useModulYaz(shopId)
  const { mutateAsync: ac } = useYazma(
    ({ modul, on }: { modul: string; on: boolean }, surer) => yaz(modul, on, surer),
    undefined,
    { gorunur: true, konu: `moduller ${shopId}`, hangi: ({ modul }) => modul },
  )
  return {
    acma: useKonusuzIs(async (idler: readonly string[]) => {
      for (const modul of idler) await ac({ modul, on: true })
      void onbellek.invalidateQueries({ queryKey: isletmeAnahtari(shopId) })
    }),
    istenmedi: useKonusuzIs(async () => {
      const digerleri = await istemeyenler().catch(() => [])
      await tercih.yaz('modulSecimi', JSON.stringify([...digerleri, shopId]))
    }, ANAHTAR),
  }
}

/** What fits a shop for which nobody has chosen yet: its registration was left before that. */
export function useSecilmeyenModuller(shopId: string) {
  const { ui } = useIsletmeBaglami()
  // Whoever has any other job has chosen it.
  const issiz = ui?.menu.every(({ moduleId }) => moduleId === 'documents') ?? false
  const { data: istemeyen } = useOkuma({
    enabled: issiz,
    queryKey: ANAHTAR,
    queryFn: istemeyenler,
  })
  const { data: moduller = [] } = useModuller(shopId, issiz)
  const secilmis = moduller.some(({ on, canToggle }) => on && canToggle)
  return issiz && !secilmis && istemeyen?.includes(shopId) === false ? onerilen(moduller) : []
}

export const onerilen = <Modul extends { suggested: boolean; on: boolean }>(
  moduller: readonly Modul[],
) => moduller.filter(({ suggested, on }) => suggested && !on)
