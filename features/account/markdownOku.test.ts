import { expect, it } from 'vitest'
import { markdownOku } from './markdownOku'

it('reads the headings, paragraphs, lists, bold words and links of a legal text', () => {
  const bloklar = markdownOku(
    [
      '## 1. Kapsam',
      'İşletme **yalnız** kendi',
      'müşterisini girer.',
      '',
      '- Bir madde,',
      '  ikinci satırıyla',
      '- [Kurul](https://kurul.example/a?b=1) kararı',
      '2. Numaralı',
    ].join('\r\n'),
  )
  expect(bloklar).toEqual([
    { tur: 'baslik', duzey: 2, parcalar: [{ metin: '1. Kapsam' }] },
    {
      tur: 'paragraf',
      parcalar: [
        { metin: 'İşletme ' },
        { metin: 'yalnız', kalin: true },
        { metin: ' kendi müşterisini girer.' },
      ],
    },
    { tur: 'madde', isaret: '•', parcalar: [{ metin: 'Bir madde, ikinci satırıyla' }] },
    {
      tur: 'madde',
      isaret: '•',
      parcalar: [{ metin: 'Kurul', adres: 'https://kurul.example/a?b=1' }, { metin: ' kararı' }],
    },
    { tur: 'madde', isaret: '2.', parcalar: [{ metin: 'Numaralı' }] },
  ])
})

it.each([
  '#etiket ve -eksi',
  '| Süre | 10 yıl |',
  '**açık kalan vurgu',
  '[metin](javascript:alert(1))',
  '6698 sayılı Kanun',
])('leaves %j as it is written', (yazi) => {
  expect(markdownOku(yazi)).toEqual([{ tur: 'paragraf', parcalar: [{ metin: yazi }] }])
})
