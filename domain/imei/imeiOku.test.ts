import { describe, expect, it } from 'vitest'
import { IMEI_ERROR_TEXT } from './imei'
import { boxesToLines, imeiFromScanner, imeiFromText, okuyucuKarari } from './imeiOku'

const A = '356938035643809'
const B = '490154203237518'
const C = '352099001761481'

describe('reading a label', () => {
  it.each([
    ['slots in reverse order', [`IMEI 2: ${B}`, `imei1 ${A}`], A, B],
    ['a label above its number', ['IMEI', A], A, null],
    ['serial, SIM and software numbers', [`S/N ${A}`, `eid: ${A}`, `IMEI SV ${A}`, B], B, null],
    ['one label for both kinds of number', [`IMEI/MEID ${A}`, `IMEI2 ${B}`, `MEID ${C}`], A, B],
    ['a Turkish serial label', [`Seri No: ${A} IMEI: ${B}`], B, null],
    ['grouped digits', ['IMEI 35 693803 564380 9'], A, null],
    ['a slot joined to its number', [`IMEI 2${A}`, B], B, A],
    ['sixteen digits without a label', [`2${A}`], null, null],
    ['one number under both slots', [`IMEI1 ${A}`, `IMEI2 ${A}`, B], A, null],
  ])('reads %s', (_, satirlar, imei1, imei2) => {
    expect(imeiFromText(satirlar)).toMatchObject({ imei1, imei2 })
  })

  it('lists every number once, in order', () => {
    expect(imeiFromText([A, B, A, C])).toEqual({ imei1: A, imei2: B, candidates: [A, B, C] })
  })
})

it('puts text boxes into lines, top to bottom and left to right', () => {
  const kutu = (text: string, x: number, y: number) => ({ text, x, y, w: 10, h: 10 })
  expect(
    boxesToLines([
      kutu('alt', 0, 0),
      kutu(A, 50, 105),
      kutu(' ', 20, 100),
      kutu(' IMEI ', 0, 100),
      kutu('tam sınırda', 0, 99),
    ]),
  ).toEqual([`IMEI ${A}`, 'tam sınırda', 'alt'])
})

it.each([
  [`${A}\r\n${B}`, A],
  ['SM-A546B', 'Bu barkodda IMEI yok. Kutudaki "IMEI" yazan barkodu okutun.'],
  ['35.693803.564380.9', 'Bu barkodda IMEI yok. Kutudaki "IMEI" yazan barkodu okutun.'],
  ['869012345678', IMEI_ERROR_TEXT.length],
  [' ', IMEI_ERROR_TEXT.empty],
])('answers the reader input %j with %j', (okunan, beklenen) => {
  const sonuc = imeiFromScanner(okunan)
  expect(sonuc.ok ? sonuc.read.imei1 : sonuc.error).toBe(beklenen)
})

it('hands over what a reader read, and says why there is nothing to hand over', () => {
  const okundu = ({ imei1, imei2 }: { imei1: string | null; imei2: string | null }) => ({
    ok: true,
    mesaj: `${imei1} ${imei2}`,
  })
  expect(okuyucuKarari(`IMEI1 ${A}\nIMEI2 ${B}`, okundu)).toEqual({ ok: true, mesaj: `${A} ${B}` })
  expect(okuyucuKarari('12', okundu)).toEqual({ ok: false, mesaj: IMEI_ERROR_TEXT.length })
  expect(okuyucuKarari(' ', okundu)).toBeNull()
})
