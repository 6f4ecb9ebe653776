import { katla, metindeGecer } from './arama'
import { normalizeTrMobile, normalizeTrPhoneAny } from './iletisim'
import { tekBosluk } from './metin'

// The people a shop deals with: how they are typed, and how its records find them again.

/** Sealed with the record that names the person. */
export interface KisiIcerigi<Telefon extends string | null = string | null> {
  ad: string
  /** A mobile number as "+905321234567". */
  telefon: Telefon
  not: string | null
}

export const BOS_KISI_ICERIGI: KisiIcerigi<null> = { ad: '', telefon: null, not: null }

/** As typed. */
export interface KisiYazisi {
  ad: string
  telefon: string
  not?: string
}

interface KisiSonucu<Telefon extends string | null> {
  hatalar: Partial<Record<keyof KisiYazisi, string>>
  /** Null while anything is wrong. */
  icerik: KisiIcerigi<Telefon> | null
}

/** Where a record asks for something else than a customer's name and, if there is one, mobile number. */
interface KisiKurali {
  adHatasi?: string
  enUzunAd?: number
  telefonHatasi?: string
  /** What is said of a missing number. Without it there may be none. */
  telefonsuz?: string
  /** Gives a number as it is kept, or null for what is none. */
  numaraOku?: (yazilan: string) => string | null
}

const EN_UZUN_NOT = 200

export function kisiOku(
  yazilan: KisiYazisi,
  kural: KisiKurali & { telefonsuz: string },
): KisiSonucu<string>
export function kisiOku(yazilan: KisiYazisi, kural?: KisiKurali): KisiSonucu<string | null>
export function kisiOku(
  yazilan: KisiYazisi,
  {
    adHatasi = 'Müşterinin adını yazın.',
    enUzunAd = 80,
    telefonHatasi = 'Cep telefonu numarası yazın ya da boş bırakın.',
    telefonsuz,
    numaraOku = cepNumarasi,
  }: KisiKurali = {},
): KisiSonucu<string | null> {
  const ad = tekBosluk(yazilan.ad)
  const yazilanNumara = yazilan.telefon.trim()
  const telefon = yazilanNumara ? numaraOku(yazilanNumara) : null
  const yanlisNumara = yazilanNumara ? !telefon && telefonHatasi : telefonsuz
  const not = yazilan.not?.trim() || null
  const hatalar = {
    ...((ad.length < 2 || ad.length > enUzunAd) && { ad: adHatasi }),
    ...(yanlisNumara && { telefon: yanlisNumara }),
    ...(not && not.length > EN_UZUN_NOT && { not: `Not en çok ${EN_UZUN_NOT} karakter.` }),
  }
  return { hatalar, icerik: Object.keys(hatalar).length ? null : { ad, telefon, not } }
}

function cepNumarasi(yazilan: string): string | null {
  const sonuc = normalizeTrMobile(yazilan)
  return sonuc.ok ? sonuc.phone : null
}

// --- Search

interface ArananKisi {
  /** Each typed word has to stand somewhere in them. */
  metinler: readonly (string | null | undefined)[]
  /** Digits alone may stand in one of these instead, however they were grouped. */
  numaralar: readonly (string | null | undefined)[]
}

/** What people write between the digits of a phone number, or before that of a record. */
const RAKAM_ARALARI = /[\s#+().-]/g

/** The digits of a search that has nothing else in it, or null. */
export function arananRakamlar(aranan: string): string | null {
  const rakamlar = aranan.replace(RAKAM_ARALARI, '')
  return /^\d+$/.test(rakamlar) ? rakamlar : null
}

/** A number kept without its country code is found with it as well. */
export const numaraKatla = (numara: string): string =>
  (normalizeTrPhoneAny(numara) ?? numara).replace(RAKAM_ARALARI, '')

const dolu = (metin: string | null | undefined): metin is string => Boolean(metin)

/**
 * Finds records by their people, in the list's own order. A record whose `kisi` is null, as it doesn't open
 * on this phone, is found by nothing. The list is folded once, so that each key press only compares: build
 * it where the list changes, not where the typed text does.
 */
export function kisiDizini<Kayit>(
  kayitlar: readonly Kayit[],
  kisi: (kayit: Kayit) => ArananKisi | null,
): (aranan: string, ayrica?: (kayit: Kayit) => boolean) => Kayit[] {
  const katlilar = kayitlar.flatMap((kayit) => {
    const aranan = kisi(kayit)
    if (!aranan) return []
    const metin = katla(aranan.metinler.filter(dolu).join(' '))
    const numaralar = aranan.numaralar.filter(dolu).map(numaraKatla).join(' ')
    return [{ kayit, metin, numaralar }]
  })
  return (aranan, ayrica) => {
    const sorgu = katla(aranan)
    if (!sorgu) return [...kayitlar]
    const kelimeler = sorgu.split(' ')
    const rakamlar = arananRakamlar(sorgu)
    return katlilar
      .filter(
        ({ kayit, metin, numaralar }) =>
          kelimeler.every((kelime) => metindeGecer(metin, kelime)) ||
          (rakamlar !== null && numaralar.includes(rakamlar)) ||
          ayrica?.(kayit),
      )
      .map(({ kayit }) => kayit)
  }
}
