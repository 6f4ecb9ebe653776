import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { EDEVLET_ADRESI } from '@/domain'
import type { SiteIstegi } from '@/platform/site'
import { edevletSorgula } from './edevletSorgula'

const IMEI = '356938035643809'
const BASKA_IMEI = '356724110853160'

const FORM = '<input name="token" value="T1"><input name="txtImei">'
const KODLU_FORM = `${FORM}<img class="captchaImage" src="/captcha?r=1"><input name="captcha_name">`
const BEKLEME = '<body data-token="T2"><div class="asyncRequired"></div>'
const sonuc = (imei: string) =>
  `<dl><dt>IMEI</dt><dd>${imei}</dd><dt>Durum</dt><dd>Kayıtlı</dd><dt>Kaynak</dt><dd>İthalat</dd></dl>`
const resim = () => new Response('resim', { headers: { 'content-type': 'image/png' } })

/** What the portal answers, in turn; the last answer stays. */
const cevaplar: (string | Response)[] = []
const sorulanlar: string[] = []

vi.mock('@/platform/site', () => ({
  siteyeSor: async (adres: string, { method = 'GET', body = '', signal }: SiteIstegi) => {
    signal.throwIfAborted()
    sorulanlar.push(`${method} ${adres.replace(EDEVLET_ADRESI, '')} ${body}`.trim())
    const cevap = cevaplar.length > 1 ? cevaplar.shift() : cevaplar[0]
    return cevap instanceof Response ? cevap.clone() : new Response(cevap)
  },
}))

beforeEach(() => {
  vi.useFakeTimers()
  cevaplar.length = 0
  sorulanlar.length = 0
})
afterEach(() => vi.useRealTimers())

async function sor(sayfalar: (string | Response)[], kod?: { token: string; deger: string }) {
  cevaplar.push(...sayfalar)
  const gelen = edevletSorgula({ imei: IMEI, kod }, new AbortController().signal)
  const olmadi = gelen.catch((hata) => ({ olmadi: hata.message }))
  await vi.runAllTimersAsync()
  return olmadi
}

const json = (govde: object) => JSON.stringify(govde)
const ALINAMADI = { metin: null, oneri: null }

it.each<[string, (string | Response)[], object]>([
  ['a result at once', [FORM, sonuc(IMEI)], { oneri: 'import_registered', imei: IMEI }],
  [
    'a result after waiting',
    [
      FORM,
      BEKLEME,
      json({ requestStatus: 'RESUMING' }),
      json({ requestStatus: 'FINISHED' }),
      sonuc(IMEI),
    ],
    { oneri: 'import_registered' },
  ],
  ['a result in place of the waiting', [FORM, BEKLEME, sonuc(IMEI)], { durum: expect.any(String) }],
  ['a failure of its own', [FORM, BEKLEME, json({ requestStatus: 'FAILED' })], { hata: true }],
  ['no end of the waiting', [FORM, BEKLEME, json({ requestStatus: 'RESUMING' })], { hata: true }],
  ...[BASKA_IMEI, BASKA_IMEI.slice(0, 14), `${BASKA_IMEI.slice(0, 14)}01`].map(
    (baskasi): [string, string[], object] => [
      `the number asked before, as ${baskasi}`,
      [FORM, sonuc(baskasi)],
      { ...ALINAMADI, ham: sonuc(baskasi) },
    ],
  ),
  [
    'its own number without the check digit',
    [FORM, sonuc(IMEI.slice(0, 14))],
    { imei: IMEI, oneri: 'import_registered' },
  ],
  ['a page of a new kind', [FORM, '<main>Kayıtlı, ithalat</main>'], ALINAMADI],
  ['nonsense', [FORM, '\u0000{"'], ALINAMADI],
  [
    'a picture to read',
    [KODLU_FORM, resim()],
    { ...ALINAMADI, kod: { token: 'T1', resim: 'data:image/png;base64,cmVzaW0=', yanlis: false } },
  ],
  ['a page in place of the picture', [KODLU_FORM, FORM], { olmadi: expect.any(String) }],
  ['a form without its token', ['<p>Bakım</p>'], { olmadi: 'e-Devlet formu okunamadı' }],
  ['a refusal', [new Response(null, { status: 503 })], { olmadi: expect.stringContaining('503') }],
])('hears %s', async (_, sayfalar, beklenen) => {
  expect(await sor(sayfalar)).toMatchObject(beklenen)
})

it('sends a read code with the form that asked for it, and may be asked again', async () => {
  const kod = { token: 'T0', deger: 'k7 M2' }
  expect(await sor([KODLU_FORM, resim()], kod)).toMatchObject({ kod: { yanlis: true } })
  expect(sorulanlar).toEqual([
    `POST /imei-sorgulama?submit txtImei=${IMEI}&captcha_name=k7M2&token=T0`,
    'GET /captcha?r=1',
  ])
})

it('asks no further once another question has taken its place', async () => {
  const iptal = new AbortController()
  cevaplar.push(FORM, BEKLEME, json({ requestStatus: 'RESUMING' }))
  const gelen = expect(edevletSorgula({ imei: IMEI }, iptal.signal)).rejects.toThrow()
  await vi.advanceTimersByTimeAsync(5000)
  const sayi = sorulanlar.length
  iptal.abort()
  await vi.runAllTimersAsync()
  await gelen
  expect(sorulanlar).toHaveLength(sayi)
})
