import { type Kullanici, useOturum } from '@/session'
import { useYazma } from '@/ui'

export const adDuzelt = (yazilan: string) => yazilan.trim().replace(/\s+/g, ' ')

/** Saves the person's name, then tells what the server made of it. */
export function useAdKaydi(kaydedildi: (ad: string) => void) {
  const { api, kullaniciGuncelle } = useOturum()
  return useYazma(async (name: string) => {
    const { user } = await api.post<{ user: Kullanici }>('/me/name', { name })
    kullaniciGuncelle(user)
    kaydedildi(user.name ?? '')
  })
}
