import { Decimal } from 'decimal.js'
import type { FactorLine } from './cevaplar'
import { MANUAL_REGISTRATION_LABEL, REPLACED_PART_LABEL, WARRANTY_LABEL } from './cihazDurumu'

// Each reason of a price, in words and in percent.

interface FiyatNedeni {
  key: string
  metin: string
  /** "+%12" or "−%7,5"; null when it changes nothing. */
  etki: string | null
  yon: 'arti' | 'eksi' | 'notr'
}

export function fiyatNedenleri(lines: readonly FactorLine[]): FiyatNedeni[] {
  return lines.map(({ key, factor }) => {
    const etki = carpanEtkisi(factor)
    const yon = etki === null ? 'notr' : Number(factor) > 1 ? 'arti' : 'eksi'
    return { key, metin: nedenMetni(key), etki, yon }
  })
}

function carpanEtkisi(factor: string): string | null {
  const yuzde = new Decimal(factor).minus(1).times(100).toDecimalPlaces(1)
  if (yuzde.isZero()) return null
  return `${yuzde.isNegative() ? '−' : '+'}%${yuzde.abs().toFixed().replace('.', ',')}`
}

const KUTU_FATURA: Readonly<Record<string, string>> = {
  both: 'Kutu ve fatura var',
  boxOnly: 'Yalnız kutu var',
  invoiceOnly: 'Yalnız fatura var',
  none: 'Kutu ve fatura yok',
}

const TAVAN_METNI: Readonly<Record<string, string>> = {
  refurb: 'İkinci el, yenilenmiş (garantili) satış fiyatını geçmeyecek şekilde tutuldu',
  new_ref: 'İkinci el, güncel sıfır fiyatının altında tutuldu',
}

const TABAN_ADI: Readonly<Record<string, string>> = {
  own: 'tavsiye fiyat listesi',
  storage: 'tavsiye fiyat listesi, başka hafıza',
  line: 'tavsiye fiyat listesi, aynı serinin yakın modeli',
  estimate: 'tahmini tavsiye fiyat, listedeki yakın modellerden',
}

/** Keys read "group.detail@argument", and end in ".base" for what only the base price has. */
function nedenMetni(key: string): string {
  if (key.endsWith('.base')) {
    return `Tavsiye fiyatta: ${ilkHarfiKucuk(nedenMetni(key.slice(0, -'.base'.length)))}`
  }
  const [, grup, alt = '', arguman = ''] = /^([^.@]*)(?:\.([^@]*))?(?:@(.*))?$/.exec(key) ?? []
  switch (grup) {
    case 'depreciation':
      return `Yaş: ${arguman} ay (${aileAdi(alt)} eğrisi)`
    case 'battery':
      return alt === 'unknown' ? 'Pil sağlığı bilinmiyor' : `Pil sağlığı %${alt} ve üstü`
    case 'screen':
      return `Ekran puanı ${alt}/10`
    case 'body':
      return `Gövde puanı ${alt}/10`
    case 'screenCracked':
      return 'Ekran kırık'
    case 'backGlassCracked':
      return 'Arka cam kırık'
    case 'cosmetic':
      return `Kozmetik ${alt} sınıfı`
    case 'warranty':
      return garantiMetni(alt, arguman)
    case 'registration':
      return etiket(MANUAL_REGISTRATION_LABEL, alt) ?? `Kayıt: ${alt}`
    case 'boxInvoice':
      return etiket(KUTU_FATURA, alt) ?? key
    case 'replacedPart':
      return `Değişen parça: ${kucukHarf(etiket(REPLACED_PART_LABEL, alt) ?? alt)}`
    case 'faceIdBroken':
      return 'Face ID çalışmıyor'
    case 'cameraBroken':
      return 'Kamera arızalı'
    case 'base':
      return tabanMetni(alt, arguman)
    case 'pool':
      return havuzMetni(alt)
    case 'cap':
      return etiket(TAVAN_METNI, alt) ?? key
    case 'kind':
      return alt === 'new_af' ? 'Sıfır, ada fatura (AF)' : 'Sıfır, müşteri faturalı (MF)'
    case 'ref':
      return sifirMetni(alt) ?? key
    default:
      return key
  }
}

function garantiMetni(tur: string, ay: string): string {
  const ad = etiket(WARRANTY_LABEL, tur) ?? tur
  return tur === 'none' || tur === 'unknown' ? `Garanti: ${kucukHarf(ad)}` : `${ad}, ${ay} ay kaldı`
}

function tabanMetni(tur: string, telefon: string): string {
  const ad = telefon.replace(/ (\d+)$/, (_, gb) => ` ${hafizaMetni(Number(gb))}`)
  return tur === 'refurb'
    ? `Yenilenmiş satış fiyatı: ${ad} (garantili, dükkân payı düşülür)`
    : `Tavsiye fiyat: ${ad} (${etiket(TABAN_ADI, tur) ?? tur})`
}

function havuzMetni(alt: string): string {
  if (alt === 'derived.purchase') {
    return 'Alış, satış işlemlerinden hedef kârla (alış işlemi yetersiz)'
  }
  if (alt === 'derived.sale') return 'Satış, alış işlemlerinden hedef kârla (satış işlemi yetersiz)'
  const kayit = etiket(MANUAL_REGISTRATION_LABEL, alt) ?? alt
  return `${kayit}: yalnız aynı kayıttaki cihazların son 30 gün işlemleri`
}

function sifirMetni(alt: string): string | undefined {
  if (alt === 'proxy.storage') return 'Sıfır fiyatı başka hafızadan'
  if (alt === 'proxy.family') return 'Sıfır fiyatı aynı ailenin yakın modelinden'
  const [, once, sonra] = /^storage\.(\d+)-(\d+)$/.exec(alt) ?? []
  return once && `Hafıza farkı: ${hafizaMetni(Number(once))} → ${hafizaMetni(Number(sonra))}`
}

const AILE_MARKASI: Readonly<Record<string, string>> = {
  iphone: 'iPhone',
  samsung: 'Samsung',
  xiaomi: 'Xiaomi',
  android: 'Android',
}

const AILE_SINIFI: Readonly<Record<string, string>> = {
  flagship: 'amiral',
  mid: 'orta',
  entry: 'giriş',
}

/** "samsung_flagship" is "Samsung amiral", "iphone_pro_max" is "iPhone Pro Max". */
function aileAdi(family: string): string {
  const [marka = '', ...devam] = family.split('_')
  const adlar = devam.map(
    (parca) =>
      etiket(AILE_SINIFI, parca) ??
      (parca.length <= 2
        ? parca.toUpperCase()
        : `${parca.charAt(0).toUpperCase()}${parca.slice(1)}`),
  )
  return [etiket(AILE_MARKASI, marka) ?? marka, ...adlar].join(' ')
}

/** "1.5 TB" */
export function hafizaMetni(gb: number): string {
  return gb >= 1024 ? `${gb / 1024} TB` : `${gb} GB`
}

/** Newer servers may send keys that the tables don't know. */
function etiket(tablo: Readonly<Record<string, string>>, anahtar: string): string | undefined {
  return Object.hasOwn(tablo, anahtar) ? tablo[anahtar] : undefined
}

/** Turkish lower case on every phone, whatever its language. */
function kucukHarf(metin: string): string {
  return metin.replace(/İ/g, 'i').replace(/I/g, 'ı').toLowerCase()
}

function ilkHarfiKucuk(metin: string): string {
  return `${kucukHarf(metin.charAt(0))}${metin.slice(1)}`
}
