import { useOturum } from '@/session'
import { useOkuma } from '@/ui'

/** An invitation to work in a shop, sent to the user's phone number. */
export type GelenDavet = {
  id: string
  shopName: string
  city: string
  role: 'staff' | 'technician'
  canReport: boolean
  expiresAt: string
}

export const davetlerAnahtari = ['me', 'invites'] as const

export function useDavetler() {
  const { api } = useOturum()
  return useOkuma({
    queryKey: davetlerAnahtari,
    queryFn: () => api.get<{ invites: GelenDavet[] }>('/me/invites'),
    select: ({ invites }) => invites,
  })
}
