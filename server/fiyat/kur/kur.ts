import { Decimal } from 'decimal.js'
import { gununBasi } from '@/domain'
import { GUN, SAAT } from '../../zaman'

// Which readings of the USD/TRY rate are taken, and which are kept.

/** Why a reading is refused, in words for whoever runs the server. */
export const KUR_RET_METNI = {
  alan_yok: 'Yanıtta kur alanı bulunamadı',
  sayi_degil: 'Kur alanı sayı değil',
  aralik_disi: 'Kur olağan aralıkta değil (1–1000 ₺)',
  ani_degisim: 'Son kura göre %20’den fazla değişim; elle kontrol edin',
} as const

type KurKarari =
  { ok: true; usdTry: string } | { ok: false; reason: keyof typeof KUR_RET_METNI; detail: string }

const KUR_AZAMI_DEGISIM = '0.20'

/** Whether to take the rate out of a source's reply; `lastRate` is the last one taken. */
export function kurKarari(reply: unknown, path: string, lastRate: string | null): KurKarari {
  const deger = kurAlaniOku(reply, path)
  if (deger === undefined || deger === null) return { ok: false, reason: 'alan_yok', detail: path }
  const sayi = sayiOku(deger)
  if (!sayi) return { ok: false, reason: 'sayi_degil', detail: String(deger).slice(0, 40) }
  if (sayi.lt(1) || sayi.gt(1000)) {
    return { ok: false, reason: 'aralik_disi', detail: sayi.toFixed() }
  }
  const kur = sayi.toDecimalPlaces(4)
  if (lastRate && kur.minus(lastRate).abs().div(lastRate).gt(KUR_AZAMI_DEGISIM)) {
    const detail = `${new Decimal(lastRate).toFixed(4)} → ${kur.toFixed(4)}`
    return { ok: false, reason: 'ani_degisim', detail }
  }
  return { ok: true, usdTry: kur.toFixed(4) }
}

/** Follows a path such as "data.rates.USD", "0.value" or "items.code=USD.selling". */
function kurAlaniOku(reply: unknown, path: string): unknown {
  return path
    .split('.')
    .map((parca) => parca.trim())
    .reduce(altDeger, reply)
}

function altDeger(deger: unknown, parca: string): unknown {
  if (!parca || typeof deger !== 'object' || deger === null) return undefined
  if (!Array.isArray(deger)) return kendiAlani(deger, parca)
  if (/^\d+$/.test(parca)) return deger[Number(parca)]
  const [, alan, aranan] = /^([^=]+)=(.*)$/.exec(parca) ?? []
  if (!alan) return undefined
  return deger.find((oge) => {
    const bulunan = typeof oge === 'object' && oge !== null ? kendiAlani(oge, alan) : undefined
    return bulunan !== undefined && String(bulunan) === aranan
  })
}

function kendiAlani(nesne: object, ad: string): unknown {
  return Object.hasOwn(nesne, ad) ? (nesne as Record<string, unknown>)[ad] : undefined
}

function sayiOku(deger: unknown): Decimal | null {
  if (typeof deger === 'number') return Number.isFinite(deger) ? new Decimal(deger) : null
  const metin = typeof deger === 'string' ? deger.trim() : ''
  return /^\d+(?:[.,]\d+)?$/.test(metin) ? new Decimal(metin.replace(',', '.')) : null
}

// --- The history thins out with age

export interface KurKaydi {
  /** Of two readings of the same moment, the larger is the newer. */
  id: number
  at: string
}

/** The readings to delete: a week is kept whole, a month hourly, a year twice a day. */
export function kurInceltme(rows: readonly KurKaydi[], now: number): number[] {
  const [, ...eskiler] = rows
    .map(({ id, at }) => ({ id, an: Date.parse(at) }))
    .sort((a, b) => b.an - a.an || b.id - a.id)
  const dolu = new Set<string>()
  return eskiler
    .filter(({ an }) => {
      const yas = now - an
      if (yas <= 7 * GUN) return false
      if (yas > 365 * GUN) return true
      const vakit = yas <= 30 * GUN ? `saat ${saatBasi(an)}` : `gün ${gunVakti(an)}`
      // The newest of each hour or half day comes first, and stays.
      if (dolu.has(vakit)) return true
      dolu.add(vakit)
      return false
    })
    .map(({ id }) => id)
    .sort((a, b) => a - b)
}

/** The next full hour. */
const saatBasi = (an: number) => Math.ceil(an / SAAT) * SAAT

/** The next 9:00 or 18:00 in Istanbul. */
function gunVakti(an: number): number {
  const geceYarisi = gununBasi(an)
  const vakitler = [9, 18, 24 + 9].map((saat) => geceYarisi + saat * SAAT)
  return vakitler.find((vakit) => an <= vakit) ?? an
}
