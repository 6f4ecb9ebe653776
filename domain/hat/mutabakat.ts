import { Decimal } from 'decimal.js'
import { fmtDate, fmtTry, type TlTutar } from '../temel/bicim'
import { gunMu } from '../temel/gun'
import { tlSayi, tlYaz } from '../temel/para'
import type { MutabakatKaydi } from './cevaplar'

// What an operator owes for a month beside what it has paid in, and the same for each member's share.

export type MutabakatDurumu = 'yok' | 'bekliyor' | 'eksik' | 'tam' | 'fazla'

export const MUTABAKAT_ETIKET: Readonly<Record<MutabakatDurumu, string>> = {
  yok: 'Satış yok',
  bekliyor: 'Girilmedi',
  eksik: 'Eksik',
  tam: 'Tam',
  fazla: 'Fazla',
}

export function mutabakat(
  beklenen: TlTutar,
  gelen: TlTutar,
  kayitSayisi: number,
): { durum: MutabakatDurumu; fark: TlTutar } {
  const fark = new Decimal(gelen).minus(beklenen)
  const durum = () => {
    if (kayitSayisi === 0) return Number(beklenen) ? 'bekliyor' : 'yok'
    if (fark.isZero()) return 'tam'
    return fark.isNeg() ? 'eksik' : 'fazla'
  }
  return { durum: durum(), fark: tlYaz(fark) }
}

interface OdemeGirisi {
  tutar: string
  /** "2026-03-05"; empty when none was typed. */
  tarih: string
  not: string
  /** Takes off what an earlier entry has too much. */
  duzeltme: boolean
}

export const ODEME_NOTU = { enAz: 3, enCok: 200 } as const

export function odemeHatasi(
  { tutar, tarih, not, duzeltme }: OdemeGirisi,
  bugun: string,
): string | null {
  if (!tlSayi(tutar)?.gt(0)) return 'Tutarı yazın.'
  if (!gunMu(tarih)) return 'Tarihi seçin.'
  if (tarih > bugun) return 'Tarih bugünden ileri olamaz.'
  const boy = not.trim().length
  if (duzeltme && boy < ODEME_NOTU.enAz) return 'Düzeltmenin sebebini yazın.'
  if (boy > 0 && boy < ODEME_NOTU.enAz) return `Not en az ${ODEME_NOTU.enAz} harf olmalı.`
  return boy > ODEME_NOTU.enCok ? `Not en çok ${ODEME_NOTU.enCok} harf olabilir.` : null
}

/** What `odemeHatasi` has passed, as it is sent. */
export function odemeTutari(tutar: string, duzeltme: boolean): TlTutar {
  const okunan = tlSayi(tutar) ?? new Decimal(0)
  return tlYaz(duzeltme ? okunan.neg() : okunan)
}

/** "5 Nisan 2026 · 1.500,00 ₺ · Ekstre" */
export const odemeMetni = ({ paidOn, amount, note }: MutabakatKaydi): string =>
  [fmtDate(paidOn), fmtTry(amount), note].filter(Boolean).join(' · ')
