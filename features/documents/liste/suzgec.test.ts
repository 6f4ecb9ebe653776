import { expect, it } from 'vitest'
import type { BelgeDokumu } from './belgeleriTopla'
import { dokumuSuz, type ListeSecimi, secilenGunler } from './suzgec'

const BICIM = 'Tarihleri gg.aa.yyyy yazın.'

it.each<[ListeSecimi['tarih'], string, string, string | null, string | null, string?]>([
  ['hepsi', '01.03.2026', '', null, null],
  ['hafta', '01.03.2026', '', '2026-03-16', '2026-03-18'],
  ['aralik', '', ' ', null, null],
  ['aralik', '01.03.2026', '', '2026-03-01', '2026-03-18'],
  ['aralik', '', '5.3.2026', '2000-01-01', '2026-03-05'],
  ['aralik', '05.03.2026', '05.03.2026', '2026-03-05', '2026-03-05'],
  ['aralik', '31.02.2026', '05.03.2026', null, null, BICIM],
  ['aralik', '01.03.2026', '05.03', null, null, BICIM],
  [
    'aralik',
    '06.03.2026',
    '05.03.2026',
    '2026-03-06',
    '2026-03-05',
    'Başlangıç bitişten sonra olamaz.',
  ],
])('lists %s, typed "%s" to "%s", from %s to %s', (tarih, bas, son, from, to, hata) => {
  expect(secilenGunler({ tarih, bas, son }, '2026-03-18')).toEqual({ from, to, hata })
})

it.each([
  ['sales', { kind: 'sale' }, ['c', 'a'], false],
  ['days after that of the oldest one', { from: '2026-03-02', to: '2026-03-31' }, ['b'], true],
  ['the day of the oldest one', { from: '2026-03-01', to: '2026-03-01' }, ['a'], false],
] as const)('knows %s from the list of all, as far as that goes', (_, suzgec, idler, tamam) => {
  // In Istanbul the newest is from April, and the oldest from March.
  const belgeler = [
    { id: 'c', kind: 'sale', createdAt: '2026-03-31T21:00:00.000Z' },
    { id: 'b', kind: 'purchase', createdAt: '2026-03-31T20:59:59.999Z' },
    { id: 'a', kind: 'sale', createdAt: '2026-02-28T21:00:00.000Z' },
  ]
  const hepsi = { belgeler, tamam: false } as unknown as BelgeDokumu
  const dokum = dokumuSuz(hepsi, suzgec)
  expect([dokum.belgeler.map(({ id }) => id), dokum.tamam]).toEqual([idler, tamam])
  expect(dokumuSuz({ ...hepsi, tamam: true }, suzgec).tamam).toBe(true)
})
