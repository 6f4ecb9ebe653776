import { buildAad, yeniKimlik } from '@/crypto'
import {
  bugun,
  fmtTry,
  gunKaydir,
  type KapanisFormuSonucu,
  type KasaFormuSonucu,
  type KasaGunu,
  type KasaHareketi,
  type KasaKategorisi,
  kasaAad,
  type SabitGider,
  type SabitGiderFormuSonucu,
  type SabitGiderListesi,
  sabitGiderOzeti,
  type TlTutar,
} from '@/domain'
import {
  adYaz,
  icerikleriAc,
  icerikMuhurle,
  kasaAnahtari,
  kasaAyiniOku,
  kasaGununuOku,
  kasaKatalogunuOku,
  kaydiDegistir,
  useAnahtarla,
  useYeniKayit,
} from '@/features/records'
import { ApiHatasi, birKez, isletmeAnahtari, useIsletme, useOturum, yol } from '@/session'
import { useOkuma, useYazma } from '@/ui'

interface HareketIcerigi {
  not: string
}

/** A move with its note, which is null where there is none or it doesn't open here. */
export type AcilanHareket = KasaHareketi & { ic: HareketIcerigi | null }

type AcilanGun = KasaGunu<AcilanHareket>

// --- Reads

export function useKasaKatalog() {
  const { api } = useOturum()
  const { id } = useIsletme()
  return useOkuma({
    queryKey: [...kasaAnahtari(id), 'katalog'],
    queryFn: () => kasaKatalogunuOku(api, id),
  })
}

/** What is due rests on the server's day. Where that can't be read, the whole read has failed. */
const vadeleriyle = (cevap: SabitGiderListesi) => ({
  ...cevap,
  ozet: sabitGiderOzeti(cevap.items, cevap.today),
})

export type SabitGiderler = ReturnType<typeof vadeleriyle>

export function useSabitGider(enabled = true) {
  const { api } = useOturum()
  const { id } = useIsletme()
  return useOkuma({
    queryKey: [...kasaAnahtari(id), 'sabit'],
    queryFn: () => api.get<SabitGiderListesi>(yol`/shops/${id}/kasa/sabit`),
    select: vadeleriyle,
    enabled,
  })
}

/** One day; its notes are opened when `sifreAcik` says that this phone may. */
export function useKasaGunu(gun: string, sifreAcik: boolean, enabled = true) {
  const { api } = useOturum()
  const { id } = useIsletme()
  const anahtarla = useAnahtarla()
  return useOkuma({
    queryKey: [...kasaAnahtari(id), 'gun', gun, sifreAcik],
    queryFn: async (): Promise<AcilanGun> => {
      const cevap = kasaGununuOku(api, id, gun)
      const moves = await icerikleriAc<HareketIcerigi, KasaHareketi>(
        sifreAcik ? anahtarla : null,
        cevap.then(({ moves }) => moves),
        { not: '' },
        (hareket) => buildAad(kasaAad(id, hareket.id)),
      )
      return { ...(await cevap), moves }
    },
    enabled,
  })
}

export function useKasaAyi(ay: string) {
  const { api } = useOturum()
  const { id } = useIsletme()
  return useOkuma({
    queryKey: [...kasaAnahtari(id), 'ay', ay],
    queryFn: () => kasaAyiniOku(api, id, ay),
  })
}

// --- Writes

type YeniHareket = Pick<KasaFormuSonucu, 'icerik'> & {
  govde: NonNullable<KasaFormuSonucu['govde']>
}

export function useYeniHareket() {
  const { api } = useOturum()
  const { id: isletmeId } = useIsletme()
  const anahtarla = useAnahtarla()
  return useYeniKayit(
    {
      gonder: async (id, { govde, icerik }: YeniHareket) => {
        const muhurlu = await icerikMuhurle(anahtarla, buildAad(kasaAad(isletmeId, id)), icerik)
        await api.post(yol`/shops/${isletmeId}/kasa/hareket`, { id, ...govde, ...muhurlu })
      },
      bul: async (id) => {
        // Midnight may have passed between the attempts.
        for (const gun of [bugun(), gunKaydir(bugun(), -1)]) {
          const { moves } = await kasaGununuOku(api, isletmeId, gun)
          const hareket = moves.find((aday) => aday.id === id)
          if (hareket) return hareket
        }
      },
    },
    kasaAnahtari(isletmeId),
  )
}

/** Whoever was faster on another phone has cancelled it as well. */
export function useHareketIptal(gun: string, hareketId = '') {
  const { api } = useOturum()
  const { id } = useIsletme()
  return useYazma(
    (reason: string) =>
      birKez<unknown>(
        () => api.post(yol`/shops/${id}/kasa/hareket/${hareketId}/iptal`, { reason }),
        async () => {
          const { moves } = await kasaGununuOku(api, id, gun)
          return moves.find((hareket) => hareket.id === hareketId && hareket.canceledAt)
        },
      ),
    kasaAnahtari(id),
    { gorunur: true, konu: `iptal ${hareketId}` },
  )
}

type Sayim = NonNullable<KapanisFormuSonucu['govde']> & {
  /** The cash that was expected when the drawer was counted. */
  beklenen: TlTutar
}

/**
 * A day is closed once. One that stands closed with this very count was closed by this. The server works out the
 * difference for itself, so it isn't asked while others still enter cash.
 */
export function useGunuKapat(gun: string) {
  const { api } = useOturum()
  const { id } = useIsletme()
  const oku = () => kasaGununuOku(api, id, gun)
  return useYazma(
    async ({ beklenen, ...sayim }: Sayim) => {
      const { closed, expectedCash } = await oku()
      const simdiki = expectedCash ?? '0.00'
      if (!closed && simdiki !== beklenen) {
        throw new ApiHatasi(
          409,
          BEKLENEN_DEGISTI,
          `Siz sayarken kasaya hareket girildi: şimdi ${fmtTry(simdiki)} bekleniyor. Farka yeniden bakıp kaydedin.`,
        )
      }
      return birKez<unknown>(
        () => api.post(yol`/shops/${id}/kasa/gun/${gun}/kapat`, sayim),
        async () => {
          const { closing } = await oku()
          return closing?.countedTry === sayim.countedTry ? closing : undefined
        },
      )
    },
    kasaAnahtari(id),
    { konu: `kapanis ${id} ${gun}` },
  )
}

export const BEKLENEN_DEGISTI = 'beklenen_degisti'

/** Without an id the category is a new one. */
export function useKategoriYaz() {
  const { api } = useOturum()
  const { id } = useIsletme()
  return useYazma(
    (kategori: Pick<KasaKategorisi, 'dir' | 'name'> | KasaKategorisi) =>
      adYaz(kategori, {
        gonder: () => api.post(yol`/shops/${id}/kasa/kategori`, kategori),
        oku: async () => {
          const { categories } = await kasaKatalogunuOku(api, id)
          return categories.filter(({ dir }) => dir === kategori.dir)
        },
      }),
    kasaAnahtari(id),
    { konu: `kasa kategori ${id}`, hangi: ({ dir, name }) => `${dir} ${name}` },
  )
}

type YeniSabitGider = NonNullable<SabitGiderFormuSonucu['govde']>

/** What a fixed expense is written with once it is there. Its category stays. */
type YazilanGider = Omit<SabitGider, 'name' | 'categoryId' | 'thisMonth' | 'prevMonth'>

interface SabitGiderDegisikligi {
  giderId: string
  degisen: Partial<YazilanGider>
}

/** A fixed expense shows on the home screen and in the month's profit too. */
export function useSabitGiderYaz(is: string) {
  const { api } = useOturum()
  const { id } = useIsletme()
  const adres = yol`/shops/${id}/kasa/sabit`
  const giderler = async () => (await api.get<SabitGiderListesi>(adres)).items
  return useYazma(
    async (kayit: YeniSabitGider | SabitGiderDegisikligi) => {
      if ('giderId' in kayit) {
        return kaydiDegistir<YazilanGider>(kayit.degisen, {
          oku: async () =>
            (await giderler()).find(
              // One that has been stopped is opened first, or its new amount would never fall due.
              ({ id, active }) => id === kayit.giderId && (active || 'active' in kayit.degisen),
            ),
          yaz: ({ id, amountTry, method, dayOfMonth, active }) =>
            api.post(adres, {
              id,
              amountTry,
              method,
              dayOfMonth,
              active,
            } satisfies YazilanGider),
        })
      }
      return birKez<unknown>(
        () => api.post(adres, kayit),
        async () => {
          const alanlar = Object.entries({ active: true, ...kayit })
          return (await giderler()).find((duran) =>
            alanlar.every(([ad, deger]) => Object(duran)[ad] === deger),
          )
        },
      )
    },
    isletmeAnahtari(id),
    {
      konu: `sabit gider ${id}`,
      hangi: (kayit) => ('giderId' in kayit ? kayit.giderId : kayit.categoryId),
      is,
    },
  )
}

export interface SabitGiderIsareti {
  giderId: string
  /** "2026-12" */
  ay: string
  is: 'ode' | 'atla' | 'geri'
}

/** "ode" writes the expense to the cash book, once a month however often it is sent. */
export function useSabitGiderIsaretle() {
  const { api } = useOturum()
  const { id } = useIsletme()
  return useYazma(
    ({ giderId, ay, is }: SabitGiderIsareti) => {
      const isaret = { month: ay, action: is, ...(is === 'ode' && { moveId: yeniKimlik() }) }
      return api.post(yol`/shops/${id}/kasa/sabit/${giderId}/isaret`, isaret)
    },
    isletmeAnahtari(id),
    {
      gorunur: true,
      konu: `sabit gider isareti ${id}`,
      hangi: ({ giderId, ay }) => `${giderId} ${ay}`,
    },
  )
}
