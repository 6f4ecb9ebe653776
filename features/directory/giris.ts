import { useRouter } from 'expo-router'
import { useOturum } from '@/session'

/** Leads a guest through the sign-in and back to a place's page. */
export function useGiriseGit() {
  const router = useRouter()
  const { sonrakiYolSec } = useOturum()
  return (yerId: string) => {
    sonrakiYolSec({ pathname: '/bul/dukkan', params: { id: yerId } })
    router.push('/giris')
  }
}
