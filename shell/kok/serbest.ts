import { useOturum } from '@/session'

/** The session has settled and nothing hides the app from its user. */
export function useSerbest(): boolean {
  return useOturum().durum !== 'aciliyor'
}
