import { expect, it } from 'vitest'
import { tarihYaz } from './tarihYaz'

it.each([
  ['0', '01', '01.'],
  ['01.05.202', '01.05.2024', '01.05.2024'],
  ['30.12.2024', '3.12.2024', '3.12.2024'], // the next digit makes it the 31st
  ['', '2024-12-31', '2024-12-31'],
])('a day that was %j and is typed on to %j stands as %j', (onceki, yazilan, gorunen) => {
  expect(tarihYaz(yazilan, onceki)).toBe(gorunen)
})
