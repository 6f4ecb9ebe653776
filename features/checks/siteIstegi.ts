import { type SiteIstegi, siteyeSor } from '@/platform/site'

const ZAMAN_ASIMI_MS = 20_000

export const FORM_TURU = 'application/x-www-form-urlencoded'

async function cevapAl(adres: string, istek: SiteIstegi): Promise<Response> {
  const signal = AbortSignal.any([istek.signal, AbortSignal.timeout(ZAMAN_ASIMI_MS)])
  const cevap = await siteyeSor(adres, { ...istek, signal })
  if (!cevap.ok) throw new Error(`The site answered ${cevap.status}`)
  return cevap
}

const baytlar = async (cevap: Response) => new Uint8Array(await cevap.arrayBuffer())

/** One step of a visit to a public form. Fails when the site refuses, or says nothing for too long. */
export async function siteSayfasi(adres: string, istek: SiteIstegi): Promise<Uint8Array> {
  return baytlar(await cevapAl(adres, istek))
}

/** A picture of the site as a data address. Anything else in its place is a failure. */
export async function siteResmi(adres: string, istek: SiteIstegi): Promise<string> {
  const cevap = await cevapAl(adres, istek)
  const [tur] = /^image\/[\w.+-]+/i.exec(cevap.headers.get('content-type') ?? '') ?? []
  if (!tur) throw new Error('The site sent no picture')
  const harfler = Array.from(await baytlar(cevap), (bayt) => String.fromCharCode(bayt))
  return `data:${tur};base64,${btoa(harfler.join(''))}`
}
