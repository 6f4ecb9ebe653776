import { REPLACED_PART_LABEL, WARRANTY_LABEL } from '../../fiyat/cihazDurumu'
import { yanYana } from '../../kagit/html'
import { buyukHarf } from '../../temel/bicim'
import { tablodan } from '../../temel/gelen'
import type { BelgeKontrolleri, BelgeKosulu } from '../cevaplar'
import { type AlimMaddesi, PURCHASE_CHECKLIST } from '../etiketler'

// A phone's condition and checks in the words of the papers.

export function sifirMi({ deviceKind }: BelgeKosulu): boolean {
  return deviceKind === 'new_af' || deviceKind === 'new_mf'
}

type Puanlar = Pick<BelgeKosulu, 'screenScore' | 'bodyScore' | 'screenCracked' | 'backGlassCracked'>

/** "Ekran 9/10 · gövde 8/10 · arka cam kırık" */
export function scoreText(puanlar: Puanlar): string | null {
  const { screenScore, bodyScore, screenCracked, backGlassCracked } = puanlar
  const metin = yanYana([
    typeof screenScore === 'number' && `ekran ${screenScore}/10`,
    typeof bodyScore === 'number' && `gövde ${bodyScore}/10`,
    screenCracked && 'ekran kırık',
    backGlassCracked && 'arka cam kırık',
  ])
  return metin ? buyukHarf(metin.charAt(0)) + metin.slice(1) : null
}

/** "Türkiye resmi garantisi, 6 ay kaldı" */
export function garantiMetni(kosul: BelgeKosulu, ay: 'ay' | 'ay kaldı'): string | null {
  const { warrantyType, warrantyMonthsLeft } = kosul
  if (!warrantyType) return null
  const kalan = warrantyMonthsLeft ? `${warrantyMonthsLeft} ${ay}` : null
  return yanYana([tablodan(WARRANTY_LABEL, warrantyType, WARRANTY_LABEL.unknown), kalan], ', ')
}

/** "Ekran, Batarya" */
export function degisenParcalar(parcalar: BelgeKosulu['replacedParts'] | undefined): string {
  return (parcalar ?? [])
    .map((parca) => tablodan(REPLACED_PART_LABEL, parca, String(parca)))
    .join(', ')
}

/** "✓ Hesaptan çıkıldı · ✗ FRP kapalı" */
export function alimMaddeleri(
  { checklist }: BelgeKontrolleri,
  kisaAdlar?: Readonly<Record<AlimMaddesi, string>>,
): string {
  return yanYana(
    PURCHASE_CHECKLIST.map(
      ({ key, label }) => `${checklist?.[key] === true ? '✓' : '✗'} ${kisaAdlar?.[key] ?? label}`,
    ),
  )
}
