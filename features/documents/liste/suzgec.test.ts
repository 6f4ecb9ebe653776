import { expect, it } from 'vitest'
import { type ListeSecimi, secilenGunler } from './suzgec'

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
