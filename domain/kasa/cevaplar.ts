import type { TlTutar } from '../temel/bicim'
import type { Gelen } from '../temel/gelen'
import type { KasaHareketi, KasaKategorisi, KasaToplami, KasaYonu } from './hareket'
import type { SabitGider } from './sabitGider'

// What the server tells of the cash book.

export interface KasaKatalogu {
  /** Whether the signed-in member is the shop's owner. */
  owner: boolean
  /** The server's business day, which decides what may still be entered. */
  today: string
  categories: KasaKategorisi[]
}

/** A day as this member may see it: the owner's has every move, others find their own. */
export interface KasaGunu<Hareket = KasaHareketi> {
  moves: Hareket[]
  totals: KasaToplami
  expectedCash: TlTutar | null
  closed: boolean
  closing: KasaSayimi | null
  lastClosed: string | null
}

export interface KasaSayimi {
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
  byCategory: { id: string; name: string; dir: Gelen<KasaYonu>; count: number; total: TlTutar }[]
  byDay: { day: string; giris: TlTutar; cikis: TlTutar }[]
}

export interface SabitGiderListesi {
  items: SabitGider[]
  today: string
}
