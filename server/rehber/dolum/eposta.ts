import { EMAIL_MAX } from '@/domain'

const ADRES = /^[a-z0-9._%+-]+@(?:[a-z0-9-]+\.)+[a-z]{2,}$/
/** What pages hold in place of an address: examples, trackers, names of pictures. */
const YER_TUTUCU =
  /^(?:your|isim|ad|name|user)@|@(?:example|domain|sentry|wixpress|email)\.|\.(?:png|jpg|jpeg|gif|webp|svg)$/

/** The addresses that a page was found to have, each once. */
export function cleanEmails(bulunanlar: readonly unknown[]): string[] {
  const adresler = bulunanlar
    .filter((bulunan) => typeof bulunan === 'string')
    .map((bulunan) =>
      bulunan
        .trim()
        .toLowerCase()
        .replace(/^mailto:/, ''),
    )
    .filter((adres) => adres.length <= EMAIL_MAX && ADRES.test(adres) && !YER_TUTUCU.test(adres))
  return [...new Set(adresler)]
}
