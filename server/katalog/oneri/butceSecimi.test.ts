import { expect, it } from 'vitest'
import type { SecimOnceligi } from '@/domain'
import { type SecimAdayi, telefonSec } from './butceSecimi'

function telefon(id: string, fiyatTry: string, ram: string, hz: string, cikis: string | null) {
  const aday: SecimAdayi = {
    id,
    modelAnahtari: id,
    fiyatTry,
    ozellikler: [
      { name: 'RAM Kapasitesi', value: ram },
      { name: 'Ekran Yenileme Hızı', value: hz },
    ],
    kayip: cikis
      ? { ok: true, yuzde: cikis.slice(2, 4), ay: 1 }
      : { ok: false, neden: 'cikis_yok' },
    cikis,
  }
  return aday
}

const ADAYLAR = [
  telefon('hizsiz', '9000', '16 GB', '', null),
  telefon('yavas', '9000', '12 GB', '60 Hz', '2025-05-01'),
  telefon('eski', '9000', '12 GB', '120 Hz', '2023-05-01'),
  telefon('yeni', '10000', '12 GB', '120 Hz', '2024-05-01'),
  telefon('pahali', '10000.01', '24 GB', '165 Hz', '2025-05-01'),
  telefon('fiyatsiz', '', '24 GB', '165 Hz', '2025-05-01'),
]

it('ranks by the priority, then the newer first; equals share their place', () => {
  const { oneriler, ...sayilar } = telefonSec(ADAYLAR, '10000', 'oyun')
  expect(sayilar).toEqual({ butcede: 4, bilgisiz: 1 })
  expect(oneriler.map(({ id, gerekceler }) => [id, ...gerekceler.slice(1)])).toEqual([
    [
      'yeni',
      '12 GB RAM, 120 Hz ekran: bütçenizdeki 3 modelin en iyisi',
      '1 yılda beklenen değer kaybı %24',
    ],
    [
      'eski',
      '12 GB RAM, 120 Hz ekran: bütçenizdeki 3 modelin en iyisi',
      '1 yılda beklenen değer kaybı %23',
    ],
    [
      'yavas',
      '12 GB RAM, 60 Hz ekran: bütçenizdeki 3 model içinde 3.',
      '1 yılda beklenen değer kaybı %25',
    ],
  ])
})

it.each<[string, SecimOnceligi, string[], number]>([
  ['10000', 'deger', ['eski', 'yeni', 'yavas'], 1],
  ['10000', 'pil', [], 4],
  ['100', 'deger', [], 0],
])('with %s and %s recommends %j', (butce, oncelik, idler, bilgisiz) => {
  const secim = telefonSec(ADAYLAR, butce, oncelik)
  expect(secim.oneriler.map(({ id }) => id)).toEqual(idler)
  expect(secim.bilgisiz).toBe(bilgisiz)
})
