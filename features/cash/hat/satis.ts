import { fmtPhone, type HatKatalogu, hatEslesir } from '@/domain'
import { adBul } from '../hareket'
import type { AcilanHatSatisi } from './musteriler'

type Adlar = Pick<HatKatalogu, 'operators' | 'kinds'>

interface Satilan {
  operatorId: string
  kindId: string
  qty?: number
}

/** "Turkcell · Numara taşıma × 2" */
export function satilanAdi({ operators, kinds }: Adlar, satilan: Satilan): string {
  const { operatorId, kindId, qty = 1 } = satilan
  return `${adBul(operators, operatorId)} · ${adetli(adBul(kinds, kindId), qty)}`
}

export const adetli = (ad: string, qty: number) => (qty > 1 ? `${ad} × ${qty}` : ad)

/** Who sold, for the owner's eyes. */
export function saticiAdi({ owner, phone }: { owner: boolean; phone: string | null }): string {
  if (owner) return 'Siz (sahip)'
  return phone ? fmtPhone(phone) : 'Ayrılan personel'
}

/** The sales of a month that a search finds, in their own order. */
export function satislariSuz(
  satislar: readonly AcilanHatSatisi[],
  { operators, kinds }: Adlar,
  sorgu: string,
): AcilanHatSatisi[] {
  return satislar.filter(({ operatorId, kindId, sellerPhone, ic }) => {
    const adlar = { operator: adBul(operators, operatorId), tur: adBul(kinds, kindId) }
    return hatEslesir({ ...adlar, satan: sellerPhone }, ic ?? null, sorgu)
  })
}
