import type { IslemYonu } from '../fiyat/cevaplar'
import type { CosmeticGrade } from '../fiyat/cihazDurumu'
import type { DurumEtiketi } from '../temel/etiket'

export const DOC_KIND_LABEL: Readonly<Record<IslemYonu, string>> = {
  purchase: 'Alım belgesi',
  sale: 'Satış belgesi',
}

/** The person on a document, as seen from the shop. */
export const TARAF_ADI: Readonly<Record<IslemYonu, string>> = { purchase: 'Satıcı', sale: 'Alıcı' }
export const TARAF = 'Müşteri'

/** What a document of a kind that this version doesn't know is called. */
export const BELGE_ADI = 'Belge'

export const BATCH_KIND_LABEL: Readonly<Record<IslemYonu, string>> = {
  purchase: 'Toplu alım',
  sale: 'Toplu satış',
}

/** The most phones on one batch. */
export const BATCH_MAX = 50

export type BelgeDurumu = 'issued' | 'cancelled' | 'purged'

export const DOC_STATUS_LABEL: Readonly<Record<BelgeDurumu, DurumEtiketi>> = {
  issued: { label: 'Geçerli', tone: 'success' },
  cancelled: { label: 'İptal edildi', tone: 'danger' },
  purged: { label: 'Saklama süresi doldu', tone: 'neutral' },
}

export const COSMETIC_LABEL: Readonly<Record<CosmeticGrade, string>> = {
  A: 'A · Çizik yok, yeni gibi',
  B: 'B · Hafif kullanım izi',
  C: 'C · Belirgin çizik veya ezik',
  D: 'D · Kırık ya da ağır hasar',
}

/** What must be so before the shop buys a phone. */
export const PURCHASE_CHECKLIST = [
  { key: 'account_signed_out', label: 'iCloud / Google hesabından çıkış yapıldı' },
  { key: 'frp_off', label: 'Cihaz sıfırlandı, aktivasyon kilidi (FRP) kapalı' },
] as const
export type AlimMaddesi = (typeof PURCHASE_CHECKLIST)[number]['key']
