import { Hono } from 'hono'
import { guvenlikKodu, kodResmi, Ziyaretler } from './ziyaret'

/** The tax authority's public invoice query. An invoice's last digit decides what it says. */
export function gibSitesi(): Hono {
  const ziyaretler = new Ziyaretler(() => ({ kod: '' }))
  const site = new Hono()

  site.get('/earsivsorgula.php', (c) => {
    const ziyaret = ziyaretler.bul(c)
    if (!c.req.query('cfimg')) {
      return c.body(latin5('<form><input type="hidden" name="imageID" value="7"></form>'), 200, TUR)
    }
    ziyaret.kod = guvenlikKodu()
    return kodResmi(c, ziyaret.kod)
  })

  site.post('/earsivsorgula.php', async (c) => {
    const ziyaret = ziyaretler.bul(c)
    const alanlar = await c.req.parseBody()
    const dogru = alanlar.imageID === '7' && alanlar.captcha_code === ziyaret.kod
    // Each picture serves once.
    ziyaret.kod = ''
    const cevap = dogru
      ? faturaCevabi(String(alanlar.FATURAID))
      : 'Güvenlik kodunu hatalı girdiniz!'
    return c.body(latin5(`<div id="errordiv">${cevap}</div>`), 200, TUR)
  })
  return site
}

function faturaCevabi(no: string): string {
  if (no.endsWith('8')) return 'Sorgulanan fatura iptal edilmiştir!'
  if (no.endsWith('9')) return 'Sorgulanan fatura sistemde kayıtlı değildir!'
  return 'Sorgulanan fatura sistemde kayıtlıdır!'
}

const TUR = { 'content-type': 'text/html; charset=iso-8859-9' }

/** The site's pages are in the old Turkish encoding. */
function latin5(metin: string): Uint8Array<ArrayBuffer> {
  const harfler: Record<string, number> = {
    Ğ: 0xd0,
    İ: 0xdd,
    Ş: 0xde,
    ğ: 0xf0,
    ı: 0xfd,
    ş: 0xfe,
  }
  return Uint8Array.from(metin, (harf) => harfler[harf] ?? harf.charCodeAt(0))
}
