import {
  adBul,
  fmtPhone,
  type HatKatalogu,
  hatArayan,
  hatKatla,
  type KatliHatSatisi,
} from '@/domain'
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

/** Finds the sales of a month, in their own order. They are folded with the first search. */
export function hatDizini(satislar: readonly AcilanHatSatisi[], { operators, kinds }: Adlar) {
  let katlilar: KatliHatSatisi[] | undefined
  return (sorgu: string): AcilanHatSatisi[] => {
    katlilar ??= satislar.map(({ operatorId, kindId, sellerPhone, ic }) => {
      const adlar = { operator: adBul(operators, operatorId), tur: adBul(kinds, kindId) }
      return hatKatla({ ...adlar, satan: sellerPhone }, ic ?? null)
    })
    const bulunur = katlilar.map(hatArayan(sorgu))
    return satislar.filter((_, sira) => bulunur[sira])
  }
}
