import type { StokCihazlariYaniti, StokKaydi } from '@/domain'
import { cihazAc } from '@/features/keys'
import { cihazStokuAnahtari, useAnahtarla } from '@/features/records'
import { aralikli, useIsletme, useOturum, yol } from '@/session'
import { useOkuma } from '@/ui'

/** The phones in stock with their records, of which one that doesn't open is null. */
export function useStokCihazlari(enabled = true) {
  const { api } = useOturum()
  const { id } = useIsletme()
  const anahtarla = useAnahtarla()
  return useOkuma({
    queryKey: cihazStokuAnahtari(id),
    queryFn: async (): Promise<StokKaydi[]> => {
      const { devices } = await api.get<StokCihazlariYaniti>(yol`/shops/${id}/documents/stock`)
      if (!devices.length) return []
      return anahtarla((anahtarlik) =>
        aralikli(devices, (s) => {
          try {
            return { s, c: cihazAc(anahtarlik, id, s.imeiBidx, s.encPayload) }
          } catch {
            return { s, c: null }
          }
        }),
      )
    },
    enabled,
  })
}
