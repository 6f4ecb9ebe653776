import { expect, it } from 'vitest'
import { csvCell } from './csv'

it.each([
  [null, ''],
  [0, '0'],
  ['Ayşe, Kaya', 'Ayşe, Kaya'],
  [-5, "'-5"],
  ['\t=1+1', "'\t=1+1"],
  ['=1+1;2', `"'=1+1;2"`],
  ['6" ekran', '"6"" ekran"'],
  ['iki\nsatır', '"iki\nsatır"'],
])('writes %j as %j', (deger, hucre) => expect(csvCell(deger)).toBe(hucre))
