import { brand } from '@/design'
import type { GirisCevabi } from '@/domain'
import { uygulamaAdi } from '@/platform/uygulama'
import { TELEFON_ADI, useOturum } from '@/session'
import { useKapanmadi } from '@/ui'

/** Names this phone in the account's list of sign-ins. */
const CIHAZ_ETIKETI = `${TELEFON_ADI} · ${uygulamaAdi ?? brand.shortName}`

/** Whoever tries another way to sign in has given the one before up. */
let sonDeneme = 0

export function denemeyiBirak() {
  sonDeneme += 1
}

/** An attempt to sign in, from the press of its button. It ends with its form, and with the next attempt. */
export function useGirisDenemesi() {
  const { api, girisTamam, girisReddet } = useOturum()
  const formda = useKapanmadi()

  return () => {
    sonDeneme += 1
    const deneme = sonDeneme
    const surer = () => formda.current && deneme === sonDeneme
    return {
      surer,
      /** Makes the call that completes the sign-in, and opens the session that the server answers with. */
      async gir(yol: `/auth/${string}`, govde: object) {
        const giris = { ...govde, deviceLabel: CIHAZ_ETIKETI }
        const cevap = await api.acik<GirisCevabi>('POST', yol, giris)
        if (surer()) await girisTamam(cevap)
        else girisReddet(cevap)
      },
    }
  }
}

/** For sign-ins that a single call completes. */
export function useGir() {
  const dene = useGirisDenemesi()
  return (yol: `/auth/${string}`, govde: object) => dene().gir(yol, govde)
}
