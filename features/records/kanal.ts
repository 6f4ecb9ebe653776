import type { Anahtarlik } from '@/features/keys'
import { type Istemci, useIsletme, useOturum } from '@/session'
import { type Anahtarla, useAnahtarla } from './icerik'

/** What a shop's sealed records are read and written with, also by work that outlives its screen. */
export interface Kanal {
  api: Istemci
  kullaniciId: string
  isletmeId: string
  anahtarla: Anahtarla
}

export function useKanal(): Kanal {
  const { api, kullanici } = useOturum()
  const { id: isletmeId } = useIsletme()
  return { api, kullaniciId: kullanici?.id ?? '', isletmeId, anahtarla: useAnahtarla() }
}

/** The same inside one keyring call. */
export interface AcikKanal extends Pick<Kanal, 'api' | 'isletmeId'> {
  anahtarlik: Anahtarlik
}
