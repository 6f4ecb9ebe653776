import { PUBLIC_ESTIMATE_REASON_TEXT } from '@/contract/metinler'
import { fmtDate, fmtTryAralik, fmtTryKisa, type TelefonumKaydi, tablodan } from '@/domain'

// An owned phone in the words of its list.

export function degerBasligi({ value }: Pick<TelefonumKaydi, 'value'>): string {
  return value ? `Yaklaşık ${fmtTryKisa(value.midTry)}` : 'Değer şu an hesaplanamıyor'
}

type Deger = Pick<TelefonumKaydi, 'active' | 'value' | 'valueReason' | 'change'>

export function degerMetni({ active, value, valueReason, change }: Deger): string {
  if (!active) return 'Bu model listeden kalktı; değer takibi durdu.'
  if (!value) {
    const yok = 'Bu model için tahmin yok.'
    return valueReason ? tablodan(PUBLIC_ESTIMATE_REASON_TEXT, valueReason, yok) : yok
  }
  const odenen = `Varnocular ${fmtTryAralik(value.minTry, value.maxTry)} öder`
  return change ? `${odenen} · ${degisimMetni(change)}` : odenen
}

function degisimMetni({ pct, base }: NonNullable<TelefonumKaydi['change']>): string {
  const isaret = pct > 0 ? '+' : pct < 0 ? '−' : ''
  const dayanaklar = { purchase: ' alış fiyatına göre', added: ' eklediğinizden beri' }
  return `${isaret}%${Math.abs(pct)}${tablodan(dayanaklar, base, '')}`
}

type Alis = Pick<TelefonumKaydi, 'purchasedOn' | 'purchasePriceTry'>

export function alisMetni({ purchasedOn, purchasePriceTry }: Alis): string {
  const gun = fmtDate(purchasedOn)
  return purchasePriceTry ? `${gun} · ${fmtTryKisa(purchasePriceTry)}` : gun
}

type Garanti = Pick<TelefonumKaydi, 'warrantyUntil' | 'warrantyDaysLeft'>

export function garantiMetni({ warrantyUntil, warrantyDaysLeft }: Garanti): string {
  if (!warrantyUntil) return 'Girilmedi'
  const kalan = warrantyDaysLeft ?? 0
  const durum = kalan < 0 ? 'bitti' : kalan === 0 ? 'bugün bitiyor' : `${kalan} gün kaldı`
  return `${fmtDate(warrantyUntil)} · ${durum}`
}
