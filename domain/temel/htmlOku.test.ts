import { expect, it } from 'vitest'
import { duzMetin, sayfaKopyasi, varlikCoz } from './htmlOku'

it('makes a line of text of a piece of a page', () => {
  expect(duzMetin(' <b title="x">A</b>&nbsp;&amp;quot; <br/>\n 3 < 5 <i')).toBe('A &quot; 3 < 5')
})

it('copies what people see of a page, and not all of a long one', () => {
  const sayfa = '<STYLE>p{}</STYLE><script>"</p>"</script ><!-- <p> -->Durum:&amp;<p>'
  expect(sayfaKopyasi(sayfa)).toBe('Durum:&amp;')
  expect(sayfaKopyasi(sayfa + 'a'.repeat(5000))).toHaveLength(4000)
})

it.each([
  ['&lt;&#39;&#x131;&QUOT;', '<\'ı"'],
  ['&Prime;&prime;', '″′'],
  ['&eacute; &constructor; &#1114112; &#x110000;', '&eacute; &constructor; &#1114112; &#x110000;'],
])('decodes %s', (yazilan, metin) => expect(varlikCoz(yazilan)).toBe(metin))
