import { describe, expect, it } from 'vitest'
import {
  EDEVLET_ADRESI,
  EDEVLET_BEKLEME_URL,
  edevletBeklemeOku,
  edevletBeklemeYaniti,
  edevletFormOku,
  edevletIstekGovdesi,
} from './edevletFormu'

const IMEI = '356938035643809'
const SONUC = `${EDEVLET_ADRESI}/imei-sorgulama?asama=1`

it.each([
  [`<input value='{A-1}' type="hidden" name='token'>`, '{A-1}', null],
  [`<body data-token="B"><input name="token" value=""><img src="/captcha?x">`, 'B', null],
  [
    '<INPUT NAME="token" VALUE="C"><img class="a captchaImage" src="/captcha?i=1&amp;r=2">',
    'C',
    `${EDEVLET_ADRESI}/captcha?i=1&r=2`,
  ],
  ['<img class="captchaImage" src="//baska.example/captcha">', null, null],
])('reads the form of %j', (html, token, kodResmi) => {
  expect(edevletFormOku(html)).toEqual({ token, kodResmi })
})

it.each([
  [IMEI, '{A 1}', undefined, `txtImei=${IMEI}&token=%7BA%201%7D`],
  ['35-693803-564380-9', 'A', 'k7 M2', `txtImei=${IMEI}&captcha_name=k7M2&token=A`],
  [IMEI, 'A', 'abcdefgh9', null],
  [IMEI, 'A', 'k7-M2', null],
  [IMEI, 'A', ' ', null],
  [IMEI, null, undefined, null],
  ['356938035643808', 'A', undefined, null],
])('asks for %j with the token %j and the code %j', (imei, token, kod, govde) => {
  expect(edevletIstekGovdesi(imei, token, kod)).toBe(govde)
})

describe('the waiting page', () => {
  it('names where to ask, and with what', () => {
    const sayfa = `<body data-token="T+1"><div class="x asyncRequired"></div>
      <script>var URL = '/imei-sorgulama?asama=2&submit'; var redirectURL = "L2E=";</script>`
    expect(edevletBeklemeOku(sayfa)).toEqual({
      url: `${EDEVLET_ADRESI}/imei-sorgulama?asama=2&submit`,
      govde: 'ajax=1&token=T%2B1&asyncQueue=&redirectURL=L2E%3D',
    })
  })

  it('is asked at its usual address when it names none, or one elsewhere', () => {
    const sayfa = `<p class="asyncRequired"><input name="token" value="T">
      <script>var URL = '/imei-sorgulama/../giris'</script>`
    expect(edevletBeklemeOku(sayfa)).toEqual({
      url: EDEVLET_BEKLEME_URL,
      govde: 'ajax=1&token=T&asyncQueue=&redirectURL=L2ltZWktc29yZ3VsYW1hP2FzYW1hPTE%3D',
    })
    expect(edevletBeklemeOku('<p class="asyncRequired">')).toBeNull()
    expect(edevletBeklemeOku('<input name="token" value="T">asyncRequired')).toBeNull()
  })

  it.each([
    [{ requestStatus: 'RESUMING' }, { durum: 'suruyor' }],
    [{ requestStatus: 'FAILED' }, { durum: 'hata' }],
    [null, { durum: 'hata' }],
    ['FINISHED', { durum: 'hata' }],
  ])('%j', (json, beklenen) => {
    expect(edevletBeklemeYaniti(json)).toEqual(beklenen)
  })

  it.each([
    ['/imei-sorgulama?asama=3', `${EDEVLET_ADRESI}/imei-sorgulama?asama=3`],
    [`${EDEVLET_ADRESI.replace('https', 'http')}/imei-sorgulama?asama=3`, SONUC],
    ['https://baska.example/imei-sorgulama', SONUC],
    [`${EDEVLET_ADRESI}@baska.example/imei-sorgulama`, SONUC],
    ['/giris', SONUC],
    ['https://[', SONUC],
    [7, SONUC],
  ])('goes on from %j to the result', (redirectURL, adres) => {
    const yanit = edevletBeklemeYaniti({ requestStatus: 'FINISHED', redirectURL })
    expect(yanit).toEqual({ durum: 'bitti', adres })
  })
})
