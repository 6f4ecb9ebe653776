import { useState } from 'react'
import {
  fmtAdet,
  islemdenMi,
  type StokHareketi,
  type StokIslemi,
  type StokKatalogu,
  type StokKategorisi,
  type StokUrunu,
  type UrunAyrintisi,
  type UrunGovdesi,
} from '@/domain'
import {
  adYaz,
  formuEkle,
  kaydiDegistir,
  type Nobet,
  stokAnahtari,
  useYeniKayit,
} from '@/features/records'
import { ApiHatasi, type Istemci, useIsletme, useOturum, yoksaNull, yol } from '@/session'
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
    { konu: `stok kategori ${id}`, hangi: ({ name }) => name },
  )
}

export function useYeniUrun() {
  const { api } = useOturum()
  const { id: isletmeId } = useIsletme()
  return useYeniKayit(
    {
      gonder: (id, urun: UrunGovdesi) =>
        api.post(yol`/shops/${isletmeId}/stok/urun`, { id, ...urun }),
      bul: async (id) => {
        const okunan = api.get<UrunAyrintisi>(yol`/shops/${isletmeId}/stok/urun/${id}`)
        return (await yoksaNull(okunan))?.product
      },
    },
    stokAnahtari(isletmeId),
  )
}

export function useUrunDegistir(urunId: string) {
  const { api } = useOturum()
  const { id: isletmeId } = useIsletme()
  return useYazma(
    (degisen: Partial<StokUrunu>) =>
      kaydiDegistir<StokUrunu>(degisen, {
        async oku() {
          const adres = yol`/shops/${isletmeId}/stok/urun/${urunId}`
          return (await api.get<UrunAyrintisi>(adres)).product
        },
        yaz: ({ id, categoryId, name, barcode, sellTry, buyTry, minQty, active }) =>
          api.post(yol`/shops/${isletmeId}/stok/urun`, {
            id,
            categoryId,
            name,
            barcode,
            sellTry,
            buyTry,
            minQty,
            active,
            // How many there are changes through moves alone.
          } satisfies Omit<StokUrunu, 'qty'>),
      }),
    stokAnahtari(isletmeId),
    { konu: `urun ${urunId}` },
  )
}

/** Something was sold or came in since somebody has counted. */
export const ADET_DEGISTI = 'adet_degisti'

type GorulenIslem = StokIslemi & {
  /** How many the record had when this was typed. */
  gorulen: number
}

type IslemCevabi = { qty: number } | { diff: number }

/** How many there are now, how far a count was off, or what an earlier attempt had written already. */
export type IslemSonucu = IslemCevabi | { onceki: StokHareketi }

/**
 * For one move: whoever enters the next one needs this anew. The server would take a repeated one for the
 * next as well, so what an unanswered try left there is known by what it says.
 */
export function useStokIslemi(urunId: string, nobet: Nobet) {
  const { api } = useOturum()
  const { id: isletmeId } = useIsletme()
  const [yaz] = useState(() => islemYazici(api, yol`/shops/${isletmeId}/stok/urun/${urunId}`))
  return useYeniKayit(yaz, stokAnahtari(isletmeId), { nobet })
}

function islemYazici(api: Istemci, urunYolu: string) {
  let urun: UrunAyrintisi | undefined
  let cevap: IslemCevabi | undefined
  /** Stands in for an answer that got lost. */
  let yazilan: StokHareketi | undefined
  const ekle = formuEkle<StokHareketi, GorulenIslem>({
    async oku() {
      urun = await api.get<UrunAyrintisi>(urunYolu)
      return urun.moves
    },
    async ekle({ tur, govde, gorulen }) {
      const { qty } = urun?.product ?? { qty: gorulen }
      if (tur === 'sayim' && qty !== gorulen) {
        throw new ApiHatasi(
          409,
          ADET_DEGISTI,
          `Siz sayarken stok değişti: kayıtta şimdi ${fmtAdet(qty)} var. Farka yeniden bakıp kaydedin.`,
        )
      }
      cevap = await api.post<IslemCevabi>(`${urunYolu}/${tur}`, govde)
    },
    ayni(hareket, islem) {
      if (!urun || !islemdenMi(hareket, islem, urun)) return false
      yazilan = hareket
      return true
    },
  })
  return async (islem: GorulenIslem): Promise<IslemSonucu> => {
    const onceki = await ekle(islem)
    if (onceki) return { onceki }
    if (cevap) return cevap
    return islem.tur === 'giris' ? { qty: urun?.product.qty ?? 0 } : { diff: yazilan?.qty ?? 0 }
  }
}
