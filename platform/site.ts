/** Visits a site as a browser would: the system keeps the site's cookies and sends them back. */

export type SiteIstegi = {
  method?: 'GET' | 'POST'
  headers: Record<string, string> & { Referer: string }
  body?: string
  signal: AbortSignal
}

export function siteyeSor(adres: string, istek: SiteIstegi): Promise<Response> {
  return fetch(adres, { ...istek, credentials: 'include' })
}
