import { describe, expect, it } from 'vitest'
import { aramaDizini, aramaPuani, katla } from './arama'

it.each([
  ['  İPHONE   13\u00a0 Pro ', 'iphone 13 pro'],
  ['KILIF', 'kilif'],
  ['Kılıf', 'kilif'],
  ['ŞARJ Aleti', 'sarj aleti'],
  ['Güncelleme', 'guncelleme'],
  ['âîû ÂÎÛ', 'aiu aiu'],
  ['Ali’nin', "ali'nin"],
  ['Çiğ köfte İŞ Işık'.normalize('NFD'), 'cig kofte is isik'],
  ['İ'.toLowerCase(), 'i'],
])('folds %j to %j', (metin, beklenen) => {
  expect(katla(metin)).toBe(beklenen)
})

const SIRALAR: [ad: string, ek: string | null, sorgu: string, puan: number | null][] = [
  ['iPhone 13 Pro', null, 'iph 13', 0],
  ['iPhone 13 Pro', null, 'pro', 1],
  ['iPhone 13 Pro', null, 'phone', 2],
  ['iPhone 13 Pro', null, 'pro max', null],
  ['iPhone 13 Pro', null, '  ', null],
  ['Ekran değişimi', 'Yedek parça', 'ekran', 0],
  ['Ekran değişimi', 'Yedek parça', 'DEĞİŞ', 1],
  ['Ekran değişimi', 'Yedek parça', 'parca', 3],
  ['Ekran değişimi', 'Yedek parça', 'ekran parca', 0],
  ['Ekran değişimi', '', 'parca', null],
]

describe('ranking', () => {
  it.each(SIRALAR)('ranks %j with %j for %j as %j', (ad, ek, sorgu, puan) => {
    expect(aramaPuani(ad, ek, sorgu)).toBe(puan)
    expect(aramaDizini([0], () => [ad, ek]).ara(sorgu)[0]?.puan ?? null).toBe(puan)
  })

  it('puts the best first and keeps the order of equals', () => {
    const dizin = aramaDizini(['Kablo şarj', 'Şarj aleti', 'Kılıf', 'Şarj kablosu'], (ad) => [ad])
    expect(dizin.ara('sarj').map(({ satir }) => satir)).toEqual([
      'Şarj aleti',
      'Şarj kablosu',
      'Kablo şarj',
    ])
    expect(dizin.suz('sarj')).toEqual(['Kablo şarj', 'Şarj aleti', 'Şarj kablosu'])
  })
})
