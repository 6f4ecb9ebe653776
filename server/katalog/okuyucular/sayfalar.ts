import { readFileSync } from 'node:fs'
import { iso } from '../../zaman'
import type { Gorunus } from '../foto'
import { AKAKCE_ALANI, APPLE, GSMARENA, MEDIAMARKT, SAMSUNG, VATAN } from './adresler'

export interface Sayfa {
  adres: string
  html: string
}

/** Where the pages would come from that are saved in `sayfalar/`. */
const ADRESLER = {
  akakce: `https://www.${AKAKCE_ALANI}/cep-telefonu/en-ucuz-iphone-16-128-gb-siyah-fiyati,100200300.html`,
  vatan: `${VATAN}/cep-telefonu-modelleri/`,
  mediamarkt: `${MEDIAMARKT}/tr/category/akilli-telefonlar-504172.html`,
  'apple-magaza': `${APPLE}/tr/shop/buy-iphone/iphone-16`,
  'apple-ozellik': `${APPLE}/tr/iphone-16/specs/`,
  samsung: `${SAMSUNG}/tr/smartphones/galaxy-s25/buy/`,
  'gsm-markalar': `${GSMARENA}makers.php3`,
  'gsm-liste': `${GSMARENA}apple-phones-11.php`,
  'gsm-cihaz': `${GSMARENA}apple_iphone_16-1601.php`,
  'gsm-kiyas': `${GSMARENA}compare.php3?idPhone1=1601&idPhone2=2501&idPhone3=3401`,
  'gsm-resimler': `${GSMARENA}apple_iphone_16-pictures-1601.php`,
}

type SayfaAdi = keyof typeof ADRESLER

const KAYIT_ANI = Date.parse('2026-03-05T09:00:00Z')

/**
 * A saved page as it would look now: the times on it move along. Nothing is fetched from outside,
 * so these stand for what the sites would send.
 */
export function kayitliSayfa(ad: SayfaAdi, simdi: number): Sayfa {
  const html = readFileSync(new URL(`sayfalar/${ad}.html`, import.meta.url), 'utf8')
  return {
    adres: ADRESLER[ad],
    html: html.replace(/\d{4}-\d\d-\d\dT\d\d:\d\d:\d\dZ/g, (an) =>
      iso(Date.parse(an) - KAYIT_ANI + simdi),
    ),
  }
}

/** What a link leads to: null unless that page is saved. */
export function adrestekiSayfa(adres: string, simdi: number): Sayfa | null {
  const ad = (Object.keys(ADRESLER) as SayfaAdi[]).find((aday) => ADRESLER[aday] === adres)
  return ad ? kayitliSayfa(ad, simdi) : null
}

/** What the pictures show to which saved pages lead. */
const RESIMLER: Record<string, Gorunus> = {
  'pics/apple/apple-iphone-16-1.jpg': { kamera: 'hap', ekran: 'ada', renk: 0x5a6fa8 },
  'bigpic/xiaomi-redmi-note-14-pro-plus.jpg': { kamera: 'kare', ekran: 'delik', renk: 0xb3a4cf },
}

export function kayitliResim(adres: string): Gorunus | null {
  return RESIMLER[adres.split('/vv/')[1] ?? ''] ?? null
}
