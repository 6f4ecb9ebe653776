import { type Context, Hono } from 'hono'
import { AG_IMEILERI } from '../imei'
import { guvenlikKodu, kodResmi, Ziyaretler } from './ziyaret'

/** Phones of which the portal says something else than that they are registered imports. */
export const EDEVLET_IMEILERI = {
  kayip: AG_IMEILERI.belgeli,
  pasaportlu: AG_IMEILERI.ogrenilen,
  kayitsiz: AG_IMEILERI.modelsiz,
  /** The portal gives up. */
  aksayan: '352114093004185',
  /** The result page has a look that nobody knows yet. */
  degisen: '352114093004268',
  /** What comes is no page at all. */
  anlamsiz: '352114093004342',
  /** Nothing comes. */
  cevapsiz: '352114093004425',
} as const

interface Ziyaret {
  token: string
  sorulan: number
  imei: string
  kod: string | null
}

/** Whoever asks often has to read a picture. */
const KODSUZ_SORGU = 2

/** The public IMEI query of the state's portal: form, waiting page, result. */
export function edevletSitesi(): Hono {
  const ziyaretler = new Ziyaretler<Ziyaret>(() => ({
    token: `{${crypto.randomUUID()}}`,
    sorulan: 0,
    imei: '',
    kod: null,
  }))
  const site = new Hono()

  site.get('/captcha', (c) => {
    const ziyaret = ziyaretler.bul(c)
    ziyaret.kod = guvenlikKodu()
    return kodResmi(c, ziyaret.kod)
  })

  site.get('/imei-sorgulama', (c) => {
    const ziyaret = ziyaretler.bul(c)
    return c.html(c.req.query('asama') ? sonuc(ziyaret.imei) : form(ziyaret))
  })

  site.post('/imei-sorgulama', async (c) => {
    const ziyaret = ziyaretler.bul(c)
    const alanlar = await c.req.parseBody()
    if (!formdanMi(c) || alanlar.token !== ziyaret.token) return c.html(form(ziyaret))
    if (alanlar.ajax) {
      return c.json({ requestStatus: 'FINISHED', redirectURL: '/imei-sorgulama?asama=1' })
    }
    const kodlu = ziyaret.sorulan >= KODSUZ_SORGU
    if (kodlu && alanlar.captcha_name !== ziyaret.kod) {
      return c.html(form(ziyaret, 'Güvenlik kodunu hatalı girdiniz.'))
    }
    ziyaret.sorulan = kodlu ? 0 : ziyaret.sorulan + 1
    ziyaret.imei = String(alanlar.txtImei)
    if (ziyaret.imei === EDEVLET_IMEILERI.cevapsiz) return new Promise<Response>(() => {})
    return c.html(bekleme(ziyaret))
  })
  return site
}

const formdanMi = (c: Context) => c.req.header('referer')?.includes('/imei-sorgulama')

const sayfa = (govde: string, bilgi = '') =>
  `<!doctype html><html lang="tr"><head><title>IMEI Sorgulama</title></head><body${bilgi}>
    <header>Güvenlik numarası ile giriş <a href="/">Kayıp/Çalıntı İhbarı</a></header>
    ${govde}</body></html>`

function form({ token, sorulan }: Ziyaret, hata?: string): string {
  const kod = `<img class="captchaImage" src="/captcha?t=1&amp;r=2" alt="">
    <input name="captcha_name" type="text">`
  return sayfa(`${hata ? `<div class="errorContainer">${hata}</div>` : ''}
    <form method="post" action="/imei-sorgulama?submit">
      <input type="hidden" name="token" value="${token}"><input name="txtImei" type="text">
      ${sorulan >= KODSUZ_SORGU ? kod : ''}
    </form>`)
}

const bekleme = ({ token }: Ziyaret) =>
  sayfa(
    `<div class="asyncRequired"></div>
    <script>var URL = '/imei-sorgulama?asama=1&submit'; var redirectURL = 'L2ltZWktc29yZ3VsYW1hP2FzYW1hPTE=';</script>`,
    ` data-token="${token}"`,
  )

const KAYITLAR: Record<string, [durum: string, kaynak: string]> = {
  [EDEVLET_IMEILERI.kayip]: ['Kayıp/çalıntı ihbarı nedeniyle kapatılmıştır', '-'],
  [EDEVLET_IMEILERI.pasaportlu]: ['Kayıtlı', 'PASAPORT İLE KAYDEDİLEN IMEI'],
  [EDEVLET_IMEILERI.kayitsiz]: ['Kayıtlı değil', '-'],
}

function sonuc(imei: string): string {
  if (imei === EDEVLET_IMEILERI.anlamsiz) return '\u0000\u0001 404 :('
  if (imei === EDEVLET_IMEILERI.degisen) {
    return sayfa(`<main><h1>Yeni yüzümüz</h1><output>${imei} kayıtlı</output></main>`)
  }
  if (imei === EDEVLET_IMEILERI.aksayan) {
    return sayfa('<div class="errorContainer">Sistem şu an yanıt veremiyor.</div>')
  }
  const [durum, kaynak] = KAYITLAR[imei] ?? ['Kayıtlı', 'İTHALAT YOLUYLA KAYDEDİLEN IMEI']
  return sayfa(`<div class="resultContainer"><dl class="compact">
    <dt>IMEI</dt><dd>${imei}</dd><dt>Durum</dt><dd>${durum}</dd><dt>Kaynak</dt><dd>${kaynak}</dd>
  </dl></div>
  <div class="infoContainer">Sonuçlar bilgi amaçlıdır, resmi belge niteliği taşımaz.</div>`)
}
