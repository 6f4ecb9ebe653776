import { useGirisYap } from '@/shell'

/** Leads a guest through the sign-in and back to a place's page. */
export function useGiriseGit() {
  const girisYap = useGirisYap()
  return (yerId: string) => girisYap({ pathname: '/bul/dukkan', params: { id: yerId } })
}
