import { createContext, useContext } from 'react'
import type { AadParts } from '@/crypto'
import type { SimgeAdi } from '@/design'
import type {
  Gelen,
  KisiIcerigi,
  ToptanciYazisi,
  VeresiyeDurumu,
  VeresiyeOzeti,
  VeresiyeTuru,
} from '@/domain'

/** Who an account belongs to. Only wholesalers have somebody to ask for. */
export type HesapSahibi = KisiIcerigi & { yetkili?: string | null }

export type KimAlani = keyof ToptanciYazisi

/**
 * A ledger: who owes the shop, or whom the shop owes. The screens of both are the same; here stands what
 * differs.
 */
export interface Defter {
  /** The first part of its paths, and of the ids by which tests find things. */
  ad: 'veresiye' | 'toptanci'
  /** Its part of the cache keys. */
  anahtar: string
  /** The end of the server's path that changes who it is. */
  kimYolu: 'musteri' | 'bilgi'
  hesapAad: (isletmeId: string, id: string) => AadParts
  hareketAad: (isletmeId: string, id: string) => AadParts
  kimOku: (yazilan: ToptanciYazisi) => {
    hatalar: Partial<Record<KimAlani, string>>
    icerik: HesapSahibi | null
  }
  durumu: (ozet: VeresiyeOzeti, kapali: boolean) => VeresiyeDurumu
  iptalNedenleri: Readonly<Record<string, string>>
  /** Its payments leave the cash book. */
  kasadan: boolean
  /** A closed account takes moves, which open it again. */
  kapaliyaYazilir: boolean
  /** A phone that can't seal a note writes moves all the same. */
  anahtarsizYazilir: boolean
  simge: SimgeAdi
  borcSimgesi: SimgeAdi
  liste: ListeMetinleri
  kim: KimMetinleri
  hareket: HareketMetinleri
  kapama: { kapat: string; ac: string; acTestID: string }
}

interface ListeMetinleri {
  yeni: string
  toplam: string
  /** What stands before an account's balance. */
  bakiye: string
  aranan: string
  eslesenYok: string
  bosSimgesi: SimgeAdi
  /** `soz`: what the shop will be told of. */
  bos: Record<'open' | 'archived', { baslik: string; metin: string; soz?: string }>
}

interface KimMetinleri {
  baslik: string
  alanlar: readonly KimAlani[]
  adEtiketi: string
  not: string
  /** What the phone seals. */
  ne: string
  acilmiyor: string
}

interface HareketMetinleri {
  bakiye: string
  turAdi: Record<VeresiyeTuru, string>
  yaz: Record<VeresiyeTuru, string>
  borcTestID: string
  ilk: string
  neAlindi: string
  /** When the shop hears of a due day. */
  vadeBildirimi: string
  yok: string
  anahtarsiz: string
  /** The card of a chosen move. */
  kart: {
    testID: string
    baslik: (tur: Gelen<VeresiyeTuru>, tutar: string) => string
    iptal: string
    iptalOlmaz: string
  }
}

export const DefterBaglami = createContext<Defter | null>(null)

export function useDefter(): Defter {
  const defter = useContext(DefterBaglami)
  if (!defter) throw new Error('This screen stands in no ledger')
  return defter
}
