import { useQueryClient } from '@tanstack/react-query'
import type { Taslak } from '@/domain'
import {
  bekleyenAnahtari,
  bekleyenSil,
  belgelerAnahtari,
  garantiAnahtari,
} from '@/features/records'
import * as titresim from '@/platform/titresim'
import { useIsletme, useOturum } from '@/session'
import { fotolariSil } from '../adimlar'
import { oneriAnahtari } from '../sihirbaz'

/**
 * What this phone does once documents stand. Their photos are sealed at the server now and lie here no
 * longer, nor does the draft that waited.
 */
export function useKesildi() {
  const onbellek = useQueryClient()
  const kullaniciId = useOturum().kullanici?.id ?? ''
  const { id } = useIsletme()
  return async (taslaklar: readonly Taslak[], bekleyenId?: string): Promise<void> => {
    titresim.basari()
    fotolariSil(taslaklar)
    if (bekleyenId) {
      // One that stays finds its document when it is opened.
      await bekleyenSil(kullaniciId, id, bekleyenId).catch(() => {})
      void onbellek.invalidateQueries({ queryKey: bekleyenAnahtari(kullaniciId, id) })
    }
    void onbellek.invalidateQueries({ queryKey: belgelerAnahtari(id) })
    void onbellek.invalidateQueries({ queryKey: garantiAnahtari(id) })
    void onbellek.invalidateQueries({ queryKey: oneriAnahtari(id), refetchType: 'none' })
  }
}
