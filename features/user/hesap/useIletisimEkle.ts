import type { KodCevabi } from '@/domain'
import { birKez, useOturum, yol } from '@/session'
import { duyur } from '@/ui'
import type { KodBekleyen } from '../giris/useYarimKod'
import { useKullaniciYaz } from './useKullaniciYaz'

const EKLENDI = { phone: 'Telefon numaranız eklendi', email: 'E-posta adresiniz eklendi' }

/**
 * Adds a phone number or an e-mail address to the account, by a code that goes there. It may be there
 * already: by an earlier try whose answer got lost, or from another phone. Then that is the end of it.
 */
export function useIletisimEkle(
  tur: 'phone' | 'email',
  { kod, sakla }: KodBekleyen,
  bitti: () => void,
) {
  const { api, kullaniciTazele } = useOturum()
  const kullaniciYaz = useKullaniciYaz()
  const istek = kod?.amac === tur ? kod : null

  function eklendi() {
    duyur(EKLENDI[tur])
    bitti()
  }
  return {
    /** Where the code went; nothing before one was asked for. */
    hedef: istek?.hedef,
    async kodIste(deger: string, password?: string) {
      const cevap = await birKez<KodCevabi | null>(
        () => api.post(yol`/me/${tur}`, { [tur]: deger, password }),
        async () => ((await kullaniciTazele())[tur] === deger ? null : undefined),
      )
      if (cevap) sakla({ amac: tur, challengeId: cevap.challengeId, hedef: deger })
      else eklendi()
    },
    async onayla(code: string) {
      if (!istek) return
      const { challengeId, hedef: deger } = istek
      await kullaniciYaz(
        () => api.post(yol`/me/${tur}/verify`, { challengeId, [tur]: deger, code }),
        (kullanici) => kullanici[tur] === deger,
      )
      eklendi()
    },
  }
}
