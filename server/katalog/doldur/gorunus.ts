import { rastgele } from '../../rastgele'
import type { Gorunus } from '../foto'
import type { PazarModeli } from './model'

// How a phone looks: its colours as its maker names them, and its drawing.

/** By the beginning of the model's name; the first that fits counts. */
const RENKLER: readonly (readonly [string, string])[] = [
  ['iPhone 17 Pro', 'Gümüş|Kozmik Turuncu|Koyu Mavi'],
  ['iPhone 17', 'Siyah|Beyaz|Sis Mavisi|Ada Çayı|Lavanta'],
  ['iPhone Air', 'Uzay Siyahı|Bulut Beyazı|Açık Altın|Gök Mavisi'],
  ['iPhone 16 Pro', 'Siyah Titanyum|Beyaz Titanyum|Natürel Titanyum|Çöl Titanyum'],
  ['iPhone 16e', 'Siyah|Beyaz'],
  ['iPhone 16', 'Laciverttaş|Deniz Mavisi|Pembe|Beyaz|Siyah'],
  ['iPhone 15 Pro', 'Natürel Titanyum|Mavi Titanyum|Beyaz Titanyum|Siyah Titanyum'],
  ['iPhone 15', 'Pembe|Sarı|Yeşil|Mavi|Siyah'],
  ['iPhone 14 Pro', 'Derin Mor|Altın|Gümüş|Uzay Siyahı'],
  ['iPhone 14', 'Mavi|Mor|Gece Yarısı|Yıldız Işığı|Kırmızı'],
  ['iPhone 13 Pro', 'Sierra Mavisi|Grafit|Altın|Gümüş'],
  ['iPhone 13', 'Mavi|Pembe|Gece Yarısı|Yıldız Işığı|Kırmızı'],
  ['iPhone 12 Pro', 'Pasifik Mavisi|Altın|Grafit|Gümüş'],
  ['iPhone 12', 'Mavi|Yeşil|Siyah|Beyaz|Kırmızı'],
  ['iPhone 11 Pro', 'Gece Yeşili|Altın|Uzay Grisi|Gümüş'],
  ['iPhone 11', 'Yeşil|Mor|Sarı|Siyah|Beyaz'],
  ['iPhone', 'Siyah|Beyaz|Kırmızı'],
  ['Galaxy S25 Ultra', 'Titanyum Gümüş Mavi|Titanyum Gri|Titanyum Siyah'],
  ['Galaxy S25', 'Buz Mavisi|Nane|Lacivert|Gümüş Gölge'],
  ['Galaxy S24 Ultra', 'Titanyum Mor|Titanyum Gri|Titanyum Sarı|Titanyum Siyah'],
  ['Galaxy S24', 'Kobalt Mor|Amber Sarısı|Mermer Gri|Oniks Siyahı'],
  ['Galaxy S', 'Lavanta|Krem|Yeşil|Siyah'],
  ['Galaxy Z', 'Mavi|Nane|Gümüş|Siyah'],
  ['Galaxy A', 'Buz Mavisi|Lila|Lacivert'],
]
const SIRADAN = ['Mavi', 'Siyah', 'Yeşil', 'Gümüş', 'Mor', 'Beyaz', 'Altın']

export function modelRenkleri({ brand, model }: PazarModeli): string[] {
  const bilinen = RENKLER.find(([bas]) => model.startsWith(bas))
  if (bilinen) return bilinen[1].split('|')
  const ilk = Math.floor(rastgele(`${brand} ${model} renk`)() * SIRADAN.length)
  return [...SIRADAN, ...SIRADAN].slice(ilk, ilk + 3)
}

/** By a word of the colour's name; the first that fits counts. */
const BOYALAR: readonly (readonly [RegExp, number])[] = [
  [/siyah|gece|grafit|oniks/i, 0x33353b],
  [/lacivert/i, 0x3f4f8c],
  [/mavi/i, 0x7d9cbc],
  [/turuncu/i, 0xd9702f],
  [/çöl|altın/i, 0xd8bd96],
  [/sarı/i, 0xe9d27c],
  [/nane|yeşil|çay/i, 0x9cb8a1],
  [/pembe/i, 0xe6b4bb],
  [/kırmızı/i, 0xb73a3f],
  [/mor|lavanta|lila/i, 0xb3a4cf],
  [/beyaz|krem|yıldız/i, 0xebe7dd],
  [/./, 0xbcbfc2],
]

export function gorunusu(telefon: PazarModeli): Gorunus {
  const renkler = modelRenkleri(telefon)
  const sans = rastgele(`${telefon.brand} ${telefon.model} fotoğraf`)
  const renk = renkler[Math.floor(sans() * renkler.length)] ?? ''
  return {
    kamera: kamerasi(telefon),
    ekran: ekrani(telefon),
    renk: BOYALAR.find(([kelime]) => kelime.test(renk))?.[1] ?? 0,
  }
}

function kamerasi({ brand, model, sinif, cikis }: PazarModeli): Gorunus['kamera'] {
  const yil = cikis?.slice(0, 4) ?? '2026'
  if (brand === 'Apple') {
    if (/17 Pro|18|Air/.test(model)) return 'cubuk'
    if (/1[1-6] Pro/.test(model)) return 'karePro'
    if (/8 Plus|X$|XS|16(?!e)|17(?!e)/.test(model)) return 'hap'
    return /1[1-5]/.test(model) ? 'kare' : 'tek'
  }
  if (yil < '2018') return 'tek'
  if (brand === 'Samsung') return yil > '2021' ? 'dikey' : 'hap'
  if (brand === 'Google') return 'cubuk'
  if (sinif === 'amiral') return yil > '2021' ? 'halka' : 'karePro'
  return yil > '2020' ? 'kare' : 'hap'
}

function ekrani({ brand, model, cikis }: PazarModeli): Gorunus['ekran'] {
  const yil = cikis?.slice(0, 4) ?? '2026'
  if (brand === 'Apple') {
    if (/ 8|SE/.test(model)) return 'dugme'
    return /14 Pro|1[5-8](?!e)|Air/.test(model) ? 'ada' : 'centik'
  }
  if (yil < '2018') return 'dugme'
  return yil < '2020' ? 'centik' : 'delik'
}
