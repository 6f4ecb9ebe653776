import { useOturum } from '@/session'
import { duyur, useYazma } from '@/ui'
import { useKullaniciYaz } from './useKullaniciYaz'

export function useAdKaydi(kaydedildi?: () => void) {
  const { api } = useOturum()
  const kullaniciYaz = useKullaniciYaz()
  return useYazma(
    async (name: string) => {
      await kullaniciYaz(
        () => api.post('/me/name', { name }),
        (kullanici) => (kullanici.name ?? '') === name,
      )
      duyur('Adınız kaydedildi')
      kaydedildi?.()
    },
    undefined,
    { konu: 'kullanici adi' },
  )
}
