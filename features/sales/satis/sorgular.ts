import { type QueryClient, useQueryClient } from '@tanstack/react-query'
import type { SatisGovdesi, SatisGunu, SatisKaydi } from '@/domain'
import {
  type Kanal,
  kasaAnahtari,
  type Nobet,
  stokAnahtari,
  useArkadaKalan,
  useKanal,
} from '@/features/records'
import {
  birKez,
  cevapsiz,
  oturumBitti,
  tamamla,
  useIsletme,
  useOturum,
  yoksaNull,
  yol,
} from '@/session'
import { hataMetni, useKonusuzIs, useOkuma, useOnde, useYazma } from '@/ui'
import { satisEtiketi, useSatisKaydi } from './satisKaydi'
import type { Satis } from './sepet'

/** Every read of the shop's receipts lies under this key. */
export const satisAnahtari = (isletmeId: string) => ['shop', isletmeId, 'satis'] as const

/** A receipt moves products and money, so all that shows them is read again. */
function satisSonrasi(onbellek: QueryClient, isletmeId: string): void {
  for (const anahtar of [satisAnahtari, stokAnahtari, kasaAnahtari]) {
    void onbellek.invalidateQueries({ queryKey: anahtar(isletmeId) })
  }
}

export function useSatisGunu(gun: string) {
  const { api } = useOturum()
  const { id } = useIsletme()
  return useOkuma({
    queryKey: [...satisAnahtari(id), 'gun', gun],
    queryFn: () => api.get<SatisGunu>(yol`/shops/${id}/satis/gun/${gun}`),
  })
}

const fisAnahtari = (isletmeId: string, fisId: string) =>
  [...satisAnahtari(isletmeId), 'fis', fisId] as const

export function useFis(fisId: string) {
  const { api } = useOturum()
  const { id } = useIsletme()
  return useOkuma({
    queryKey: fisAnahtari(id, fisId),
    queryFn: () => api.get<SatisKaydi>(yol`/shops/${id}/satis/${fisId}`),
  })
}

/** Null when there is no such receipt. */
export const fisBul = ({ api, isletmeId }: Pick<Kanal, 'api' | 'isletmeId'>, fisId: string) =>
  yoksaNull(api.get<SatisKaydi>(yol`/shops/${isletmeId}/satis/${fisId}`))

type Govde = Omit<SatisGovdesi, 'id'>

interface KesilecekFis {
  satis: Satis
  /** Looks at the shelves once more where that is due; null where there is something to put right first. */
  hazirla: () => Promise<Govde | null>
}

/**
 * Gives the receipt's id, and as `onceki` the one that an earlier attempt left at the server, before the cart
 * changed. Null where nothing was sent. With people waiting, nobody waits until the products have been read again.
 * `vazgecilenler` are the sales that were given up meanwhile.
 */
export function useFisKes({ nobette }: Nobet, vazgecilenler: ReadonlySet<string>) {
  const kanal = useKanal()
  const { api, isletmeId } = kanal
  const onbellek = useQueryClient()
  const { sakla, birak, sil } = useSatisKaydi()
  const onde = useOnde()
  const haberVer = useArkadaKalan()

  async function gorulmediDe(satis: Satis, govde: Govde, hata: unknown) {
    const red = hataMetni(hata)
    await sakla(satis, govde, red).catch(() => {})
    await haberVer({
      baslik: cevapsiz(hata) ? 'Son satışa yanıt gelmedi' : 'Son satış kaydedilmedi',
      metin: `${satisEtiketi(govde)}: ${red}`,
      form: { pathname: '/satis', params: { bekleyen: satis.id } },
    })
  }

  return useKonusuzIs(async ({ satis, hazirla }: KesilecekFis) => {
    // Without an answer to an earlier attempt the form is held already, and a look at the shelves must not free it.
    const govde = await (satis.gonderilen ? hazirla() : nobette(hazirla))
    const vazgecildi = () => vazgecilenler.has(satis.id)
    if (vazgecildi()) {
      await birak(satis.id).catch(() => {})
      return null
    }
    if (!govde) return null
    let fisId = satis.id
    try {
      const onceki = await nobette(
        async () => {
          await sakla(satis, govde).catch(() => {})
          return satis.dene(govde, {
            async gonder(id) {
              fisId = id
              const fis = await api.post<SatisKaydi>(yol`/shops/${isletmeId}/satis`, {
                id,
                ...govde,
              })
              // Its screen comes next, and has nothing to wait for.
              if (fis?.lines?.length) {
                const tam = tamamla(yol`/shops/${isletmeId}/satis/${id}`, fis)
                onbellek.setQueryData(fisAnahtari(isletmeId, id), tam)
              }
            },
            bul: (id) => fisBul(kanal, id),
          })
        },
        (hata) => vazgecildi() || gorulmediDe(satis, govde, hata),
      )
      // Whoever has left it has to hear that there is a receipt.
      void (vazgecildi() ? birak : sil)(satis.id).catch(() => {})
      return { fisId, onceki, kalemler: govde.lines }
    } catch (hata) {
      // The cart is gone with the session, and may be with its screen.
      if (oturumBitti(hata)) throw hata
      if (!cevapsiz(hata)) {
        if (onde.current || vazgecildi()) sil(satis.id).catch(() => {})
      } else if (vazgecildi()) birak(satis.id).catch(() => {})
      throw hata
    } finally {
      satisSonrasi(onbellek, isletmeId)
    }
  })
}

/** Whoever was faster on another phone has cancelled it as well. */
export function useFisIptal(fisId: string) {
  const { api } = useOturum()
  const { id } = useIsletme()
  const onbellek = useQueryClient()
  return useYazma(
    async (reason: string) => {
      await birKez(
        () => api.post<SatisKaydi>(yol`/shops/${id}/satis/${fisId}/iptal`, { reason }),
        async () => {
          const fis = await api.get<SatisKaydi>(yol`/shops/${id}/satis/${fisId}`)
          return fis.canceledAt ? fis : undefined
        },
      )
      satisSonrasi(onbellek, id)
    },
    satisAnahtari(id),
    { gorunur: true, konu: `fis iptal ${fisId}` },
  )
}
