import { expect, it } from 'vitest'
import { kokeIndir } from './sekmeKoku'

const ekranlar = (adlar: string) => adlar.split(' ').map((name) => ({ key: name, name }))

it.each([
  ['index', 'kasa', '', 'index kasa'],
  ['index isler servis/kayit', 'kasa', '', 'index kasa'],
  ['index kasa kasa/yeni', 'kasa', '', 'index kasa'],
  ['index kasa', 'index', '', 'index'],
  // Unsaved work stays, with a way back to it.
  ['index belge/alim kasa', 'isler', 'belge/alim', 'index belge/alim isler'],
  ['index belge/alim', 'index', 'belge/alim', 'index belge/alim index'],
])('%s → %s (holding %j) leaves %s', (once, ad, tutulan, sonra) => {
  const kalan = kokeIndir(ekranlar(once), ad, new Set([tutulan]))
  expect(kalan.map(({ name }) => name).join(' ')).toBe(sonra)
})
