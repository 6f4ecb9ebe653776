import { fmtTry } from '../temel/bicim'
import type { VeresiyeOzeti } from './hesap'

// What is said of customers who buy on credit, and to them.

export const VERESIYE_IPTAL_NEDENLERI = {
  yanlis_tutar: 'Yanlış tutar',
  yanlis_musteri: 'Yanlış müşteri',
  mukerrer: 'İki kez yazılmış',
  diger: 'Diğer',
} as const

const VERESIYE_ICERIK_SURUMU = 1

/** Where an account's sealed content belongs. Copied to another account it doesn't open. */
export const veresiyeHesapAad = (shopId: string, hesapId: string) => ({
  table: 'credit_accounts',
  rowId: hesapId,
  shopId,
  schemaVersion: VERESIYE_ICERIK_SURUMU,
})

export const veresiyeHareketAad = (shopId: string, hareketId: string) => ({
  table: 'credit_moves',
  rowId: hareketId,
  shopId,
  schemaVersion: VERESIYE_ICERIK_SURUMU,
})

interface VeresiyeHatirlatmasi extends VeresiyeOzeti {
  /** The customer's whole name, of which the first word is used. */
  ad: string
  dukkan: string
}

export function veresiyeHatirlatmaMetni({
  ad,
  dukkan,
  bakiye,
  gecikmis,
}: VeresiyeHatirlatmasi): string {
  return [
    `Merhaba ${ad.trim().split(/\s+/)[0]}, ${dukkan} veresiye hesabınızda ${fmtTry(bakiye)} borç görünüyor.`,
    Number(gecikmis) > 0 && `Bunun ${fmtTry(gecikmis)} kadarının vadesi geçti.`,
    'Uygun olduğunuzda uğramanızı rica ederiz. Teşekkürler.',
  ]
    .filter(Boolean)
    .join(' ')
}
