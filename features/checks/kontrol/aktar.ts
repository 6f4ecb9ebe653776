import type { Fatura, ImeiCheckResult, KisiIcerigi, SorguBaglami } from '@/domain'

const SORGU_TASIMA_MS = 20 * 60_000

interface TasinanSorgu {
  sonuc: ImeiCheckResult
  baglam: SorguBaglami
  /** When the network was asked. */
  zaman: number
}

/** A customer for whom a phone is kept. */
interface Ayiran {
  imei1: string
  kisi: KisiIcerigi
}

let fatura: Fatura | null = null
let ayiran: Ayiran | null = null
let sorgu: TasinanSorgu | null = null
let barkodlar: string[] = []

/**
 * Hands an invoice, products' codes, a finished check or a phone's buyer to the next screen, once. A screen's address
 * names no customer: it may be kept.
 */
export const aktar = {
  faturaKoy(yeni: Fatura): void {
    fatura = yeni
  },

  faturaAl(): Fatura | null {
    const alinan = fatura
    fatura = null
    return alinan
  },

  ayiranKoy(yeni: Ayiran): void {
    ayiran = yeni
  },

  /** Gives only the customer of this very phone, and forgets any other. */
  ayiranAl(imei1: string): KisiIcerigi | null {
    const alinan = ayiran
    ayiran = null
    return alinan?.imei1 === imei1 ? alinan.kisi : null
  },

  barkodKoy(yeni: string): void {
    barkodlar.push(yeni)
  },

  /** A reader is faster than screens are. */
  barkodlariAl(): readonly string[] {
    const alinanlar = barkodlar
    barkodlar = []
    return alinanlar
  },

  sorguKoy(sonuc: ImeiCheckResult, baglam: SorguBaglami, zaman: number): void {
    sorgu = { sonuc, baglam, zaman }
  },

  /** Gives only a recent check of this very phone for this purpose, and forgets any other. */
  sorguAl(
    imei1: string,
    baglam: SorguBaglami,
    simdi: number,
  ): Pick<TasinanSorgu, 'sonuc' | 'zaman'> | null {
    const alinan = sorgu
    sorgu = null
    if (alinan?.sonuc.imei1 !== imei1 || alinan.baglam !== baglam) return null
    const { sonuc, zaman } = alinan
    return simdi - zaman <= SORGU_TASIMA_MS ? { sonuc, zaman } : null
  },
}
