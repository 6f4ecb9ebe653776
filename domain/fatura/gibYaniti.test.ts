import { describe, expect, it } from 'vitest'
import { gibSinifla, gibYanitOku, iso88599 } from './gibYaniti'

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
    ['<p>Bakım</p>', null, 'bilinmiyor'],
    ['', null, 'bilinmiyor'],
  ])('%j', (html, metin, sonuc) => {
    expect(gibYanitOku(html)).toEqual({ metin, sonuc })
  })

  it.each(['<div id="errordiv">', 'alert("\\', "innerHTML='\\'", 'Sorgulanan ', '<script>'])(
    'can’t be made to stall by half a million letters of %j',
    (parca) => {
      expect(gibYanitOku(parca.repeat(500_000 / parca.length)).sonuc).toBe('bilinmiyor')
    },
    10_000,
  )
})

it.each([
  ['Güvenlik kodu uyuşmuyor, işlem iptal', 'kod_yanlis'],
  ['FATURA İPTAL EDİLMİŞTİR', 'iptal'],
  ['İptal edilmemiş olup sistemde kayıtlıdır', 'bulundu'],
  ['Sistemde kayıtlı değildir', 'bulunamadi'],
  ['Fatura kaydı bulunmamaktadır', 'bulunamadi'],
  ['Kayıt bulunmuyor', 'bulunamadi'],
  ['Fatura kaydı bulunmaktadır', 'bilinmiyor'],
  ['Kayıt bulundu', 'bilinmiyor'],
  ['Oturum bulunamadı', 'bilinmiyor'],
  ['Yetkiniz yoktur.', 'bilinmiyor'],
  ['IP adresiniz kara listede kayıtlıdır.', 'bilinmiyor'],
  ['İşleminiz iptal edildi.', 'bilinmiyor'],
  ['Fatura sorgulama işleminiz iptal edildi.', 'bilinmiyor'],
  ['Fatura iptal talebi bulunmaktadır', 'bilinmiyor'],
  ['e-Belge: aradığınız sayfa bulunamadı', 'bilinmiyor'],
  ['Sorgunuz GİB sistemine ulaştırılmıştır', 'bilinmiyor'],
  ['Satıcı sistemde kayıtlıdır ancak fatura görüntülenemedi', 'bilinmiyor'],
  ['GİB’e ulaştırılmıştır', 'bulundu'],
  [
    'Sorgulanan 1234567890 T.C. Kimlik No’lu satıcının GIB2024000000001 numaralı 6.171,00 TL tutarlı faturası Gelir İdaresi Başkanlığı sisteminde kayıtlıdır. Bilgilerinize sunulur.',
    'bulundu',
  ],
  ['Sorgulanan fatura sistemde kayıtlıdır. İptal edilmiştir!', 'iptal'],
  ['Sorgulanan fatura sistemde kayıtlıdır. İptal: Evet', 'bilinmiyor'],
  ['Sorgulanan fatura sistemde kayıtlıdır. Tutarı farklıdır.', 'bilinmiyor'],
  ['Sorgulanan faturadaki satıcı numarası sistemde kayıtlıdır', 'bilinmiyor'],
  ['Sorgulanan tutar sistemde kayıtlı değildir', 'bilinmiyor'],
  ['Satıcı kaydı bulunamadı', 'bilinmiyor'],
  ['Benzer bir fatura sistemde kayıtlıdır', 'bilinmiyor'],
])('takes %j for %s', (metin, sonuc) => {
  expect(gibSinifla(metin)).toBe(sonuc)
})
