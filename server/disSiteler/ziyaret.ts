import { randomInt, randomUUID } from 'node:crypto'
import type { Context } from 'hono'
import { getCookie, setCookie } from 'hono/cookie'

/** The sites share one host here, and must not lose each other's visitors. */
const SITE = /^(?:\/[^/]+){3}/

/** What a site remembers of its visitors, whom it knows by their cookie. */
export class Ziyaretler<Ziyaret> {
  private readonly ziyaretler = new Map<string, Ziyaret>()

  constructor(private readonly yeni: () => Ziyaret) {}

  bul(c: Context): Ziyaret {
    const bilinen = this.ziyaretler.get(getCookie(c, 'ziyaret') ?? '')
    if (bilinen) return bilinen
    const kimlik = randomUUID()
    const ziyaret = this.yeni()
    this.ziyaretler.set(kimlik, ziyaret)
    setCookie(c, 'ziyaret', kimlik, { httpOnly: true, path: SITE.exec(c.req.path)?.[0] })
    return ziyaret
  }
}

// Without the signs that people take for others.
const HARFLER = 'ABCDEFGHKMNPRSTUVYZabcdefhkmnprstuvyz23456789'

export function guvenlikKodu(): string {
  return Array.from({ length: 5 }, () => HARFLER[randomInt(HARFLER.length)]).join('')
}

/** The code as a picture, which only a person can read. */
export function kodResmi(c: Context, kod: string): Response {
  const harfler = Array.from(kod, (harf, sira) => {
    const x = 20 + sira * 30
    const egim = (sira % 2 ? 1 : -1) * 14
    return `<text x="${x}" y="40" transform="rotate(${egim} ${x} 40)">${harf}</text>`
  })
  const resim = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 180 60" font-family="serif" font-size="34" fill="#234">
    <rect width="180" height="60" fill="#eef"/>${harfler.join('')}
    <path d="M5 20 Q60 60 90 30 T175 35" fill="none" stroke="#234"/></svg>`
  return c.body(resim, 200, { 'content-type': 'image/svg+xml', 'cache-control': 'no-store' })
}
