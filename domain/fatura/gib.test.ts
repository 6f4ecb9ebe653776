import { describe, expect, it } from 'vitest'
import type { Fatura } from './fatura'
import { gibFormOku, gibIstekGovdesi, gibSinifla, gibYanitOku, iso88599 } from './gib'

const fatura: Fatura = {
  satici: '1234567890',
  alici: '10000000146',
  senaryo: null,
  tip: null,
  tarih: null,
  no: 'GIB2024000000001',
  ettn: null,
  paraBirimi: null,
  matrah: [],
  kdv: [],
  vergiDahil: null,
  odenecek: '-6171.00',
}

it('sends what the form asks for, and nothing of the buyer', () => {
  expect(gibIstekGovdesi(fatura, ' aB12 ', '7')).toBe(
    'imageID=7&SATICIVKN=1234567890&FATURAID=GIB2024000000001&ODTUTAR=6171.00&ODTUTARDisplayed=6.171%2C00&captcha_code=aB12&submit=G%F6nder',
  )
})

it.each([
  [{}, 'ab1'],
  [{}, 'ab-12'],
  [{ odenecek: null }, 'ab12'],
  [{ satici: '123' }, 'ab12'],
  [{ no: 'GİB1' }, 'ab12'],
])('sends nothing with %j and the code %j', (fark, kod) => {
  expect(gibIstekGovdesi({ ...fatura, ...fark }, kod, '2')).toBeNull()
})

it.each([
  [`<input name='imageID' value='7'>`, '7'],
  ['<INPUT NAME=imageid VALUE=x1>', 'x1'],
  ['<form></form>', '2'],
])('reads the number of the form %j', (html, imageId) => {
  expect(gibFormOku(html)).toEqual({ imageId })
})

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
  ['GİB’e ulaştırılmıştır', 'bulundu'],
])('takes %j for %s', (metin, sonuc) => {
  expect(gibSinifla(metin)).toBe(sonuc)
})
