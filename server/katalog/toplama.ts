import type { Veritabani } from '../veritabani'
import type { Is } from '../yollar'
import { DAKIKA, GUN, iso, SAAT } from '../zaman'
import { gsmTopla } from './gsmToplama'
import { katalogOku } from './katalog'
import {
  adrestekiSayfa,
  akakceTeslimati,
  appleOzellikSayfasi,
  appleOzellikTeslimati,
  kayitliSayfa,
  magazaTeslimati,
  ureticiRenkleri,
} from './okuyucular'
import { teslimAl } from './teslimAl'

// The collectors that keep catalog and prices up to date. Each is a job of its own, so that a site
// that has changed its pages holds up no other.

const saatte = (ad: string, yap: Is['yap']): Is => ({ ad, her: SAAT, sonra: 5 * DAKIKA, yap })
const gunde = (ad: string, yap: Is['yap']): Is => ({ ad, her: GUN, sonra: 4 * SAAT, yap })

export const KATALOG_ISLERI: readonly Is[] = [
  // First, so that it moves nothing that the others have just seen.
  { ad: 'pricing.market', her: SAAT, sonra: 0, yap: pazariIlerlet },
  saatte('pricing.akakce', akakceTopla),
  saatte('pricing.vatan', (db, simdi) => magazaTopla(db, 'vatan', simdi)),
  saatte('pricing.mediamarkt', (db, simdi) => magazaTopla(db, 'mediamarkt', simdi)),
  saatte('pricing.gsmarena', gsmTopla),
  gunde('pricing.apple', appleTopla),
  gunde('pricing.samsung', (db, simdi) =>
    teslimAl(db, { modelColors: ureticiRenkleri('samsung', kayitliSayfa('samsung', simdi)) }),
  ),
]

/** The trades of this server's own shops stay where they are. */
const AGIN_ISLEMI = 'shopId NOT IN (SELECT id FROM shops)'

/**
 * Only a few saved pages can be read here. What else was offered and traded moves along with the clock,
 * or the market would soon be empty. The other shops' trades tell how far: the newest price may be one that
 * a collector has just seen.
 */
function pazariIlerlet(db: Veritabani, simdi: number): void {
  const son = db.tek<{ at: string }>(
    `SELECT at FROM phone_trades WHERE ${AGIN_ISLEMI} ORDER BY at DESC LIMIT 1`,
  )
  if (!son) return
  const fark = `${(simdi - Date.parse(son.at)) / 1000} seconds`
  for (const [tablo, sutun, kosul] of [
    ['new_prices', 'observedAt', 'true'],
    ['refurb_prices', 'observedAt', 'true'],
    ['phone_trades', 'at', AGIN_ISLEMI],
  ]) {
    db.yaz(
      `UPDATE ${tablo} SET ${sutun} = min(strftime('%Y-%m-%dT%H:%M:%fZ', ${sutun}, ?), ?) WHERE ${kosul}`,
      fark,
      iso(simdi),
    )
  }
}

/** The one page that is saved is of this phone. */
const AKAKCE_URUNU = { marka: 'Apple', model: 'iPhone 16', hafizaGb: 128 }

function akakceTopla(db: Veritabani, simdi: number): void {
  const { modeller } = katalogOku(db, simdi)
  const renkler = modeller.find(({ model }) => model === AKAKCE_URUNU.model)?.colors
  const sayfa = kayitliSayfa('akakce', simdi)
  teslimAl(db, akakceTeslimati(sayfa, { ...AKAKCE_URUNU, renkler }, simdi))
}

function magazaTopla(db: Veritabani, magaza: 'vatan' | 'mediamarkt', simdi: number): void {
  const modeller = katalogOku(db, simdi).modeller.map(({ brand: marka, model, colors }) => ({
    marka,
    model,
    renkler: colors,
  }))
  const sayfa = kayitliSayfa(magaza, simdi)
  const { satirlar: rows, ilanlar: listings } = magazaTeslimati(magaza, sayfa, modeller, simdi)
  teslimAl(db, { rows, listings })
}

function appleTopla(db: Veritabani, simdi: number): void {
  const magaza = kayitliSayfa('apple-magaza', simdi)
  const ozellikler = adrestekiSayfa(appleOzellikSayfasi(magaza.adres) ?? '', simdi)
  teslimAl(db, {
    modelColors: ureticiRenkleri('apple', magaza),
    specs: ozellikler ? appleOzellikTeslimati(ozellikler) : [],
  })
}
