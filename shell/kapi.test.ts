import { expect, it } from 'vitest'
import { ekranKarari, type UyeBaglami } from './kapi'
import { type EkranYolu, rota } from './rotalar'

const sahip: UyeBaglami = { rol: 'owner', moduller: ['stock'], izinler: ['stock.sell'] }
const personel = { ...sahip, rol: 'staff' }

it.each<[EkranYolu, UyeBaglami, string | undefined]>([
  ['/', { rol: null, moduller: [], izinler: [] }, undefined],
  ['/kasa', personel, undefined],
  ['/kasa/sabit', personel, 'Bu ekranı yalnız işletme sahibi açabilir.'],
  // Owners need their permission keys like everyone else.
  ['/kasa/sabit', sahip, 'İşletme sahibi size bu izni vermedi.'],
  // A closed module comes first: it is what the owner can change.
  ['/kasa/sabit', { ...personel, moduller: [] }, 'Bu özellik işletmenizde açık değil.'],
])('%s for %j', (yol, uye, neden) => {
  const karar = ekranKarari(rota(yol), uye)
  expect(karar.acik ? undefined : karar.neden).toBe(neden)
})
