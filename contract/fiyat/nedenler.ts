import {
  fmtGunAy,
  hafizaMetni,
  type NewPriceRef,
  type PriceRefusal,
  type SuggestionReason,
  tablodan,
  type UsedBaseRef,
} from '@/domain'

// Why a price is missing, and what a price without direct data was worked out from.

/** For shops. */
export const SUGGESTION_REASON_TEXT: Readonly<Record<SuggestionReason, string>> = {
  no_rate: 'Döviz kuru alınamadı; öneri hesaplanmadı.',
  stale_rate: 'Döviz kuru güncel değil; öneri hesaplanmadı.',
  no_ref_price: 'Bu modelin güncel sıfır fiyatı katalogda yok.',
  no_used_base: 'Eski model: tavsiye fiyatı girilmemiş, ağda da yeterli işlem yok.',
  abroad_few: 'Yurt dışı cihazda son 30 günde yeterli işlem yok (en az 10 gerekir).',
  not_priceable: 'e-Devlet kaydı kayıp/çalıntı veya belirsiz olan cihaza fiyat önerilmez.',
  missing_factor: 'Bu durum için fiyat çarpanı tanımlı değil.',
  invalid_input: 'Girilen bilgilerden biri geçersiz.',
  no_factors: 'Fiyat çarpanları henüz tanımlanmadı.',
  no_family: 'Bu model için değer kaybı eğrisi tanımlanmadı.',
}

/** For guests. */
export const PUBLIC_ESTIMATE_REASON_TEXT: Readonly<Record<SuggestionReason, string>> = {
  no_rate: 'Döviz kuru şu an alınamadı; biraz sonra yeniden deneyin.',
  stale_rate: 'Döviz kuru güncel değil; biraz sonra yeniden deneyin.',
  no_ref_price: 'Bu modelin güncel sıfır fiyatı yok; tahmin yapılamadı.',
  no_used_base: 'Bu model için henüz yeterli ikinci el verisi yok; tahmin yapılamadı.',
  abroad_few: 'Yurt dışı cihazda son 30 günde yeterli alış-satış yok; tahmin yapılamadı.',
  not_priceable: 'Kaydı kayıp/çalıntı ya da belirsiz görünen cihaza fiyat tahmini yapılmaz.',
  missing_factor: 'Seçtiğiniz durum için tahmin yapılamıyor.',
  invalid_input: 'Girilen bilgilerden biri geçersiz.',
  no_factors: 'Fiyat tahmini henüz hazır değil.',
  no_family: 'Bu model için henüz tahmin yapılamıyor.',
}

/** Why a model's loss of value over a year is missing. */
export const LOSS_REASON_TEXT = {
  aile_yok: 'Bu model için henüz tahmin yok',
  cikis_yok: 'Çıkış tarihi bilinmiyor',
  eski: 'Bu yaştaki model için tahmin yok',
} as const

export function suggestionReasonText({
  reason,
  detail,
}: Pick<PriceRefusal, 'reason' | 'detail'>): string {
  if (reason === 'abroad_few' && detail && /^\d+\/\d+$/.test(detail)) {
    return `Yurt dışı cihazda son 30 günde yeterli işlem yok (${detail}).`
  }
  return tablodan(SUGGESTION_REASON_TEXT, reason, 'Öneri hesaplanamadı.')
}

/** Tells when the new price came from another phone. */
export function refProxyText(ref: Pick<NewPriceRef, 'proxy'> | null | undefined): string | null {
  if (!ref?.proxy) return null
  const { kind, brand, model, storageGb } = ref.proxy
  return kind === 'storage'
    ? `Bu hafızanın sıfır fiyatı yok; ${model} ${hafizaMetni(storageGb)} fiyatından hafızaya göre hesaplandı.`
    : `Bu modelin sıfır fiyatı yok; aynı ailenin yakın modeli ${brand} ${model} ${hafizaMetni(storageGb)} sıfır fiyatından tahmin, aralık geniş.`
}

/** Tells which recommended or refurbished price a used phone's price rests on. */
export function usedBaseText(taban: UsedBaseRef | null | undefined): string | null {
  if (!taban) return null
  const { kind, model, estimated, refurb } = taban
  const hafiza = hafizaMetni(taban.storageGb)
  const tarih = fmtGunAy(taban.setAt)

  if (refurb) {
    const yenilenmis = kind === 'own' ? 'yenilenmiş' : `yenilenmiş ${hafiza}`
    return `Bu modelin tavsiye fiyatı yok; ${refurb.store} ${yenilenmis} satış fiyatından (${tarih}, garantili) dükkân payı düşülüp bu cihazın durumuna göre hesaplandı, aralık geniş.`
  }
  if (kind === 'own') {
    return estimated
      ? `Tahmini tavsiye fiyattan (${tarih}, listedeki yakın modellerden) bu cihazın durumuna göre hesaplandı, aralık geniş.`
      : `Tavsiye fiyat listesinden (${tarih}) bu cihazın durumuna göre hesaplandı.`
  }
  const kaynak = `${model} ${hafiza} ${estimated ? 'tahmini tavsiye fiyatından' : 'tavsiye fiyatından'} (${tarih})`
  return kind === 'storage'
    ? `Bu hafızanın tavsiye fiyatı yok; ${kaynak} hafızaya göre hesaplandı.`
    : `Bu modelin tavsiye fiyatı yok; aynı serinin yakın modeli ${kaynak} tahmin, aralık geniş.`
}
