import { useMutation, useQuery, useQueryClient } from '@tanstack/react-query'
import { useIsFocused } from 'expo-router'
import { buildAad } from '@/crypto'
import type {
  KasaHareketi,
  KasaKategorisi,
  KasaToplami,
  KasaYonu,
  SabitGider,
  TlTutar,
} from '@/domain'
import { icerikleriAc } from '@/features/records'
import { useIsletme, useOturum, yol } from '@/session'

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

/** A move with its note, which is null where there is none or it doesn't open here. */
export type AcilanHareket = KasaHareketi & { ic: { not: string } | null }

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

// --- Reads. A screen that comes back into view reads again.

/** Everything that moves money invalidates this. */
export const kasaAnahtari = (isletmeId: string) => ['shop', isletmeId, 'kasa'] as const

/** The move is part of the seal, so a note copied to another one doesn't open. */
export const kasaAad = (isletmeId: string, hareketId: string) =>
  buildAad({ table: 'stock_cash_moves', rowId: hareketId, shopId: isletmeId, schemaVersion: 1 })

export function useKasaKatalog() {
  const { api } = useOturum()
  const { id } = useIsletme()
  return useQuery({
    queryKey: [...kasaAnahtari(id), 'katalog'],
    queryFn: () => api.get<KasaKatalogu>(yol`/shops/${id}/kasa/katalog`),
    subscribed: useIsFocused(),
  })
}

export function useSabitGider(enabled: boolean) {
  const { api } = useOturum()
  const { id } = useIsletme()
  return useQuery({
    queryKey: [...kasaAnahtari(id), 'sabit'],
    queryFn: () => api.get<{ items: SabitGider[]; today: string }>(yol`/shops/${id}/kasa/sabit`),
    enabled,
    subscribed: useIsFocused(),
  })
}

/** One day; its notes are opened when `sifreAcik` says that this phone may. */
export function useKasaGunu(gun: string, sifreAcik: boolean, enabled = true) {
  const { api, kullanici } = useOturum()
  const { id } = useIsletme()
  return useQuery({
    queryKey: [...kasaAnahtari(id), 'gun', gun, sifreAcik],
    queryFn: async (): Promise<KasaGunu> => {
      const gunu = await api.get<KasaGunu<KasaHareketi>>(yol`/shops/${id}/kasa/gun/${gun}`)
      const acan = { api, kullaniciId: kullanici?.id ?? '', isletmeId: id, sifreAcik }
      return {
        ...gunu,
        moves: await icerikleriAc(acan, gunu.moves, (hareket) => kasaAad(id, hareket.id)),
      }
    },
    enabled,
    subscribed: useIsFocused(),
  })
}

export function useKasaAyi(ay: string) {
  const { api } = useOturum()
  const { id } = useIsletme()
  return useQuery({
    queryKey: [...kasaAnahtari(id), 'ay', ay],
    queryFn: () => api.get<KasaAyi>(yol`/shops/${id}/kasa/ay/${ay}`),
    subscribed: useIsFocused(),
  })
}

// --- Writes

/** Has the cash book read again. */
export function useKasayiTazele() {
  const onbellek = useQueryClient()
  const { id } = useIsletme()
  return () => void onbellek.invalidateQueries({ queryKey: kasaAnahtari(id) })
}

/** A write to the cash book. After a failure it is read again too: the server may have heard it. */
export function useKasaYazma<Girdi = void>(yaz: (girdi: Girdi) => Promise<unknown>) {
  return useMutation({ mutationFn: yaz, onSettled: useKasayiTazele() })
}
