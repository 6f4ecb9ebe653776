import type { ZodType } from 'zod'
import type { Izin } from '@/domain'
import type { Veritabani } from './veritabani'

export type Metot = 'GET' | 'POST' | 'PUT' | 'PATCH' | 'DELETE'

/** What a call may carry. Anything a schema doesn't name never reaches the handler. */
interface Kural<G = undefined, S = undefined> {
  govde?: ZodType<G>
  sorgu?: ZodType<S>
  /** Raw bytes instead of JSON, at most this many. */
  enCokBayt?: number
}

/** Who may call: checked in one place, in the same step that then acts. */
export interface IsletmeKurali<G = undefined, S = undefined> extends Kural<G, S> {
  sahip?: true
  modul?: string
  /** One of these is enough. */
  izin?: Izin | readonly Izin[]
}

export interface Istek<G = undefined, S = undefined> {
  db: Veritabani
  /** The moment of the call, in milliseconds. */
  simdi: number
  /** Path values by name, decoded. */
  yol: Record<string, string>
  sorgu: S
  govde: G
  bayt: Uint8Array
  /** Base address under which the caller reached the server. */
  adres: string
  /** Network address of the caller, whom no account may name. */
  arayan: string
}

export interface HesapIstegi<G = undefined, S = undefined> extends Istek<G, S> {
  kullaniciId: string
  oturumId: string
}

export type Rol = 'owner' | 'staff' | 'technician'

export interface IsletmeIstegi<G = undefined, S = undefined> extends HesapIstegi<G, S> {
  isletmeId: string
  rol: Rol
  /** Whether they may report phones. */
  bildirir: boolean
  /** Permission keys the member holds in this shop. */
  izinler: ReadonlySet<Izin>
  /** Modules that are switched on. */
  moduller: ReadonlySet<string>
}

/** A reply that isn't JSON: a file, a logo, a page. */
export class Dosya {
  constructor(
    readonly bayt: Uint8Array | string,
    readonly tur: string,
    readonly basliklar: Record<string, string> = {},
    readonly durum: 200 | 302 = 200,
  ) {}
}

/** Handlers are synchronous: a write runs whole inside one transaction. Nothing returned means 204. */
export type Isleyici<I> = (istek: I) => unknown

type Erisim = 'acik' | 'hesap' | 'isletme'

export interface YolKaydi {
  metot: Metot
  yol: string
  erisim: Erisim
  kural: IsletmeKurali<unknown, unknown>
  isle: Isleyici<IsletmeIstegi<unknown, unknown>>
}

/** Collects the calls of the path families. Shop calls are written without their "/shops/:shopId". */
export class Yollar {
  readonly kayitlar: YolKaydi[] = []

  /** Without a token. */
  acik<G = undefined, S = undefined>(
    metot: Metot,
    yol: string,
    kural: Kural<G, S>,
    isle: Isleyici<Istek<G, S>>,
  ): void {
    this.ekle(metot, yol, 'acik', kural, isle)
  }

  /** With any signed-in account. */
  hesap<G = undefined, S = undefined>(
    metot: Metot,
    yol: string,
    kural: Kural<G, S>,
    isle: Isleyici<HesapIstegi<G, S>>,
  ): void {
    this.ekle(metot, yol, 'hesap', kural, isle)
  }

  /** With an active membership of the shop, and what the rule asks for. */
  isletme<G = undefined, S = undefined>(
    metot: Metot,
    yol: string,
    kural: IsletmeKurali<G, S>,
    isle: Isleyici<IsletmeIstegi<G, S>>,
  ): void {
    this.ekle(metot, `/shops/:shopId${yol}`, 'isletme', kural, isle)
  }

  private ekle(metot: Metot, yol: string, erisim: Erisim, kural: unknown, isle: unknown): void {
    this.kayitlar.push({ metot, yol, erisim, kural, isle } as YolKaydi)
  }
}

/** Work that comes round at its time, without anybody asking. */
export interface Is {
  ad: string
  /** In milliseconds: an hour or a day. */
  her: number
  /** How long after the full hour, or after midnight in Istanbul. */
  sonra: number
  yap: (db: Veritabani, simdi: number) => void
}

/** One path family: its tables, its calls and its jobs. */
export interface Aile {
  sema: string
  isler?: readonly Is[]
  yollar: (yol: Yollar) => void
}
