import { describe, expect, it } from 'vitest'
import { SAAT } from '../../zaman'
import { type AlarmDurumu, alarmKarari, alarmKurulabilir } from './alarm'

/** Lives through the hours as the hourly job does, storing what each decision says. */
function yasat(alarm: AlarmDurumu, saatler: [saat: number, value: string | null][]) {
  const durum = { ...alarm }
  return saatler.map(([saat, value]) => {
    const karar = alarmKarari(durum, value, saat * SAAT)
    durum.refTry = karar.refTry
    if (karar.fire) durum.lastFiredAt = saat * SAAT
    return [karar.neden, karar.refTry, karar.fire ? (karar.yuzde ?? true) : false]
  })
}

const yeni = { refTry: null, lastFiredAt: null }

it('tells of a new price at the target, and again each time it falls further', () => {
  const alarm = { kind: 'new_below', targetTry: '45000', ...yeni } as const
  expect(
    yasat(alarm, [
      [0, '46000.00'],
      [1, '45000.00'],
      [2, '44000.00'],
      [24.999, '44000.00'],
      [25, '44000.00'],
      [60, '44000.00'],
      [61, null],
      [62, '47000.00'],
      [63, '45000.00'],
    ]),
  ).toEqual([
    ['esik_ustunde', null, false],
    ['esige_indi', '45000.00', true],
    ['bekliyor', '45000.00', false],
    ['bekliyor', '45000.00', false],
    ['daha_da_indi', '44000.00', true],
    ['inmedi', '44000.00', false],
    ['deger_yok', '44000.00', false],
    ['esik_ustunde', null, false],
    ['esige_indi', '45000.00', true],
  ])
})

it('tells of a used price that moved far enough from the last one told', () => {
  const alarm = { kind: 'used_change', changePct: 10, ...yeni } as const
  expect(
    yasat(alarm, [
      [0, '0.00'],
      [1, '30000'],
      [2, '32999.99'],
      [3, '33000.00'],
      [4, '29700.00'],
      [27, '29205.00'],
    ]),
  ).toEqual([
    ['deger_yok', null, false],
    ['deger_yok', '30000.00', false],
    ['degisim_az', '30000.00', false],
    ['yukseldi', '33000.00', '10'],
    ['bekliyor', '33000.00', false],
    ['dustu', '29205.00', '12'],
  ])
})

describe('a new alarm', () => {
  it.each([
    ['new_below', '45000', null, undefined],
    ['new_below', '45000', '45000.01', undefined],
    ['new_below', '45000', '45000.00', 'zaten_altinda'],
    ['used_change', null, '100.00', undefined],
    ['used_change', null, null, 'ikinci_el_yok'],
  ] as const)('%s of %s at %s is stopped by %s', (kind, targetTry, value, neden) => {
    const sonuc = alarmKurulabilir(kind, targetTry, value)
    expect(sonuc).toEqual(neden ? { ok: false, neden } : { ok: true })
  })
})
