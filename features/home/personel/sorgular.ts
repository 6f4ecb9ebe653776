import { useQueryClient } from '@tanstack/react-query'
import type {
  DavetCevabi,
  Gelen,
  GidenDavet,
  IsletmeUyesi,
  UyeCikarmaCevabi,
  UyelerCevabi,
  VerilenRol,
} from '@/domain'
import { kaydiDegistir, uyelerAnahtari, uyeleriOku } from '@/features/records'
import { birKez, type Istemci, useIsletme, useOturum, yol } from '@/session'
import { useYazma } from '@/ui'

/** What the owner decides about a member. */
export interface UyeYetkisi {
  role: Gelen<VerilenRol>
  canReport: boolean
}

/** What `kim` gives tells whose rights a write is about. `is` names the kind of write. */
interface UyeIsi<Girdi> {
  is: string
  kim: (girdi: Girdi) => string
}

/**
 * Changes something about the shop's people. `oldu` tells by their list, and by the one that was on the
 * screen, whether that has happened all the same: then there is no answer, and no failure either.
 */
function useUyeYazma<Girdi, Cevap>(
  yaz: (girdi: Girdi, api: Istemci, isletmeId: string) => Promise<Cevap>,
  oldu: (girdi: Girdi, simdi: UyelerCevabi, onceki: UyelerCevabi) => boolean,
  { is, kim }: UyeIsi<Girdi>,
) {
  const { api } = useOturum()
  const { id } = useIsletme()
  const onbellek = useQueryClient()
  return useYazma(
    (girdi: Girdi) => {
      const onceki = onbellek.getQueryData<UyelerCevabi>(uyelerAnahtari(id))
      return birKez<Cevap | null>(
        () => yaz(girdi, api, id),
        async () => (onceki && oldu(girdi, await uyeleriOku(api, id), onceki) ? null : undefined),
      )
    },
    uyelerAnahtari(id),
    { gorunur: true, konu: `personel ${id}`, hangi: kim, is },
  )
}

export function useDavetEt() {
  return useUyeYazma(
    (davet: UyeYetkisi & { phone: string }, api, id) =>
      api.post<DavetCevabi | undefined>(yol`/shops/${id}/invites`, davet),
    ({ phone, role }, simdi, onceki) => {
      const son = ({ invites }: UyelerCevabi) => invites.find((davet) => davet.phone === phone)
      return son(simdi)?.role === role && son(simdi)?.expiresAt !== son(onceki)?.expiresAt
    },
    { is: 'davet', kim: ({ phone }) => phone },
  )
}

export function useDavetGeriAl() {
  return useUyeYazma(
    async (davet: GidenDavet, api, id) => {
      // A newer invitation may have taken the place of the one on the screen.
      const { invites } = await uyeleriOku(api, id)
      const acik = invites.find(({ phone }) => phone === davet.phone) ?? davet
      return api.del(yol`/shops/${id}/invites/${acik.id}`)
    },
    ({ phone }, { invites, members }) => {
      // An invitation is gone as well once it has been accepted.
      const kabulEdildi = members.some((uye) => uye.active && uye.phone === phone)
      return !kabulEdildi && !invites.some((davet) => davet.phone === phone)
    },
    { is: 'geriAl', kim: ({ phone }) => phone },
  )
}

export function useUyeDegistir(uyeId: string) {
  const { api } = useOturum()
  const { id } = useIsletme()
  return useYazma(
    (yetki: Partial<UyeYetkisi>) =>
      kaydiDegistir<Pick<IsletmeUyesi, keyof UyeYetkisi>>(yetki, {
        async oku() {
          const { members } = await uyeleriOku(api, id)
          // Who has left stays in the list.
          return members.find(({ userId, active }) => active && userId === uyeId)
        },
        yaz: ({ role, canReport }) =>
          api.patch(yol`/shops/${id}/members/${uyeId}`, {
            role,
            canReport,
          } satisfies Record<keyof UyeYetkisi, unknown>),
      }),
    uyelerAnahtari(id),
    { konu: `personel ${id}`, hangi: () => uyeId, is: `degistir ${uyeId}` },
  )
}

export function useUyeCikar() {
  return useUyeYazma(
    (userId: string, api, id) =>
      api.del<UyeCikarmaCevabi | undefined>(yol`/shops/${id}/members/${userId}`),
    (userId, { members }) => !members.some((uye) => uye.active && uye.userId === userId),
    { is: 'cikar', kim: (userId) => userId },
  )
}
