import { describe, expect, it } from 'vitest'
import { gibYanitOku, iso88599 } from './gibYaniti'

it('decodes the site’s Turkish letters', () => {
  expect(iso88599(Uint8Array.from([0x47, 0xdd, 0x42, 0xfd, 0xfe, 0xf6, 0xd0]))).toBe('GİBışöĞ')
})

describe('the answer page', () => {
  it.each([
    [
      `<DIV ID="errordiv">Güvenlik kodunu <b>hatalı</b> girdiniz.</DIV>
       <script>alert('Güvenlik kodunu hatalı girdiniz.'); kutu.innerHTML = "İptal\\nO\\'nun";</script>`,
      "Güvenlik kodunu hatalı girdiniz. İptal O'nun",
      'kod_yanlis',
    ],
    [
      '<div id=showSorgusonuc>Fatura sistemde&nbsp;kayıtlıdır</div>',
      'Fatura sistemde kayıtlıdır',
      'bulundu',
    ],
    [
      '<script>"Sorgulanan bir betik!"</script><p>Sorgulanan <i>fatura</i> bulunamamıştır! Son</p>',
      'Sorgulanan fatura bulunamamıştır!',
      'bulunamadi',
    ],
    [
      '<p>Sorgulanan fatura iptal edilmiştir FATURA SORGULAMASINDA</p>',
      'Sorgulanan fatura iptal edilmiştir',
      'iptal',
    ],
    [
      '<p>Sorgulanan fatura sistemde kayıtlıdır! İPTAL EDİLMİŞTİR! Ana sayfa</p>',
      'Sorgulanan fatura sistemde kayıtlıdır! İPTAL EDİLMİŞTİR!',
      'iptal',
    ],
    [
      '<p>Sorgulanan fatura sistemde kayıtlıdır! <b>Bu fatura</b> hükümsüzdür</p>',
      'Sorgulanan fatura sistemde kayıtlıdır! Bu fatura hükümsüzdür',
      'bilinmiyor',
    ],
    // What isn't on the page, or only might be.
    [
      `<!-- <div id="errordiv">Fatura sistemde kayıtlıdır</div> -->
       <script>// alert("Fatura sistemde kayıtlıdır")
       var kutu = '<div id="errordiv">Fatura sistemde kayıtlıdır</div>'
       if (kod == 1) alert("Fatura sistemde kayıtlıdır"); else { alert("Fatura sistemde kayıtlıdır") }
       function goster() { if (kod) {} alert("Fatura sistemde kayıtlıdır") }</script>`,
      null,
      'bilinmiyor',
    ],
    [
      `<script><!--
       function denetle() { alert("Güvenlik kodu hatalı") }
       window.onload = function () { kutu.innerHTML = "Fatura sistemde <b>kayıtlıdır</b>" }
       //--></script>`,
      'Fatura sistemde kayıtlıdır',
      'bulundu',
    ],
    // Written by functions of its own: one is called, the other only checks the form.
    [
      `<body onload="baslat()"><script>
       function baslat() { if (!kutu) { return } sonuc() }
       function sonuc() { kutu.innerHTML = "Fatura iptal edilmiştir" }
       function denetle() { alert("Güvenlik kodu hatalı") }
       form.onsubmit = denetle</script>`,
      'Fatura iptal edilmiştir',
      'iptal',
    ],
    [
      `<script>function goster(metin) { kutu.innerHTML = metin } goster("Fatura iptal edilmiştir")</script>`,
      'Fatura iptal edilmiştir',
      'iptal',
    ],
    ['<p>Bakım</p>', null, 'bilinmiyor'],
    ['', null, 'bilinmiyor'],
  ])('%j', (html, metin, sonuc) => {
    expect(gibYanitOku(html)).toEqual({ metin, sonuc })
  })

  it.each([
    ['<div id="errordiv">', ''],
    ['alert("\\', ''],
    ["innerHTML='\\'", ''],
    ['Sorgulanan ', ''],
    ['<script>', ''],
    [' ', '<script>'],
    ['bir ', '<div id="errordiv">'],
    ['ADA ', '<div id="errordiv">'],
  ])(
    'can’t be made to stall by half a million letters of %j',
    (parca, bas) => {
      const sayfa = `${bas}${parca.repeat(500_000 / parca.length)}</div>`
      expect(gibYanitOku(sayfa).sonuc).toBe('bilinmiyor')
    },
    10_000,
  )
})
