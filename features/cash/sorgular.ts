import { buildAad, yeniKimlik } from '@/crypto'
import {
  type GunSonuFormuSonucu,
  type KasaFormuSonucu,
  type KasaHareketi,
  type KasaKategorisi,
  type KasaToplami,
  type KasaYonu,
  type SabitGider,
  type SabitGiderFormuSonucu,
  sabitGiderOzeti,
  type TlTutar,
} from '@/domain'
import { icerikleriAc, icerikMuhurle, useAnahtarla, useYeniKayit } from '@/features/records'
import { useIsletme, useOturum, yol } from '@/session'
import { useOkuma, useYazma } from '@/ui'

// --- What the server tells

export interface KasaKatalogu {
  /** Whether the signed-in member is the shop's owner. */
  owner: boolean
  /** The server's business day, which decides what may still be entered. */
  today: string
  categories: KasaKategorisi[]
}

export interface KasaGunu<Hareket = AcilanHareket> {
  moves: Hareket[]
  totals: KasaToplami
  expectedCash: TlTutar | null
  closed: boolean
  closing: KasaSayimi | null
  lastClosed: string | null
}

interface HareketIcerigi {
  not: string
}

/** A move with its note, which is null where there is none or it doesn't open here. */
export type AcilanHareket = KasaHareketi & { ic: HareketIcerigi | null }

interface KasaSayimi {
  countedTry: TlTutar
  expectedTry: TlTutar
  diffTry: TlTutar
  reason: string | null
}

export interface KasaAyi {
  totals: Pick<KasaToplami, 'giris' | 'cikis' | 'net'>
  canceled: number
  closings: number
  closingDiff: TlTutar
  byCategory: { id: string; name: string; dir: KasaYonu; count: number; total: TlTutar }[]
  byDay: { day: string; giris: TlTutar; cikis: TlTutar }[]
}

// --- Reads

/** Everything that moves money invalidates this. */
export const kasaAnahtari = (isletmeId: string) => ['shop', isletmeId, 'kasa'] as const

/** The move is part of the seal, so a note copied to another one doesn't open. */
const kasaAad = (isletmeId: string, hareketId: string) =>
  buildAad({ table: 'stock_cash_moves', rowId: hareketId, shopId: isletmeId, schemaVersion: 1 })

export function useKasaKatalog() {
  const { api } = useOturum()
  const { id } = useIsletme()
  return useOkuma({
    queryKey: [...kasaAnahtari(id), 'katalog'],
    queryFn: () => api.get<KasaKatalogu>(yol`/shops/${id}/kasa/katalog`),
  })
}

interface SabitGiderCevabi {
  items: SabitGider[]
  today: string
}

/** What is due rests on the server's day. Where that can't be read, the whole read has failed. */
const vadeleriyle = (cevap: SabitGiderCevabi) => ({
  ...cevap,
  ozet: sabitGiderOzeti(cevap.items, cevap.today),
})

export type SabitGiderler = ReturnType<typeof vadeleriyle>

export function useSabitGider(enabled = true) {
  const { api } = useOturum()
  const { id } = useIsletme()
  return useOkuma({
    queryKey: [...kasaAnahtari(id), 'sabit'],
    queryFn: () => api.get<SabitGiderCevabi>(yol`/shops/${id}/kasa/sabit`),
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
    queryFn: async (): Promise<KasaGunu> => {
      const cevap = await api.get<KasaGunu<KasaHareketi>>(yol`/shops/${id}/kasa/gun/${gun}`)
      const moves = await icerikleriAc<HareketIcerigi, KasaHareketi>(
        sifreAcik ? anahtarla : null,
        cevap.moves,
        (hareket) => kasaAad(id, hareket.id),
      )
      return { ...cevap, moves }
    },
    enabled,
  })
}

export function useKasaAyi(ay: string) {
  const { api } = useOturum()
  const { id } = useIsletme()
  return useOkuma({
    queryKey: [...kasaAnahtari(id), 'ay', ay],
    queryFn: () => api.get<KasaAyi>(yol`/shops/${id}/kasa/ay/${ay}`),
  })
}

// --- Writes

type YeniHareket = Pick<KasaFormuSonucu, 'icerik'> & {
  govde: NonNullable<KasaFormuSonucu['govde']>
}

/** Moves are entered on the server's business day, so that is where an earlier attempt lies. */
export function useYeniHareket(bugun: string) {
  const { api } = useOturum()
  const { id: isletmeId } = useIsletme()
  const anahtarla = useAnahtarla()
  return useYeniKayit(
    {
      gonder: async (id, { govde, icerik }: YeniHareket) => {
        const muhurlu = await icerikMuhurle(anahtarla, kasaAad(isletmeId, id), icerik)
        await api.post(yol`/shops/${isletmeId}/kasa/hareket`, { id, ...govde, ...muhurlu })
      },
      bul: async (id) => {
        const { moves } = await api.get<KasaGunu<KasaHareketi>>(
          yol`/shops/${isletmeId}/kasa/gun/${bugun}`,
        )
        return moves.find((hareket) => hareket.id === id)
      },
    },
    kasaAnahtari(isletmeId),
  )
}

export function useHareketIptal(hareketId: string) {
  const { api } = useOturum()
  const { id } = useIsletme()
  return useYazma(
    (reason: string) => api.post(yol`/shops/${id}/kasa/hareket/${hareketId}/iptal`, { reason }),
    kasaAnahtari(id),
  )
}

export function useGunuKapat(gun: string) {
  const { api } = useOturum()
  const { id } = useIsletme()
  return useYazma(
    (sayim: NonNullable<GunSonuFormuSonucu['govde']>) =>
      api.post(yol`/shops/${id}/kasa/gun/${gun}/kapat`, sayim),
    kasaAnahtari(id),
  )
}

/** Without an id the category is a new one. */
export function useKategoriYaz() {
  const { api } = useOturum()
  const { id } = useIsletme()
  return useYazma(
    (kategori: Pick<KasaKategorisi, 'dir' | 'name'> | KasaKategorisi) =>
      api.post(yol`/shops/${id}/kasa/kategori`, kategori),
    kasaAnahtari(id),
  )
}

/** Fixed expenses show on the home screen and in the month's profit as well. */
const isletmeAnahtari = (isletmeId: string) => ['shop', isletmeId] as const

type SabitGiderKaydi =
  | NonNullable<SabitGiderFormuSonucu['govde']>
  | (Pick<SabitGider, 'id' | 'amountTry' | 'method' | 'dayOfMonth'> & { active?: boolean })

/** Without an id the expense is a new one. */
export function useSabitGiderYaz() {
  const { api } = useOturum()
  const { id } = useIsletme()
  return useYazma(
    (gider: SabitGiderKaydi) => api.post(yol`/shops/${id}/kasa/sabit`, gider),
    isletmeAnahtari(id),
  )
}

interface SabitGiderIsareti {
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
    ({ giderId, ay, is }: SabitGiderIsareti) =>
      api.post(yol`/shops/${id}/kasa/sabit/${giderId}/isaret`, {
        month: ay,
        action: is,
        ...(is === 'ode' && { moveId: yeniKimlik() }),
      }),
    isletmeAnahtari(id),
  )
}
