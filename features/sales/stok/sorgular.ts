import { useState } from 'react'
import { yeniKimlik } from '@/crypto'
import type {
  Kimlik,
  StokHareketi,
  StokKatalogu,
  StokKategorisi,
  StokUrunu,
  TlTutar,
  UrunAyrintisi,
  UrunGovdesi,
} from '@/domain'
import { adYaz, kayitGonderici, stokAnahtari, useGonderimNobeti } from '@/features/records'
import { israrla, useIsletme, useOturum, yoksaNull, yol } from '@/session'
import { useOkuma, useYazma } from '@/ui'

export function useUrun(urunId: string) {
  const { api } = useOturum()
  const { id } = useIsletme()
  return useOkuma({
    queryKey: [...stokAnahtari(id), 'urun', urunId],
    queryFn: () => api.get<UrunAyrintisi>(yol`/shops/${id}/stok/urun/${urunId}`),
  })
}

/** Without an id the category is a new one. */
export function useKategoriYaz() {
  const { api } = useOturum()
  const { id } = useIsletme()
  return useYazma(
    (kategori: Pick<StokKategorisi, 'name'> | StokKategorisi) =>
      adYaz(kategori, {
        gonder: () => api.post(yol`/shops/${id}/stok/kategori`, kategori),
        oku: async () => (await api.get<StokKatalogu>(yol`/shops/${id}/stok/katalog`)).categories,
      }),
    stokAnahtari(id),
  )
}

/** Gives the new product's id, with the product that an earlier attempt had left before the form changed. */
export function useYeniUrun() {
  const { api } = useOturum()
  const { id: isletmeId } = useIsletme()
  const [dene] = useState(() => kayitGonderici(yeniKimlik()))
  const nobette = useGonderimNobeti()
  return useYazma(async (urun: UrunGovdesi) => {
    let yeni: Kimlik | undefined
    const onceki = await nobette(() =>
      dene(urun, {
        gonder: async (id, govde) => {
          yeni = await api.post<Kimlik>(yol`/shops/${isletmeId}/stok/urun`, { id, ...govde })
        },
        bul: async (id) => {
          const okunan = api.get<UrunAyrintisi>(yol`/shops/${isletmeId}/stok/urun/${id}`)
          return (await yoksaNull(okunan))?.product
        },
      }),
    )
    return { id: onceki?.id ?? yeni?.id ?? '', onceki }
  }, stokAnahtari(isletmeId))
}

type UrunDegisikligi = Pick<StokUrunu, 'id'> & Partial<Omit<StokUrunu, 'qty'>>

/** The server takes a product whole, so what isn't changed here goes as it stands by now. */
export function useUrunDegistir() {
  const { api } = useOturum()
  const { id: isletmeId } = useIsletme()
  return useYazma(
    ({ id, ...degisen }: UrunDegisikligi) =>
      israrla(async () => {
        const { product } = await api.get<UrunAyrintisi>(yol`/shops/${isletmeId}/stok/urun/${id}`)
        const { qty, ...urun } = product
        await api.post(yol`/shops/${isletmeId}/stok/urun`, { ...urun, ...degisen })
      }),
    stokAnahtari(isletmeId),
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
  const nobette = useGonderimNobeti()
  const urunYolu = yol`/shops/${isletmeId}/stok/urun/${urunId}`
  return useYazma(async (islem: StokIslemi): Promise<IslemSonucu | undefined> => {
    let sonuc: IslemSonucu | undefined
    const onceki = await nobette(() =>
      dene(islem, {
        gonder: async (id, { tur, govde }) => {
          sonuc = await api.post<IslemSonucu>(`${urunYolu}/${tur}`, { id, ...govde })
        },
        bul: async (id) => {
          const { moves } = await api.get<UrunAyrintisi>(urunYolu)
          return moves.find((hareket) => hareket.id === id)
        },
      }),
    )
    return onceki ? { onceki } : sonuc
  }, stokAnahtari(isletmeId))
}
