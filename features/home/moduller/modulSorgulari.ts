import { useQueryClient } from '@tanstack/react-query'
import type { IsletmeUi, KaporaKaydi, ModullerCevabi } from '@/domain'
import { modullerAnahtari, useModulYaz } from '@/features/user'
import {
  ApiHatasi,
  type Istemci,
  isletmeAnahtari,
  uiAnahtari,
  useIsletme,
  useIsletmeBaglami,
  useOturum,
  yol,
} from '@/session'
import { cevabiGoster, duyur, useYazma } from '@/ui'

/** Tells whether the shop has a module switched on. */
export function useModulAcik(): (modul: string) => boolean {
  const { ui } = useIsletmeBaglami()
  return (modul) => !!ui?.modules.some(({ id }) => id === modul)
}

/** Switches a module. The app follows at once, even when the rest can't be read again just now. */
function useModulYazma() {
  const { id } = useIsletme()
  const onbellek = useQueryClient()
  const yaz = useModulYaz(id)
  const { api } = useOturum()
  return async (modul: string, on: boolean, surer: () => boolean): Promise<ModullerCevabi> => {
    if (modul === 'reserve' && !on) await ayrilanYok(api, id)
    const cevap = await yaz(modul, on, surer)
    onbellek.setQueryData<IsletmeUi>(uiAnahtari(id), (ui) => ui && modulIsle(ui, modul, on))
    return cevap
  }
}

/** Without the module nobody would be warned who sells a phone that is kept for a customer. */
async function ayrilanYok(api: Istemci, isletmeId: string): Promise<void> {
  const ayrilanlar = await api.get<KaporaKaydi[]>(yol`/shops/${isletmeId}/kapora/etkin`)
  if (ayrilanlar.length) throw new ApiHatasi(409, 'acik_kapora', ACIK_KAPORA)
}

const ACIK_KAPORA =
  'Ayrılmış cihaz ya da ürün varken kapora kapatılamaz. Önce açık kaporaları iade edin ya da satışla kapatın.'

function modulIsle(ui: IsletmeUi, modul: string, on: boolean): IsletmeUi {
  const digeri = ({ id }: { id: string }) => id !== modul
  if (!on) {
    const menu = ui.menu.filter(({ moduleId }) => moduleId !== modul)
    return { ...ui, menu, modules: ui.modules.filter(digeri) }
  }
  const acilan = ui.locked.filter(({ id }) => id === modul)
  return { ...ui, locked: ui.locked.filter(digeri), modules: [...ui.modules, ...acilan] }
}

/** Switches a module on. All that the shop has read may look different with it. */
export function useModulAc(modul = '') {
  const { id } = useIsletme()
  const yaz = useModulYazma()
  return useYazma(
    async (modul: string, surer) => {
      const { modules } = await yaz(modul, true, surer)
      duyur(`${modules.find(({ id }) => id === modul)?.displayName} açıldı`)
    },
    isletmeAnahtari(id),
    { gorunur: true, konu: `moduller ${id}`, hangi: (modul) => modul, is: `ac ${modul}` },
  )
}

/** Switches a module in the list of all modules, which the reply brings up to date. */
export function useModulDegistir() {
  const { id } = useIsletme()
  const onbellek = useQueryClient()
  const yaz = useModulYazma()
  return useYazma(
    async ({ modul, on }: { modul: string; on: boolean }, surer) => {
      await cevabiGoster(onbellek, modullerAnahtari(id), await yaz(modul, on, surer))
    },
    uiAnahtari(id),
    { gorunur: true, konu: `moduller ${id}`, hangi: ({ modul }) => modul },
  )
}
