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
import type { useRaflar } from './useRaflar'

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

type Raflar = Pick<ReturnType<typeof useRaflar>, 'yenidenBak'>

/** The counter finds one product under a code, so a second one would never be sold. */
export const ayniBarkodlu = (
  urunler: readonly StokUrunu[],
  { id, barcode }: Pick<StokUrunu, 'id' | 'barcode'>,
) => (barcode ? urunler.find((urun) => urun.barcode === barcode && urun.id !== id) : undefined)

async function barkoduDenetle(
  { yenidenBak }: Raflar,
  urun: Pick<StokUrunu, 'id' | 'barcode'>,
): Promise<void> {
  if (!urun.barcode) return
  const baska = ayniBarkodlu((await yenidenBak()) ?? [], urun)
  if (!baska) return
  const metin = `Bu barkod "${baska.name}" ürününde kayıtlı.`
  throw new ApiHatasi(409, 'barkod_kayitli', metin, [{ path: 'barcode', message: metin }])
}

export function useYeniUrun(raflar: Raflar) {
  const { api } = useOturum()
  const { id: isletmeId } = useIsletme()
  return useYeniKayit(
    {
      async gonder(id, urun: UrunGovdesi) {
        await barkoduDenetle(raflar, { id, barcode: urun.barcode })
        await api.post(yol`/shops/${isletmeId}/stok/urun`, { id, ...urun })
      },
      bul: async (id) => {
        const okunan = api.get<UrunAyrintisi>(yol`/shops/${isletmeId}/stok/urun/${id}`)
        return (await yoksaNull(okunan))?.product
      },
    },
    stokAnahtari(isletmeId),
  )
}

export function useUrunDegistir(urunId: string, raflar?: Raflar) {
  const { api } = useOturum()
  const { id: isletmeId } = useIsletme()
  return useYazma(
    async (degisen: Partial<StokUrunu>) => {
      const { barcode = null } = degisen
      if (raflar) await barkoduDenetle(raflar, { id: urunId, barcode })
      return kaydiDegistir<StokUrunu>(degisen, {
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
      })
    },
    stokAnahtari(isletmeId),
    { gorunur: raflar === undefined, konu: `urun ${urunId}` },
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
