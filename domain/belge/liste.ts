import { katla } from '../temel/arama'

// The documents list: its pages, and the search for a person.

export const BELGE_SAYFASI = 25

export function sayfaSayisi(satir: number, sayfadaki = BELGE_SAYFASI): number {
  return Math.max(Math.ceil(satir / sayfadaki), 1)
}

const HEPSI_SIGAR = 7

/** The buttons to turn pages with: "1 … 4 5 6 … 10". */
export function sayfaDugmeleri(sayfa: number, sayfalar: number): (number | '…')[] {
  const hepsi = Array.from({ length: sayfalar }, (_, sira) => sira + 1)
  if (sayfalar <= HEPSI_SIGAR) return hepsi

  const gorunenler = hepsi.filter(
    (no) =>
      no === 1 ||
      no === sayfalar ||
      Math.abs(no - sayfa) <= 1 ||
      (sayfa <= 3 && no <= 4) ||
      (sayfa >= sayfalar - 2 && no >= sayfalar - 3),
  )
  return gorunenler.flatMap((no, sira) => {
    const atlanan = no - (gorunenler[sira - 1] ?? 0) - 1
    if (atlanan === 0) return [no]
    // A gap mark in place of a single page would save nothing.
    return atlanan === 1 ? [no - 1, no] : ['…' as const, no]
  })
}

/** What a document's opened content tells of its person; null where it doesn't open. */
export interface BelgeKisisi {
  ad: string | null
  tc: string | null
  telefon: string | null
}

export function belgeKisiEslesir(
  kisi: BelgeKisisi,
  aranan: string,
  alan: keyof BelgeKisisi,
): boolean {
  return kisiArayan(aranan, alan)(kisiKatla(kisi))
}

/** A document's person as the search compares it; empty where nothing is known. */
export type KatliKisi = Readonly<Record<keyof BelgeKisisi, string>>

export const kisiKatla = ({ ad, tc, telefon }: BelgeKisisi): KatliKisi => ({
  ad: katla(ad ?? ''),
  tc: tc ?? '',
  telefon: ulkeKodsuz(telefon?.replace(/\D/g, '') ?? ''),
})

/** `belgeKisiEslesir` for many documents: their people are folded once, not at each key press. */
export function kisiArayan(aranan: string, alan: keyof BelgeKisisi): (kisi: KatliKisi) => boolean {
  if (!aranan.trim()) return () => true
  if (alan === 'ad') {
    const kelimeler = katla(aranan).split(' ')
    return ({ ad }) => kelimeler.every((kelime) => ad.includes(kelime))
  }
  const rakamlar = aranan.replace(/\D/g, '')
  if (!rakamlar) return () => false
  const parca = alan === 'tc' ? rakamlar : ulkeKodsuz(rakamlar)
  // "0" alone leaves an empty text, which every number contains: people without a number must not match it.
  return (kisi) => kisi[alan] !== '' && kisi[alan].includes(parca)
}

const ulkeKodsuz = (rakamlar: string) => rakamlar.replace(/^(?:90|0)/, '')
