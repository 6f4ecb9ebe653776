import { expect, it } from 'vitest'
import { type Ekran, kokeIndir, oneAl } from './katmanlar'

/** Layers stand apart by a bar, the one in front last. */
const ekranlar = (adlar: string) =>
  adlar.split(' | ').flatMap((katman) =>
    katman.split(' ').map((name, sira) => ({
      key: name,
      name: name.replace(/\d$/, ''),
      ...(sira === 0 && { taban: true as const }),
    })),
  )

const yazi = (kalan: readonly Ekran[]) =>
  kalan
    .map(({ key, name, taban }) => `${taban ? '| ' : ''}${key ?? `+${name}`}`)
    .join(' ')
    .slice(2)

it.each([
  ['index', 'kasa', '', 'index +kasa'],
  ['index isler servis/kayit', 'kasa', '', 'index +kasa'],
  ['index kasa kasa/yeni', 'kasa', '', 'index kasa'],
  ['index kasa', 'index', '', 'index'],
  // Unsaved work stays beneath, with its own way back.
  ['index belge/alim kasa', 'isler', 'belge/alim', 'index belge/alim | +index +isler'],
  ['index belge/alim | index2 kasa', 'index', 'belge/alim', 'index belge/alim | index2'],
  ['index belge/alim | index2 kasa/yeni', 'index', 'kasa/yeni', 'index2 kasa/yeni | +index'],
])('%s → %s (holding %j) leaves %s', (once, ad, tutulan, sonra) => {
  expect(yazi(kokeIndir(ekranlar(once), ad, new Set([tutulan])))).toBe(sonra)
})

it.each([
  ['index hat/yeni | index2 hat hat/yeni2', 'hat/yeni', '', 'index hat/yeni'],
  [
    'index hat/yeni | index2 kasa/yeni | index3 hat hat/yeni3',
    'hat/yeni',
    'kasa/yeni',
    'index2 kasa/yeni | index hat/yeni',
  ],
])('%s with %s in front (holding %j) leaves %s', (once, one, tutulan, sonra) => {
  const kalan = oneAl(ekranlar(once), { key: one, name: one }, new Set([one, tutulan]))
  expect(yazi(kalan)).toBe(sonra)
})
