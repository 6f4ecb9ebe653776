import { brand } from '@/design'
import type { GirisCevabi } from '@/domain'
import { uygulamaAdi } from '@/platform/uygulama'
import { TELEFON_ADI, useOturum } from '@/session'

/** Names this phone in the account's list of sign-ins. */
const CIHAZ_ETIKETI = `${TELEFON_ADI} · ${uygulamaAdi ?? brand.shortName}`

/** Makes the call that completes a sign-in, and opens the session that the server answers with. */
export function useGir() {
  const { api, girisTamam } = useOturum()
  return async (yol: `/auth/${string}`, govde: object) => {
    const giris = { ...govde, deviceLabel: CIHAZ_ETIKETI }
    await girisTamam(await api.acik<GirisCevabi>('POST', yol, giris))
  }
}
