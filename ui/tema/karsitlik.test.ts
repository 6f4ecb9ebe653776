import { describe, expect, it } from 'vitest'
import { kanallar, palettes, ustunde } from '@/design'
import { DURUM_RENKLERI, type DurumTonu, dugmeZemini, uyariZemini } from './durumTonu'

/** The contrast of two opaque colours, as the accessibility guidelines (WCAG) reckon it. */
function karsitlik(a: string, b: string): number {
  const [acik = 0, koyu = 0] = [a, b].map(parlaklik).sort((x, y) => y - x)
  return (acik + 0.05) / (koyu + 0.05)
}

function parlaklik(renk: string): number {
  const [kirmizi = 0, yesil = 0, mavi = 0] = kanallar(renk)
    .map((kanal) => kanal / 255)
    .map((oran) => (oran <= 0.04045 ? oran / 12.92 : ((oran + 0.055) / 1.055) ** 2.4))
  return 0.2126 * kirmizi + 0.7152 * yesil + 0.0722 * mavi
}

const TONLAR = Object.keys(DURUM_RENKLERI) as DurumTonu[]

describe.each(Object.entries(palettes))('in the %s palette', (ad, renk) => {
  it.each(TONLAR)('every text of a notice is readable: %s', (ton) => {
    const zemin = uyariZemini(ton, renk, ad === 'dark')
    const yazilar = ['text', 'textSecondary', 'accent', 'danger', DURUM_RENKLERI[ton].on] as const
    const soluklar = yazilar.filter((yazi) => karsitlik(ustunde(renk[yazi], zemin), zemin) < 4.5)
    expect(soluklar).toEqual([])
  })

  it('so are the labels of soft buttons', () => {
    expect(karsitlik(renk.accent, dugmeZemini('accentSoft', renk))).toBeGreaterThan(4.5)
    expect(karsitlik(renk.danger, dugmeZemini('dangerSoft', renk))).toBeGreaterThan(4.5)
  })
})
