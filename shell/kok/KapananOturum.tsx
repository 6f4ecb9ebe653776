import { useRouter } from 'expo-router'
import { useMemo } from 'react'
import { useOturum } from '@/session'
import { OkunanBant } from './OkunanBant'

/** Tells somebody who finds themselves a guest that the server has ended their session, as after a new password. */
export function KapananOturum() {
  const { kapatildi } = useOturum()
  const router = useRouter()
  const eylem = useMemo(
    () => ({
      baslik: 'Giriş yap',
      onPress: () => router.push('/giris'),
      testID: 'oturum-kapandi-giris',
    }),
    [router],
  )
  return (
    kapatildi && (
      <OkunanBant
        baslik="Oturumunuz kapandı"
        eylem={eylem}
        metin="Yeniden giriş yapın."
        testID="oturum-kapandi"
      />
    )
  )
}
