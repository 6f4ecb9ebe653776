import { expect, it } from 'vitest'
import { sayfaOku } from './sayfaOku'

it('splits a page into all that it says', () => {
  const sayfa = `<!doctype html><script>"<p>x"</script><h1 title="Uzun">Kı<b>sa</b></h1>
    <table><tr><td>Menü</td><td>Sonuç <table>
      <tr><th>Klon<td><input type="checkbox"> <tr><td></td><td>&nbsp;Kapalı</td></tr>
      <tr><td>1</td><td>2</td><td>3</td></tr></table></td></tr></table>
    <dl><dt>Ad</dt><dd><img alt="Ada"> <img></dd><dd>İkinci</dd></dl>
    <p class="a">Bir <span>iki</span><br>üç<span class="b">dört</span> < 5</p><input value="Altı"`
  const yeri = (etiket: string, disi: string) => /class="(.)"/.exec(etiket)?.[1] ?? disi
  const { parcalar, yarim } = sayfaOku(sayfa, '', yeri)
  expect(parcalar.map(({ ad, metin, yer }) => [ad, metin, yer].join('|'))).toEqual([
    '|Uzun|',
    '|Kı sa|',
    '|Menü|',
    '|Sonuç|',
    'Klon|☐|',
    '|Kapalı|',
    '|1|',
    '|2|',
    '|3|',
    'Ad|Ada (resim)|',
    '|İkinci|',
    '|Bir iki üç|a',
    '|dört|b',
    '|< 5|a',
  ])
  expect(yarim).toBe(false)
  expect(sayfaOku('<dl><dt>Durum', '', yeri).yarim).toBe(true)
})
