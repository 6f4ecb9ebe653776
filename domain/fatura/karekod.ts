import { katla } from '../temel/arama'
import type { TlTutar } from '../temel/bicim'
import { gunMu } from '../temel/gun'
import { tlYaz } from '../temel/para'
import type { Fatura, OranliTutar } from './fatura'

// Reads an invoice's QR code. Programs write it in many ways: keys in any case and spelling, values
// with or without quotes, amounts the Turkish or the English way.

/** An amount of a QR code. A lone point is a decimal point, unlike in what people type. */
export function faturaTutariOku(metin: string | null | undefined): TlTutar | null {
  const yazilan = (metin ?? '').replace(/\s/g, '')
  const sade =
    yazilan.lastIndexOf(',') > yazilan.lastIndexOf('.')
      ? yazilan.replaceAll('.', '').replace(',', '.')
      : yazilan.replaceAll(',', '')
  return /^-?\d+(?:\.\d+)?$/.test(sade) ? tlYaz(sade) : null
}

const GUNLU = /^(\d{2})[./-](\d{2})[./-](\d{4})$/

/** A day written year first or day first; null when the calendar doesn't have it. */
export function faturaTarihiOku(metin: string | null | undefined): string | null {
  const gun = (metin ?? '').replace(GUNLU, '$3-$2-$1')
  return gunMu(gun) ? gun : null
}

// The closing quote of a text isn't taken: some codes break off, some close with another quote.
const CIFT = /"([^"]{1,40})"\s*:\s*(?:"([^"\u201c\u201d\u0094]*)|(-?\d[\d.,]*))/g

const BASKA_ADLAR = new Map([
  ['kdvmatrahi', 'kdvmatrah'],
  ['vergilerdahil', 'vergidahil'],
  ['vergidahiltutar', 'vergidahil'],
  ['vergilerdahiltutar', 'vergidahil'],
  ['vergilerdahiltoplamtutar', 'vergidahil'],
  ['taxinclusiveamount', 'vergidahil'],
  ['odenecektutar', 'odenecek'],
  ['odenecektutari', 'odenecek'],
  ['odenecekmiktar', 'odenecek'],
  ['odenecektoplam', 'odenecek'],
  ['payableamount', 'odenecek'],
])

function anahtar(yazilan: string): string {
  return katla(yazilan)
    .replace(/[\s_-]/g, '')
    .replace(/^[a-z]+/, (ad) => BASKA_ADLAR.get(ad) ?? ad)
}

function ciftler(metin: string): Map<string, string> {
  const bulunanlar = new Map<string, string>()
  for (const [, ad = '', yazi, sayi = ''] of metin.replace(/[\r\n\t]/g, '').matchAll(CIFT)) {
    const kisaAd = anahtar(ad)
    const deger = yazi ?? sayi.replace(/,$/, '')
    if (!bulunanlar.has(kisaAd)) bulunanlar.set(kisaAd, deger.trim())
  }
  return bulunanlar
}

/** "kdvmatrah(20)" and its like. */
function oranlilar(alanlar: ReadonlyMap<string, string>, ad: string): OranliTutar[] {
  return [...alanlar]
    .flatMap(([yazilan, deger]) => {
      const oran = yazilan.startsWith(`${ad}(`) ? oranOku(yazilan.slice(ad.length)) : null
      const tutar = faturaTutariOku(deger)
      return oran !== null && tutar ? [{ oran, tutar }] : []
    })
    .sort((a, b) => a.oran - b.oran)
}

function oranOku(yazilan: string): number | null {
  const [, oran] = /^\((\d+(?:[.,]\d+)?)\)$/.exec(yazilan) ?? []
  return oran ? Number(oran.replace(',', '.')) : null
}

type KarekodSonucu = { ok: true; fatura: Fatura } | { ok: false; error: 'bos' | 'karekod_degil' }

export function karekodOku(metin: string): KarekodSonucu {
  if (!metin.trim()) return { ok: false, error: 'bos' }
  const alanlar = ciftler(metin)
  const oku = (ad: string) => alanlar.get(ad)?.replace(/\s/g, '') || null
  const kod = (ad: string) => oku(ad)?.toUpperCase() ?? null

  const satici = oku('vkntckn')
  const no = kod('no')
  if (!satici || !no) return { ok: false, error: 'karekod_degil' }

  const vergiDahil = faturaTutariOku(alanlar.get('vergidahil'))
  const odenecek = faturaTutariOku(alanlar.get('odenecek'))
  return {
    ok: true,
    fatura: {
      satici,
      alici: oku('avkntckn'),
      senaryo: kod('senaryo'),
      tip: kod('tip'),
      tarih: faturaTarihiOku(alanlar.get('tarih')),
      no,
      ettn: oku('ettn')?.toLowerCase() ?? null,
      paraBirimi: kod('parabirimi'),
      matrah: oranlilar(alanlar, 'kdvmatrah'),
      kdv: oranlilar(alanlar, 'hesaplanankdv'),
      vergiDahil,
      odenecek: odenecek ?? vergiDahil,
      ...(!odenecek && vergiDahil && { odenecekTahmin: true }),
    },
  }
}
