import { Decimal } from 'decimal.js'
import type { TlTutar } from '../temel/bicim'
import { tlSayi, tlYaz } from '../temel/para'
import { type KasaHareketi, kasaKaynakAdi, kaynakEngeli } from './hareket'

// A day of the cash book: what may still change in it, and the count of the drawer that closes it.

interface KasaGunuDurumu {
  gun: string
  /** The business day of the server, not of the phone. */
  bugun: string
  /** Whether the day's count has been made. */
  kapali: boolean
}

export function hareketGirilir({ gun, bugun, kapali }: KasaGunuDurumu): boolean {
  return gun === bugun && !kapali
}

/** A past day can be counted late, but never a day that hasn't begun: it would take no moves. */
export function gunKapatilir({ gun, bugun, kapali }: KasaGunuDurumu): boolean {
  return gun <= bugun && !kapali
}

/** Whether the cash of a day has been counted, on that day or later. */
export const nakitSayildi = (gun: string, sonKapanan: string | null): boolean =>
  gun <= (sonKapanan ?? '')

/**
 * Why a day keeps a move as it is, null while it may still be cancelled. A later count has counted the cash of
 * earlier days as well, those that nobody closed: what was wrong in the book stands in its difference.
 */
export function gununEngeli(
  { method }: Pick<KasaHareketi, 'method'>,
  { gun, kapali, sonKapanan }: { gun: string; kapali: boolean; sonKapanan: string | null },
): string | null {
  if (kapali) return 'O günün kasası kapandı; hareketleri artık değişmez.'
  return method === 'nakit' && nakitSayildi(gun, sonKapanan)
    ? 'Bu nakit sonraki bir gün sonunda sayıldı; artık iptal edilmez. Yanlış girildiyse farkı o sayımda yazılı, yeniden girmeyin.'
    : null
}

export function hareketIptalEdilir(
  hareket: Pick<KasaHareketi, 'canceledAt' | 'source' | 'dir'>,
): boolean {
  // Of a source that only newer servers know, nobody can tell here what else would have to go back.
  const bilinir = !hareket.source || kasaKaynakAdi(hareket) !== null
  return !hareket.canceledAt && bilinir && !kaynakEngeli(hareket)
}

const EN_KISA_GEREKCE = 3

/** The reason for a cancellation or a difference; null when it says too little. */
export function gerekceOku(yazilan: string): string | null {
  const gerekce = yazilan.trim()
  return gerekce.length >= EN_KISA_GEREKCE ? gerekce : null
}

/** Counted minus expected: negative when cash is missing, null while the count can't be read. */
function kapanisFarki(beklenen: TlTutar, sayilan: string): TlTutar | null {
  const sayim = tlSayi(sayilan)
  return sayim && tlYaz(sayim.minus(beklenen))
}

export interface KapanisFormuSonucu {
  fark: TlTutar | null
  /** A difference asks for a reason. */
  farkVar: boolean
  /** Why the day can't be closed yet. */
  eksik: string | null
  govde: { countedTry: TlTutar; reason: string | null } | null
}

export function kapanisFormu(
  beklenen: TlTutar,
  { sayilan, gerekce }: { sayilan: string; gerekce: string },
): KapanisFormuSonucu {
  const sayim = tlSayi(sayilan)
  const fark = kapanisFarki(beklenen, sayilan)
  if (!sayim || !fark) {
    return { fark: null, farkVar: false, eksik: 'Kasadaki nakdi sayıp yazın.', govde: null }
  }
  const farkVar = !new Decimal(fark).isZero()
  const reason = farkVar ? gerekceOku(gerekce) : null
  if (farkVar && !reason) {
    const eksik = `Fark var; en az ${EN_KISA_GEREKCE} harflik gerekçe yazın.`
    return { fark, farkVar, eksik, govde: null }
  }
  return { fark, farkVar, eksik: null, govde: { countedTry: tlYaz(sayim), reason } }
}
