import { useMutation, useQueryClient } from '@tanstack/react-query'
import { type IsletmeModulu, modullerAnahtari } from '@/features/account'
import { uiAnahtari, useIsletme, useIsletmeBaglami, useOturum, yol } from '@/session'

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
  const onbellek = useQueryClient()
  const yaz = useModulYazma()
  return useMutation({
    mutationFn: (modul: string) => yaz(modul, true),
    onSuccess: () => onbellek.invalidateQueries({ queryKey: ['shop', id] }),
  })
}

/** Switches a module in the list of all modules, which the reply brings up to date. */
export function useModulDegistir() {
  const { id } = useIsletme()
  const onbellek = useQueryClient()
  const yaz = useModulYazma()
  return useMutation({
    mutationFn: ({ modul, on }: { modul: string; on: boolean }) => yaz(modul, on),
    onSuccess: (liste) => {
      onbellek.setQueryData(modullerAnahtari(id), liste)
      return onbellek.invalidateQueries({ queryKey: uiAnahtari(id) })
    },
  })
}
