import { expect, it } from 'vitest'
import { html, resimAdresi } from './html'

it('escapes what comes from outside, once and in every place', () => {
  const ad = `"Tom & Jerry's" <b>&amp;`
  const yazili = '&quot;Tom &amp; Jerry&#39;s&quot; &lt;b&gt;&amp;amp;'
  const satir = html`<i title="${ad}">${ad}</i>`
  expect(String(html`<p>${[satir, ad]}</p>`)).toBe(
    `<p><i title="${yazili}">${yazili}</i>${yazili}</p>`,
  )
})

it('keeps an Arabic name apart from the number beside it', () => {
  expect(String(html`<p>${'محمد'} ${'+90 533 777 88 99'}</p>`)).toBe(
    '<p>\u200e\u2068محمد\u2069 +90 533 777 88 99</p>',
  )
})

it('prints a zero, but nothing for what is missing', () => {
  expect(String(html`${0}|${null}|${undefined}|${false}|${[]}`)).toBe('0||||')
})

it.each([
  ['data:image/png;base64,iVBORw0KGgo=', true],
  ['data:image/jpeg;base64,/9j/4AAQ+w==', true],
  ['data:image/svg+xml;base64,PHN2Zz4=', false],
  ['data:image/png;base64,AA==" onerror="x', false],
  ['https://baska.example/resim.png', false],
  [null, false],
])('takes %j for a picture: %j', (adres, resimMi) => {
  expect(resimAdresi(adres)).toBe(resimMi ? adres : null)
})
