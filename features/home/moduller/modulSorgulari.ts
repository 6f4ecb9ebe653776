import { useQueryClient } from '@tanstack/react-query'
import { type IsletmeModulu, modullerAnahtari } from '@/features/user'
import { uiAnahtari, useIsletme, useIsletmeBaglami, useOturum, yol } from '@/session'
import { useYazma } from '@/ui'

/** Tells whether the shop has a module switched on. */
export function useModulAcik(): (modul: string) => boolean {
  const { ui } = useIsletmeBaglami()
  return (modul) => !!ui?.modules.some(({ id }) => id === modul)
}

function useModulYazma() {
  const { api } = useOturum()
  const { id } = useIsletme()
  return (modul: string, on: boolean) =>
    api.put<{ modules: IsletmeModulu[] }>(yol`/shops/${id}/moduller/${modul}?surface=mobile`, {
      on,
    })
}

/** Switches a module on. All that the shop has read may look different with it. */
export function useModulAc() {
  const { id } = useIsletme()
  const yaz = useModulYazma()
  return useYazma((modul: string) => yaz(modul, true), ['shop', id])
}

/** Switches a module in the list of all modules, which the reply brings up to date. */
export function useModulDegistir() {
  const { id } = useIsletme()
  const onbellek = useQueryClient()
  const yaz = useModulYazma()
  return useYazma(async ({ modul, on }: { modul: string; on: boolean }) => {
    onbellek.setQueryData(modullerAnahtari(id), await yaz(modul, on))
  }, uiAnahtari(id))
}
