import { rastgele } from '../../rastgele'
import { iso, SAAT } from '../../zaman'
import type { GorulenFiyat } from '../sifirFiyat'
import { cikisDegeri, yasi } from './degerler'
import { modelRenkleri } from './gorunus'
import { type PazarModeli, yurtDisindaMi } from './model'
import { OZEL } from './ozel'

// What a phone costs new.

const ARAMALAR = {
  Vatan: 'https://www.vatanbilgisayar.com/arama/',
  MediaMarkt: 'https://www.mediamarkt.com.tr/tr/search.html?query=',
  Teknosa: 'https://www.teknosa.com/arama/?s=',
  Amazon: 'https://www.amazon.com.tr/s?k=',
  Hepsiburada: 'https://www.hepsiburada.com/ara?q=',
  Trendyol: 'https://www.trendyol.com/sr?q=',
}

/** Who has how many of the phones on sale: the first has them all. Marketplaces have sellers. */
const SATANLAR: readonly (readonly [keyof typeof ARAMALAR, pay: number, satici?: string])[] = [
  ['Vatan', 1],
  ['Trendyol', 0.6, 'Mavi Telekom'],
  ['Hepsiburada', 0.6, 'Pusula Bilişim'],
  ['MediaMarkt', 0.6],
  ['Teknosa', 0.5],
  ['Amazon', 0.5],
  ['Trendyol', 0.4, 'Ada Mobil'],
  ['Hepsiburada', 0.4, 'Kuzey Elektronik'],
  ['Trendyol', 0.3, 'Liman GSM'],
]

const URETICILER: Readonly<Record<string, string>> = {
  Apple: 'https://www.apple.com/tr/iphone/',
  Samsung: 'https://www.samsung.com/tr/smartphones/all-smartphones/',
  Xiaomi: 'https://www.mi.com/tr/',
}

/** In months from the release on. */
const MAGAZADA = 36
const URETICIDE = 18

export function sifirFiyatlari(
  telefon: PazarModeli,
  gb: number,
  simdi: number,
): Omit<GorulenFiyat, 'catalogId'>[] {
  const { brand, model } = telefon
  const ay = yasi(telefon)
  if (ay === null || ay > MAGAZADA || yurtDisindaMi(telefon)) return []

  const sans = rastgele(`${brand} ${model} ${gb} sıfır`)
  const { satan, eski, renksiz } = OZEL[model] ?? {}
  const taban = cikisDegeri(telefon, gb) * (1 - 0.011 * ay)
  const observedAt = () => iso(simdi - (eski ? 96 : 1) * SAAT - 15 * SAAT * sans())
  const renkler = renksiz ? [null] : modelRenkleri(telefon)

  const satanlar =
    satan === undefined
      ? SATANLAR.filter(([, pay]) => pay === 1 || sans() < pay * (1.2 - ay / MAGAZADA))
      : SATANLAR.slice(0, satan)
  const pazar = satanlar.map(([store, , seller]) => ({
    kind: 'market' as const,
    store,
    seller,
    color: renkler[Math.floor(sans() * renkler.length)],
    amount: etiket(taban * (0.97 + 0.09 * sans())),
    url: ARAMALAR[store] + encodeURIComponent(`${brand} ${model} ${gb} GB`),
    observedAt: observedAt(),
  }))
  const url = URETICILER[brand]
  if (!url || ay > URETICIDE || eski) return pazar
  const amount = etiket(taban * 1.06)
  return [...pazar, { kind: 'official', store: brand, amount, url, observedAt: observedAt() }]
}

/** "54.999 ₺", in kuruş. */
const etiket = (lira: number) => (Math.round(lira / 500) * 500 - 1) * 100
