import { useIsletme, useOturum, yol } from '@/session'
import { useOkuma, useYazma } from '@/ui'

export type VerilenRol = 'staff' | 'technician'

export interface IsletmeUyesi {
  userId: string
  role: 'owner' | VerilenRol
  /** Former members stay in the list, so that older records keep their names. */
  active: boolean
  displayName: string | null
  /** May open lost and stolen reports in the shops' network. */
  canReport: boolean
  phone: string | null
  email: string | null
}

export interface Davet {
  id: string
  phone: string
  role: VerilenRol
  expiresAt: string
}

/** What the owner decides about a member. */
export interface UyeYetkisi {
  role: VerilenRol
  canReport: boolean
}

const uyelerAnahtari = (isletmeId: string) => ['shop', isletmeId, 'members'] as const

export function useUyeler() {
  const { api } = useOturum()
  const { id } = useIsletme()
  return useOkuma({
    queryKey: uyelerAnahtari(id),
    queryFn: () =>
      api.get<{ members: IsletmeUyesi[]; invites: Davet[] }>(yol`/shops/${id}/members`),
  })
}

export function useDavetEt() {
  const { api } = useOturum()
  const { id } = useIsletme()
  return useYazma(
    (davet: UyeYetkisi & { phone: string }) =>
      api.post<{ sms?: string } | undefined>(yol`/shops/${id}/invites`, davet),
    uyelerAnahtari(id),
  )
}

export function useDavetGeriAl() {
  const { api } = useOturum()
  const { id } = useIsletme()
  return useYazma(
    (davetId: string) => api.del(yol`/shops/${id}/invites/${davetId}`),
    uyelerAnahtari(id),
  )
}

export function useUyeDegistir(userId: string) {
  const { api } = useOturum()
  const { id } = useIsletme()
  return useYazma(
    (yetki: UyeYetkisi) => api.patch(yol`/shops/${id}/members/${userId}`, yetki),
    uyelerAnahtari(id),
  )
}

export function useUyeCikar(userId: string) {
  const { api } = useOturum()
  const { id } = useIsletme()
  return useYazma(
    () => api.del<{ devicesRevoked: number } | undefined>(yol`/shops/${id}/members/${userId}`),
    uyelerAnahtari(id),
  )
}
