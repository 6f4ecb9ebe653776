import { useQueryClient } from '@tanstack/react-query'
import type { IsletmeUi } from '@/domain'
import { uiAnahtari, useIsletme, useIsletmeBaglami, useOturum, yol } from '@/session'

/** What is new in the shop's modules, until the member has seen it. */
export function useYenilik() {
  const { api } = useOturum()
  const { id } = useIsletme()
  const onbellek = useQueryClient()
  const news = useIsletmeBaglami().ui?.news ?? []
  const yeni = (modul: string) => news.some(({ moduleId }) => moduleId === modul)

  function gordu(modul: string) {
    onbellek.setQueryData<IsletmeUi>(
      uiAnahtari(id),
      (ui) => ui && { ...ui, news: ui.news.filter(({ moduleId }) => moduleId !== modul) },
    )
    // News that the server couldn't be told of come back once more.
    api.post(yol`/shops/${id}/ui/yenilik/${modul}`, {}).catch(() => {})
  }

  return {
    news,
    yeni,
    gordu,
    /** The module was opened, which counts as seeing its news. */
    acildi: (modul: string) => {
      if (yeni(modul)) gordu(modul)
    },
  }
}
