import { useQueryClient } from '@tanstack/react-query'
import {
  type AyOzetiCevabi,
  aySonuOzeti,
  type GunSonuAyari,
  type GunSonuVerisi,
  sabitYazilmayan,
} from '@/domain'
import { kaydiDegistir } from '@/features/records'
import { useIsletme, useOturum, yol } from '@/session'
import { useOkuma, useUzadi, useYazma } from '@/ui'
import { useSabitGider } from '../sorgular'

const ozetAnahtari = (isletmeId: string, ...ne: readonly string[]) =>
  ['shop', isletmeId, 'daily', ...ne] as const

const EN_COK_BEKLEME_MS = 1500

/**
 * A month beside the one before it. What is still to be paid of the fixed expenses belongs into its notes
 * and files, so the summary waits a moment for them; without them it is whole as well.
 */
export function useAyOzeti(ay: string) {
  const { api } = useOturum()
  const { id } = useIsletme()
  const okuma = useOkuma({
    queryKey: ozetAnahtari(id, 'month', ay),
    queryFn: () => api.get<AyOzetiCevabi>(yol`/shops/${id}/daily/month?month=${ay}`),
  })
  const { data } = okuma
  const giderler = useSabitGider(Boolean(data?.current.cash))
  const yeterinceBeklendi = useUzadi(giderler.isLoading, EN_COK_BEKLEME_MS)
  const yazilmayanSabitTry =
    giderler.data && sabitYazilmayan(giderler.data.items, giderler.data.today, ay)
  const hazir = data && (!giderler.isLoading || yeterinceBeklendi)
  return {
    okuma,
    ozet: hazir ? aySonuOzeti(data.current, data.previous, { yazilmayanSabitTry }) : undefined,
  }
}

export function useGunSonu(gun: string) {
  const { api } = useOturum()
  const { id } = useIsletme()
  return useOkuma({
    queryKey: ozetAnahtari(id, 'summary', gun),
    queryFn: () => api.get<GunSonuVerisi>(yol`/shops/${id}/daily/summary?day=${gun}`),
  })
}

export function useAksamAyari() {
  const { api } = useOturum()
  const { id } = useIsletme()
  return useOkuma({
    queryKey: ozetAnahtari(id, 'settings'),
    queryFn: () => api.get<GunSonuAyari>(yol`/shops/${id}/daily/settings`),
  })
}

export function useAksamAyariYaz() {
  const { api } = useOturum()
  const { id } = useIsletme()
  const onbellek = useQueryClient()
  const queryKey = ozetAnahtari(id, 'settings')
  const adres = yol`/shops/${id}/daily/settings`
  return useYazma(
    async (degisen: Partial<GunSonuAyari>) => {
      const ayar = await kaydiDegistir(degisen, {
        oku: () => api.get<GunSonuAyari>(adres),
        yaz: ({ enabled, sendHour }) =>
          api.put(adres, { enabled, sendHour } satisfies GunSonuAyari),
      })
      onbellek.setQueryData(queryKey, ayar)
    },
    queryKey,
    { gosterir: true, konu: `aksam ayari ${id}` },
  )
}
