import { expect, it } from 'vitest'
import { yarisiGorunur } from './gorunen'

const LISTE = { x: 0, y: 300, en: 390, boy: 460 }

it.each([
  ['in the list', { x: 16, y: 400, en: 358, boy: 60 }, true],
  ['just coming up', { x: 16, y: 735, en: 358, boy: 60 }, false],
  ['mostly there', { x: 16, y: 725, en: 358, boy: 60 }, true],
  ['under what stands above the list', { x: 16, y: 250, en: 358, boy: 60 }, false],
  ['beside the screen', { x: 300, y: 400, en: 236, boy: 80 }, false],
  ['in a tab that nobody sees', { x: 0, y: 400, en: 0, boy: 0 }, false],
])('a card %s', (_, kart, gorunur) => {
  expect(yarisiGorunur(kart, LISTE)).toBe(gorunur)
})
