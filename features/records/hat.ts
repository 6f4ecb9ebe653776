import type { Anahtarlik } from '@/features/keys'
import { type Istemci, useIsletme, useOturum } from '@/session'
import { type Anahtarla, useAnahtarla } from './icerik'

/** What a shop's sealed records are read and written with, also by work that outlives its screen. */
export interface Hat {
  api: Istemci
  kullaniciId: string
  isletmeId: string
  anahtarla: Anahtarla
}

export function useHat(): Hat {
  const { api, kullanici } = useOturum()
  const { id: isletmeId } = useIsletme()
  return { api, kullaniciId: kullanici?.id ?? '', isletmeId, anahtarla: useAnahtarla() }
}

/** The same inside one keyring call. */
export interface AcikHat extends Pick<Hat, 'api' | 'isletmeId'> {
  anahtarlik: Anahtarlik
}
