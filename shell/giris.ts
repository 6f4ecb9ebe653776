import { useRouter } from 'expo-router'
import { useOturum } from '@/session'
import type { EkranYolu, Hedef } from './rotalar'

/** Leads a guest through the sign-in, and back to the screen that asked for it. */
export function useGirisYap(): (donus: EkranYolu | Hedef) => void {
  const router = useRouter()
  const { sonrakiYolSec } = useOturum()
  return (donus) => {
    sonrakiYolSec(donus)
    router.push('/giris')
  }
}
