import { useState } from 'react'
import { yeniKimlik } from '@/crypto'
import {
  type Kimlik,
  katla,
  type StokHareketi,
  type StokKatalogu,
  type StokKategorisi,
  type StokUrunu,
  type TlTutar,
  type UrunAyrintisi,
  type UrunGovdesi,
} from '@/domain'
import { kayitGonderici, stokAnahtari } from '@/features/records'
import { cevapsiz, israrla, useIsletme, useOturum, yazVeBak, yoksaNull, yol } from '@/session'
import { useOkuma, useYazma } from '@/ui'

export function useUrun(urunId: string) {
  const { api } = useOturum()
  const { id } = useIsletme()
  return useOkuma({
    queryKey: [...stokAnahtari(id), 'urun', urunId],
    queryFn: () => api.get<UrunAyrintisi>(yol`/shops/${id}/stok/urun/${urunId}`),
    enabled: urunId !== '',
  })
}

/** Without an id the category is a new one. */
export function useKategoriYaz() {
  const { api } = useOturum()
  const { id } = useIsletme()
  return useYazma(
    (kategori: Pick<StokKategorisi, 'name'> | StokKategorisi) =>
      yazVeBak<unknown>(
        () => api.post(yol`/shops/${id}/stok/kategori`, kategori),
        async (hata) => {
          if (!cevapsiz(hata)) return undefined
          const { categories } = await api.get<StokKatalogu>(yol`/shops/${id}/stok/katalog`)
          return categories.find(
            ({ name, active }) =>
              katla(name) === katla(kategori.name) &&
              active === ('active' in kategori ? kategori.active : true),
          )
        },
      ),
    stokAnahtari(id),
  )
}

/** Gives the new product's id, with the product that an earlier attempt had left before the form changed. */
export function useYeniUrun() {
  const { api } = useOturum()
  const { id: isletmeId } = useIsletme()
  const [dene] = useState(() => kayitGonderici(yeniKimlik()))
  return useYazma(async (urun: UrunGovdesi) => {
    let yeni: Kimlik | undefined
    const onceki = await dene(urun, {
      gonder: async (id, govde) => {
        yeni = await api.post<Kimlik>(yol`/shops/${isletmeId}/stok/urun`, { id, ...govde })
      },
      bul: async (id) => {
        const okunan = api.get<UrunAyrintisi>(yol`/shops/${isletmeId}/stok/urun/${id}`)
        return (await yoksaNull(okunan))?.product
      },
    })
    return { id: onceki?.id ?? yeni?.id ?? '', onceki }
  }, stokAnahtari(isletmeId))
}

/** Changes all of a product but how many there are. */
export function useUrunDegistir() {
  const { api } = useOturum()
  const { id } = useIsletme()
  return useYazma(
    (urun: Omit<StokUrunu, 'qty'>) => israrla(() => api.post(yol`/shops/${id}/stok/urun`, urun)),
    stokAnahtari(id),
  )
}

/** Goods received, or a count. */
export type StokIslemi =
  | { tur: 'giris'; govde: { qty: number; unitCost: TlTutar | null } }
  | { tur: 'sayim'; govde: { counted: number; reason: string | null } }

/** How many there are now, how far a count was off, or what an earlier attempt had written already. */
export type IslemSonucu = { qty: number } | { diff: number } | { onceki: StokHareketi }

/** For one move: whoever enters the next one needs this anew. */
export function useStokIslemi(urunId: string) {
  const { api } = useOturum()
  const { id: isletmeId } = useIsletme()
  const [dene] = useState(() => kayitGonderici(yeniKimlik()))
  const urunYolu = yol`/shops/${isletmeId}/stok/urun/${urunId}`
  return useYazma(async (islem: StokIslemi): Promise<IslemSonucu | undefined> => {
    let sonuc: IslemSonucu | undefined
    const onceki = await dene(islem, {
      gonder: async (id, { tur, govde }) => {
        sonuc = await api.post<IslemSonucu>(`${urunYolu}/${tur}`, { id, ...govde })
      },
      bul: async (id) => {
        const { moves } = await api.get<UrunAyrintisi>(urunYolu)
        return moves.find((hareket) => hareket.id === id)
      },
    })
    return onceki ? { onceki } : sonuc
  }, stokAnahtari(isletmeId))
}
