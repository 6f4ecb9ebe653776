import { expect, it } from 'vitest'
import { kasaYolu, kasaYoluNotu } from './kasaYolu'

const SAHIP = {
  var: true,
  isler: true,
  sahip: true,
  kapali: false,
  baskasiIslemisOlabilir: false,
}
const PERSONEL = { ...SAHIP, sahip: false }
const TEKNISYEN = { ...PERSONEL, isler: false }

it.each([
  ['the owner', SAHIP, {}, null],
  ['the owner, who sees all moves', SAHIP, { baskasiIslemisOlabilir: true }, null],
  ['the owner after the count', SAHIP, { kapali: true }, 'yarın bu kaydın ekranından işleyin'],
  ['staff', PERSONEL, {}, null],
  ['staff after the count', PERSONEL, { kapali: true }, 'yarın bu kaydın ekranından işleyin'],
  ['staff later on', PERSONEL, { baskasiIslemisOlabilir: true }, 'yalnız işletme sahibi görür'],
  ['a technician', TEKNISYEN, { kapali: true }, 'bu kaydın ekranından o işler'],
  ['a technician without a cash book', TEKNISYEN, { var: false }, null],
])('says to %s how money gets into the cash book', (_, kim, fark, not) => {
  const yolu = kasaYolu({ ...kim, ...fark })
  expect(yolu === 'simdi' || yolu === 'yok').toBe(not === null)
  const soylenen = kasaYoluNotu(yolu, { nereden: 'bu kaydın ekranından' })
  expect(soylenen).toEqual(not && expect.stringContaining(not))
})
