import { expect, it } from 'vitest'
import { noticeSummary } from './onayMetinleri'

it.each([
  [
    'a heading in bold and capitals',
    '# A\n## **EKRANDAKİ Kısa Özet**\nBir\niki.\n\nÜç.',
    ['Bir iki.', 'Üç.'],
  ],
  [
    'a list with a wrapped line',
    '# Ekrandaki kısa özet\n- Bir\n  iki\n* Üç\n3. Dört',
    ['Bir iki', 'Üç', 'Dört'],
  ],
  [
    'quoted lines and Windows line ends',
    '# Ekrandaki kısa özet\r\n> Bir\r\n>\r\n> iki\r\n',
    ['Bir', 'iki'],
  ],
  ['the next heading', '# Ekrandaki kısa özet\nBir\n### Sonraki\niki', ['Bir']],
  ['no text under it', '# Ekrandaki kısa özet\n\n# Sonraki\niki', null],
  ['no such heading', 'Ekrandaki kısa özet\nBir\n####### Ekrandaki kısa özet\niki', null],
])('finds the summary of a notice: %s', (_, metin, ozet) => {
  expect(noticeSummary(metin)).toEqual(ozet)
})
