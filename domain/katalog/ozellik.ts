import type { OzellikSatiri } from './cevaplar'

// Specifications are texts, such as "50 MP + 12 MP". Here they become numbers and answers that can
// be compared; null means that nothing is known.

export type Ozellikler = readonly OzellikSatiri[]

function deger(ozellikler: Ozellikler, ad: string): string | null {
  return ozellikler.find(({ name }) => name === ad)?.value.trim() || null
}

/** The greatest number that the first group of a global pattern finds. */
function sayi(ozellikler: Ozellikler, ad: string, desen: RegExp): number | null {
  const bulunanlar = [...(deger(ozellikler, ad) ?? '').matchAll(desen)]
  const enBuyuk = Math.max(
    ...bulunanlar.map(([, rakam = '']) => Number(rakam.replace(',', '.'))),
    0,
  )
  return enBuyuk || null
}

function varYok(ozellikler: Ozellikler, ad: string): boolean | null {
  const [, cevap] = /^(var|yok)\b/i.exec(deger(ozellikler, ad) ?? '') ?? []
  return cevap ? cevap.toLowerCase() === 'var' : null
}

const SAYILAR = {
  pil: ['Batarya Kapasitesi', /(\d{3,5})\s*mAh/gi],
  kamera: ['Arka Kamera', /(\d{1,3}(?:[.,]\d)?)\s*MP/gi],
  ram: ['RAM Kapasitesi', /(\d{1,2}(?:[.,]\d)?)\s*GB/gi],
  hz: ['Ekran Yenileme Hızı', /(\d{2,3})\s*Hz/gi],
} as const

export function ozellikSayi(ozellikler: Ozellikler, anahtar: keyof typeof SAYILAR): number | null {
  const [ad, desen] = SAYILAR[anahtar]
  return sayi(ozellikler, ad, desen)
}

/** Protection against dust and water as two digits: IP68 is [6, 8]. */
function ip(ozellikler: Ozellikler): [toz: number, su: number] | null {
  if (varYok(ozellikler, 'Suya Dayanıklılık') === false) return [0, 0]
  const [, toz, su] = /IP([\dX])(\d)/i.exec(deger(ozellikler, 'Suya Dayanıklılık') ?? '') ?? []
  return toz && su ? [Number(toz) || 0, Number(su)] : null
}

/** Water counts before dust: IP68 is 86. */
export function suyaDayaniklilik(ozellikler: Ozellikler): number | null {
  const koruma = ip(ozellikler)
  return koruma && koruma[1] * 10 + koruma[0]
}

/** Scores of different versions can't be compared. */
function antutu(ozellikler: Ozellikler): { n: number; surum: string } | null {
  const metin = deger(ozellikler, 'Performans Puanı') ?? ''
  const [, n, surum] = /(\d{4,8})\s*\(AnTuTu\s*(v\d+)\)/i.exec(metin) ?? []
  return n && surum ? { n: Number(n), surum: surum.toLowerCase() } : null
}

const ikili = (cevap: boolean | null) => (cevap === null ? null : Number(cevap))

export const ozellikOku = {
  deger,
  sayi,
  varYok,
  ip,
  antutu,
  ekranInc: (o: Ozellikler) =>
    sayi(o, 'Ekran Boyutu', /(\d{1,2}(?:[.,]\d{1,2})?)\s*(?:inç|"|inch)/gi),
  /** 1 is no zoom at all. */
  zoom: (o: Ozellikler) =>
    varYok(o, 'Optik Yakınlaştırma') === false
      ? 1
      : sayi(o, 'Optik Yakınlaştırma', /(\d{1,2}(?:[.,]\d)?)\s*x/gi),
  ois: (o: Ozellikler) => ikili(varYok(o, 'Optik Görüntü Sabitleme')),
  sarjW: (o: Ozellikler) => sayi(o, 'Hızlı Şarj', /(\d{1,3}(?:[.,]\d)?)\s*W/gi),
  nit: (o: Ozellikler) => sayi(o, 'Ekran Parlaklık Değeri', /(\d{3,5})\s*nit/gi),
  oled: (o: Ozellikler) => {
    const ekran = deger(o, 'Ekran Teknolojisi')
    return ekran === null ? null : Number(/OLED/i.test(ekran))
  },
  gram: (o: Ozellikler) => sayi(o, 'Ağırlık', /(\d{2,4}(?:[.,]\d)?)\s*g\b/gi),
}
