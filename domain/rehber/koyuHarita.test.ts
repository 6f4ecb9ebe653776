import { expect, it } from 'vitest'
import { type HaritaKatmanStili, koyuHaritaStili, renkOku } from './koyuHarita'

it.each([
  ['#fff', [255, 255, 255, 1]],
  ['#0A63c9', [10, 99, 201, 1]],
  [' White ', [255, 255, 255, 1]],
  ['transparent', [0, 0, 0, 0]],
  ['rgb(1, 2,3)', [1, 2, 3, 1]],
  ['rgba(1,2,3,0.5)', [1, 2, 3, 0.5]],
  ['hsl(0, 100%, 50%)', [255, 0, 0, 1]],
  ['hsla(210,50%,50%,.4)', [64, 128, 191, 0.4]],
  ['red', null],
  ['#ffff', null],
  ['rgb(10%, 10%, 10%)', null],
  ['hsl(1,2,3)', null],
  ['rgb(1.2.3,2,3)', null],
])('reads %j', (metin, renk) => {
  expect(renkOku(metin)).toEqual(renk)
})

const koyu = (katman: object) => {
  const layers: HaritaKatmanStili[] = [{ id: 'yol', type: 'fill', ...katman }]
  return koyuHaritaStili({ layers }).layers[0]?.paint
}

it.each<[object, object]>([
  [{ paint: { 'fill-color': '#ffffff' } }, { 'fill-color': 'rgba(70,72,75,1)' }],
  [{ paint: { 'fill-color': 'transparent' } }, { 'fill-color': 'rgba(19,21,24,0)' }],
  [
    { paint: { 'fill-color': 'red', 'fill-opacity': 0.4 } },
    { 'fill-color': 'red', 'fill-opacity': 0.4 },
  ],
  [{ type: 'line', paint: { 'line-color': '#fff' } }, { 'line-color': 'rgba(93,95,98,1)' }],
  [
    { type: 'line', id: 'yol_casing', paint: { 'line-color': '#fff' } },
    { 'line-color': 'rgba(52,53,57,1)' },
  ],
  [
    { type: 'line', id: 'boundary_2', paint: { 'line-color': '#fff' } },
    { 'line-color': 'rgba(163,163,165,1)' },
  ],
  [
    { type: 'background', paint: { 'background-color': '#f8f4f0' } },
    { 'background-color': 'rgba(24,26,30,1)' },
  ],
  [
    {
      paint: { 'fill-color': ['interpolate', ['linear'], ['zoom'], 5, '#fff', 9, ['get', 'renk']] },
    },
    {
      'fill-color': [
        'interpolate',
        ['linear'],
        ['zoom'],
        5,
        'rgba(70,72,75,1)',
        9,
        ['get', 'renk'],
      ],
    },
  ],
  [
    {
      type: 'symbol',
      layout: { 'text-field': 'ad' },
      paint: { 'text-color': '#000', 'text-halo-width': 2, 'icon-color': '#fff' },
    },
    {
      'text-color': 'rgba(235,235,235,1)',
      'text-halo-color': 'rgba(24,26,30,0.85)',
      'text-halo-width': 2,
      'icon-color': '#fff',
    },
  ],
  [
    { type: 'symbol', layout: { 'text-field': 'ad' }, paint: { 'text-halo-width': 0.5 } },
    {
      'text-color': 'rgba(220,223,228,1)',
      'text-halo-color': 'rgba(24,26,30,0.85)',
      'text-halo-width': 1,
    },
  ],
  [{ type: 'symbol', paint: { 'text-color': 'white' } }, { 'text-color': 'rgba(107,107,107,1)' }],
  [{ paint: { 'fill-pattern': 'orman' } }, { 'fill-pattern': 'orman', 'fill-opacity': 0.15 }],
  [{ type: 'raster' }, { 'raster-brightness-max': 0.3 }],
])('turns %j dark', (katman, paint) => {
  expect(koyu(katman)).toEqual(paint)
})

it('keeps the hue of coloured letters', () => {
  const paint = { 'text-color': '#0000ff' }
  expect(koyu({ type: 'symbol', paint })).toEqual({ 'text-color': 'rgba(87,87,255,1)' })
})
