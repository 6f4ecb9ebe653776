import type { Kullanici, KullaniciCevabi } from '@/domain'
import { birKez, useOturum } from '@/session'

/** Changes the signed-in person's own record. `oldu` tells by the record whether that has happened. */
export function useKullaniciYaz() {
  const { kullaniciGuncelle, kullaniciTazele } = useOturum()
  return async (
    yaz: () => Promise<KullaniciCevabi>,
    oldu: (kullanici: Kullanici) => boolean,
  ): Promise<Kullanici> => {
    const { user } = await birKez(yaz, async () => {
      const simdiki = await kullaniciTazele()
      return oldu(simdiki) ? { user: simdiki } : undefined
    })
    kullaniciGuncelle(user)
    return user
  }
}
