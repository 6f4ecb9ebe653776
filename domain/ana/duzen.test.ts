import { expect, it } from 'vitest'
import { duzenBolumu, varsayilanDuzen } from './duzen'

it.each([
  ['android', '22', null, 'eski'],
  ['android', '23', null, 'yeni'],
  ['android', '23.5', null, 'eski'],
  ['android', '', null, 'eski'],
  ['android', null, undefined, 'eski'],
  ['android', '5', 'deneme', 'yeni'],
  ['web', '99', 'canli', 'eski'],
])('%s build %j on channel %j starts with the layout %s', (platform, derleme, kanal, beklenen) => {
  expect(varsayilanDuzen({ platform, derleme, kanal })).toBe(beklenen)
})

it.each([
  ['/', 'bugun'],
  ['/belge/fatura', 'okut'],
  ['/belge/alim', 'isler'],
  ['/imei/bildirimler', 'okut'],
  ['/elimdeki-cihazlar/etiket', 'dukkan'],
  ['/kasa/ay', 'kasa'],
  ['/kasam', 'bugun'],
])('%s lies in the section %s', (yol, beklenen) => {
  expect(duzenBolumu(yol)).toBe(beklenen)
})
