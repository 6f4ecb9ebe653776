import { useQueryClient } from '@tanstack/react-query'
import type { Taslak } from '@/domain'
import { belgelerAnahtari, garantiAnahtari } from '@/features/records'
import * as titresim from '@/platform/titresim'
import { useIsletme } from '@/session'
import { fotolariSil } from '../adimlar'
import { oneriAnahtari } from '../sihirbaz'

/** What this phone does once papers stand. Their photos are sealed at the server now and lie here no longer. */
export function useKesildi() {
  const onbellek = useQueryClient()
  const { id } = useIsletme()
  return (taslaklar: readonly Taslak[]): void => {
    titresim.basari()
    fotolariSil(taslaklar)
    void onbellek.invalidateQueries({ queryKey: belgelerAnahtari(id) })
    void onbellek.invalidateQueries({ queryKey: garantiAnahtari(id) })
    void onbellek.invalidateQueries({ queryKey: oneriAnahtari(id), refetchType: 'none' })
  }
}
