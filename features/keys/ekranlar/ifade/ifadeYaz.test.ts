import { expect, it } from 'vitest'
import { bosIfade, ifadeYaz } from './ifadeYaz'

const IFADE = 'salon cadde baykus adim istekli katman stadyum meze odev demlik siva eksi'

it.each<[string, eski: string, sira: number, yazilan: string, beklenen: string]>([
  ['a word with blanks around it', '', 1, ' cadde ', ',cadde'],
  ['a blank typed inside a word', 'cadde', 0, 'cad de', 'cadde'],
  ['a whole phrase in any place', '', 5, `\n1. ${IFADE.replaceAll(' ', '\n\n')} `, IFADE],
  ['a part of it', '', 2, 'salon  cadde', ',,salon,cadde'],
  ['a phrase with a word too many', '', 0, `${IFADE} fazla`, IFADE],
])('reads %s', (_, eski, sira, yazilan, beklenen) => {
  const onceki = ifadeYaz(bosIfade(), sira, eski)
  const kelimeler = ifadeYaz(onceki, sira, yazilan)
  expect(kelimeler).toEqual(bosIfade().map((bos, yer) => beklenen.split(/[ ,]/)[yer] ?? bos))
})
