import type { SiteIstegi } from './site'

/** No browser lets one site look into another, so the local server plays the outside ones. */
const buradaki = (adres: string) => adres.replace('https://', '/__gelistirme/site/')

export function siteyeSor(adres: string, istek: SiteIstegi): Promise<Response> {
  const { Referer, ...headers } = istek.headers
  return fetch(buradaki(adres), { ...istek, headers, referrer: buradaki(Referer) })
}
