import { etiketler, oznitelik, siniflar } from '../temel/htmlOku'
import { kayitMi } from '../temel/kayit'
import { validateImei } from './imei'

// The state's IMEI query, which the phone fills in itself: the form, and the page that keeps waiting
// for the answer.

export const EDEVLET_ADRESI = 'https://www.turkiye.gov.tr'

const SORGU_YOLU = '/imei-sorgulama'

export const EDEVLET_IMEI_URL = EDEVLET_ADRESI + SORGU_YOLU
export const EDEVLET_GONDER_URL = `${EDEVLET_IMEI_URL}?submit`
export const EDEVLET_BEKLEME_URL = `${EDEVLET_IMEI_URL}?asama=1&submit`
const SONUC_URL = `${EDEVLET_IMEI_URL}?asama=1`

/** Where the owner of a lost or stolen phone has it closed. */
export const VICTIM_GUIDANCE_URL = `${EDEVLET_ADRESI}/btk-kayip-calinti-ihbar-bildirimi`
export const VICTIM_GUIDANCE =
  "Cihaz sahibine e-Devlet'te resmi kayıp/çalıntı ihbarı yapmasını önerin"

/** How long to wait before the first and before each further question, and how often to ask. */
export const EDEVLET_BEKLEME = { ilkMs: 1000, araMs: 8000, enCok: 10 } as const

// --- The form

interface EdevletFormu {
  /** Only good together with the cookies of its page. */
  token: string | null
  /** The address of the picture whose code has to be typed. */
  kodResmi: string | null
}

export function edevletFormOku(html: string): EdevletFormu {
  const girdi = etiketler(html, 'input').find(
    (etiket) => oznitelik(etiket, 'name') === 'token' && oznitelik(etiket, 'value'),
  )
  const resim = etiketler(html, 'img').find((etiket) => siniflar(etiket).includes('captchaImage'))
  const yol = resim && oznitelik(resim, 'src')
  return {
    token: (girdi && oznitelik(girdi, 'value')) ?? dataTokeni(etiketler(html)),
    kodResmi: yol?.startsWith('/captcha') ? EDEVLET_ADRESI + yol : null,
  }
}

function dataTokeni(aranan: readonly string[]): string | null {
  for (const etiket of aranan) {
    const token = oznitelik(etiket, 'data-token')
    if (token) return token
  }
  return null
}

/** The typed code as it is sent; null for what can't be one. */
export function edevletKodTemizle(yazilan: string): string | null {
  const kod = yazilan.replace(/\s/g, '')
  return /^[a-z\d]{1,8}$/i.test(kod) ? kod : null
}

/** Null when the IMEI, the token or the code can't be sent. */
export function edevletIstekGovdesi(
  yazilanImei: string,
  token: string | null,
  yazilanKod?: string,
): string | null {
  const sonuc = validateImei(yazilanImei)
  const kod = yazilanKod === undefined ? undefined : edevletKodTemizle(yazilanKod)
  if (!sonuc.ok || !token || kod === null) return null
  const kodAlani = kod ? `&captcha_name=${kod}` : ''
  return `txtImei=${sonuc.imei}${kodAlani}&token=${encodeURIComponent(token)}`
}

// --- The waiting page

/** Whether the portal is still working on the answer. */
export function bekletiyorMu(html: string): boolean {
  return etiketler(html).some((etiket) => siniflar(etiket).includes('asyncRequired'))
}

interface EdevletBeklemesi {
  url: string
  govde: string
}

const BEKLEME_YOLU = /\bvar\s+URL\s*=\s*["'](\/imei-sorgulama[^"']*)["']/
const YONLENDIRME = /\bvar\s+redirectURL\s*=\s*["']([A-Za-z\d+/=]+)["']/
/** The result page's path in Base64, as the portal's own pages send it. */
const SONUC_YOLU_KODU = 'L2ltZWktc29yZ3VsYW1hP2FzYW1hPTE='

/** How to ask whether the answer is there; null for any other page. */
export function edevletBeklemeOku(html: string): EdevletBeklemesi | null {
  if (!bekletiyorMu(html)) return null
  const token = dataTokeni(etiketler(html, 'body')) ?? edevletFormOku(html).token
  if (!token) return null
  const yol = BEKLEME_YOLU.exec(html)?.[1]
  const donus = YONLENDIRME.exec(html)?.[1] ?? SONUC_YOLU_KODU
  return {
    url: (yol && sorguAdresi(yol)) ?? EDEVLET_BEKLEME_URL,
    govde: `ajax=1&token=${encodeURIComponent(token)}&asyncQueue=&redirectURL=${encodeURIComponent(donus)}`,
  }
}

type EdevletBeklemeYaniti = { durum: 'suruyor' | 'hata' } | { durum: 'bitti'; adres: string }

export function edevletBeklemeYaniti(json: unknown): EdevletBeklemeYaniti {
  const { requestStatus, redirectURL } = kayitMi(json) ? json : {}
  if (requestStatus === 'RESUMING') return { durum: 'suruyor' }
  if (requestStatus !== 'FINISHED') return { durum: 'hata' }
  const adres = typeof redirectURL === 'string' && redirectURL ? sorguAdresi(redirectURL) : null
  return { durum: 'bitti', adres: adres ?? SONUC_URL }
}

/** An address that the portal named; null when it leads away from the query. */
function sorguAdresi(adres: string): string | null {
  try {
    const { origin, pathname, search } = new URL(adres, EDEVLET_ADRESI)
    const sorguda = origin === EDEVLET_ADRESI && pathname.startsWith(SORGU_YOLU)
    return sorguda ? origin + pathname + search : null
  } catch {
    return null
  }
}
