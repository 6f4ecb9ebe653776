import { expect, it } from 'vitest'
import { pikselSayisi } from './dosyaTuru'

const BAS = 'ffd8 ffe0 0004 0000 ffc4 0004 0000'

it.each([
  ['of a phone', `${BAS} ffc0 0011 08 0bb8 0fa0 03`, 12_000_000],
  ['that loads in steps, after filling bytes', `${BAS} ffff ffc2 0011 08 ea60 ea60 03`, 3.6e9],
  ['that was cut off', `${BAS} ffc0 0011`, 0],
  ['without a frame', `${BAS} ffda 0004 0000 1234 5678 9abc`, 0],
])('measures a JPEG %s', (_, onaltilik, piksel) => {
  expect(pikselSayisi(Buffer.from(onaltilik.replaceAll(' ', ''), 'hex'))).toBe(piksel)
})
