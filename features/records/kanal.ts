import { type Anahtarlik, anahtarla } from '@/features/keys'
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

/** The same for any of the user's shops. */
export const isletmeKanali = (api: Istemci, kullaniciId: string, isletmeId: string): Kanal => ({
  api,
  kullaniciId,
  isletmeId,
  anahtarla: (is) => anahtarla(api, kullaniciId, isletmeId, is),
})

/** The same inside one keyring call. */
export interface AcikKanal extends Pick<Kanal, 'api' | 'isletmeId'> {
  anahtarlik: Anahtarlik
}
