import type { DavetKabulCevabi, GelenDavet, GelenDavetlerCevabi } from '@/domain'
import { birKez, cevapsiz, useOturum, yol } from '@/session'
import { duyur, useOkuma, useYazma } from '@/ui'
import { useYeniIsletmeler } from './useYeniIsletmeler'

const davetlerAnahtari = ['me', 'invites'] as const
const DAVET = 'gelen davet'

export function useDavetler() {
  const { api } = useOturum()
  return useOkuma({
    queryKey: davetlerAnahtari,
    queryFn: () => api.get<GelenDavetlerCevabi>('/me/invites'),
    select: ({ invites }) => invites,
  })
}

export function useDavetKabul() {
  const { api } = useOturum()
  const yeniIsletmeler = useYeniIsletmeler()
  return useYazma(
    ({ id, shopName, city }: GelenDavet) =>
      birKez<DavetKabulCevabi>(
        () => api.post(yol`/me/invites/${id}/accept`),
        async () => {
          const yeni = (await yeniIsletmeler()).find(
            (isletme) => isletme.name === shopName && isletme.city === city,
          )
          return yeni && { shopId: yeni.id }
        },
      ),
    davetlerAnahtari,
    { konu: DAVET, hangi: ({ id }) => id, is: 'kabul' },
  )
}

export function useDavetRet() {
  const { api } = useOturum()
  return useYazma(
    async (id: string) => {
      await birKez<unknown>(
        () => api.post(yol`/me/invites/${id}/decline`),
        async (hata) => {
          // A refusal stands: they have accepted it.
          if (!cevapsiz(hata)) return undefined
          const { invites } = await api.get<GelenDavetlerCevabi>('/me/invites')
          return !invites.some((davet) => davet.id === id) || undefined
        },
      )
      duyur('Davet reddedildi')
    },
    davetlerAnahtari,
    { gorunur: true, konu: DAVET, hangi: (id) => id, is: 'ret' },
  )
}
