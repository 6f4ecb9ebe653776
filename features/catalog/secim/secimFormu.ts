import { type OnerOlcutu, tamLiraMi } from '@/domain'
import type { SecimIstegi } from '@/features/market'

export const EN_COK_ONCELIK = 3

export const BOS_FORM: SecimIstegi = { budgetTry: '', kind: 'sifir', priorities: [], musts: [] }

export function secimHatalari({
  budgetTry,
  priorities,
}: SecimIstegi): Partial<Record<keyof SecimIstegi, string>> {
  return {
    ...(!tamLiraMi(budgetTry) && { budgetTry: 'Bütçeyi TL olarak yazın (ör. 25000).' }),
    ...(!priorities.length && { priorities: 'En az bir öncelik seçin.' }),
  }
}

/** Chosen ones keep their order, since the first weighs most; null when no further one may be added. */
export function oncelikDegistir(
  secilenler: readonly OnerOlcutu[],
  olcut: OnerOlcutu,
): readonly OnerOlcutu[] | null {
  const kalanlar = secilenler.filter((secilen) => secilen !== olcut)
  if (kalanlar.length < secilenler.length) return kalanlar
  return secilenler.length < EN_COK_ONCELIK ? [...secilenler, olcut] : null
}
