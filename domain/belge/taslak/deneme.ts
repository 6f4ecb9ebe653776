import { type BelgeAdimi, eksik } from './adimlar'
import { cihazUygula } from './cihazFormu'
import { bosTaslak, type Taslak } from './taslak'

// The practice document, for whoever has never issued one. Nothing of it is saved or sent.

export const DENEME_ADIMLARI = [
  'kisi',
  'imei',
  'cihaz',
  'fiyat',
  'imza',
] as const satisfies BelgeAdimi[]
export type DenemeAdimi = (typeof DENEME_ADIMLARI)[number]

const DENEME_KISI = {
  fullName: 'Örnek Müşteri',
  tcNo: '10000000146',
  birthDate: '01.01.1990',
  address: 'Deneme Mah. Örnek Sok. No: 1, Merkez',
  phone: '05550000000',
}

/** Filled in, so that only the signature is missing. */
export function denemeTaslagi(): Taslak {
  const bos = bosTaslak('purchase')
  return {
    ...bos,
    kisi: { ...bos.kisi, ...DENEME_KISI },
    aydinlatma: true,
    cihaz: cihazUygula(bos.cihaz, {
      marka: 'Apple',
      model: 'iPhone 13',
      hafiza: '128',
      renk: 'Mavi',
      pil: '86',
      ekran: 9,
      govde: 8,
    }),
    fiyat: '18.500',
    beyan: true,
    personel: true,
  }
}

/** No phone is looked up in the practice, so nothing grows old either. */
export function denemeEksik(adim: DenemeAdimi, taslak: Taslak, bugun: string): string | null {
  return adim === 'imei' ? null : eksik(adim, taslak, bugun, 0)
}

// --- Who is offered it: everybody, until they have finished or declined it on this phone

export function denemeKartiGorunur({
  belgeAcik,
  kullaniciId,
  gorenler,
}: {
  /** The shop issues documents. */
  belgeAcik: boolean
  kullaniciId?: string
  gorenler: readonly string[]
}): boolean {
  return belgeAcik && kullaniciId !== undefined && !gorenler.includes(kullaniciId)
}

export function denemeGoruldu(kullaniciId: string, gorenler: readonly string[]): readonly string[] {
  return gorenler.includes(kullaniciId) ? gorenler : [...gorenler, kullaniciId]
}
