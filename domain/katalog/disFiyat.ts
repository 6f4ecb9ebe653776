import { katla } from '../temel/arama'
import { hafizaEtiketi } from './modeller'

// Pages of other sites: where today's price of a phone stands, and where an offer was seen.

/** An address to open in the browser; offers come from outside, so any other kind counts as none. */
export function webAdresi(adres: string | null | undefined): string | null {
  return adres && /^https?:\/\//i.test(adres) ? adres : null
}

interface DisFiyatBaglantisi {
  site: 'akakce' | 'cimri' | 'epey'
  ad: string
  url: string
}

const AKAKCE = 'https://www.akakce.com'
const CIMRI = 'https://www.cimri.com'
const EPEY = 'https://www.epey.com'

export function disFiyatBaglantilari(
  brand: string,
  model: string,
  storageGb?: number | null,
): DisFiyatBaglantisi[] {
  // Everybody searches for an iPhone without its maker.
  const ad = brand === 'Apple' ? model : `${brand} ${model}`
  const aranan = storageGb ? `${ad.trim()} ${hafizaEtiketi(storageGb)}` : ad.trim()
  const sorgu = encodeURIComponent(aranan).replace(/%20/g, '+')
  const sayfa = katla(`${brand} ${model}`)
    .replace(/[^a-z0-9]+/g, '-')
    .replace(/^-|-$/g, '')
  return [
    { site: 'akakce', ad: 'Akakçe', url: `${AKAKCE}/arama/?q=${sorgu}` },
    { site: 'cimri', ad: 'Cimri', url: `${CIMRI}/arama?q=${sorgu}` },
    { site: 'epey', ad: 'Epey', url: `${EPEY}/akilli-telefonlar/${sayfa}.html` },
  ]
}
