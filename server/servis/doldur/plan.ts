import { bugun, type ServisDurumu } from '@/domain'
import { GUN, SAAT } from '../../zaman'

// When phones came to the shop of the demonstration, and what has become of them.

export interface PlanliServis {
  an: number
  /** Each status that it got to, with the moment. */
  adimlar: { status: ServisDurumu; an: number }[]
  disarida: boolean
}

type Yol = readonly ServisDurumu[]

/** How repairs went that are over, and how often. */
const YOLLAR: readonly (readonly [siklik: number, yol: Yol])[] = [
  [50, ['inceleniyor', 'tamirde', 'hazir', 'teslim_edildi']],
  [18, ['inceleniyor', 'onay_bekliyor', 'tamirde', 'hazir', 'teslim_edildi']],
  [15, ['inceleniyor', 'parca_bekliyor', 'tamirde', 'hazir', 'teslim_edildi']],
  [4, ['inceleniyor', 'dis_serviste', 'hazir', 'teslim_edildi']],
  [10, ['inceleniyor', 'onay_bekliyor', 'iade']],
  [3, ['iptal']],
]

/** The phones that are in the shop now: how many came within how many days. */
const ACIKLAR: readonly (readonly [adet: number, gun: number, yol: Yol])[] = [
  [9, 1, []],
  [8, 2, ['inceleniyor']],
  [7, 4, ['inceleniyor', 'onay_bekliyor']],
  [9, 9, ['inceleniyor', 'parca_bekliyor']],
  [10, 5, ['inceleniyor', 'tamirde']],
  [4, 24, ['inceleniyor', 'dis_serviste']],
  [10, 12, ['inceleniyor', 'tamirde', 'hazir']],
  // Some are never collected.
  [3, 75, ['inceleniyor', 'tamirde', 'hazir']],
]

const KAPANAN = 1940
const GECMIS_GUN = 390
const EN_COK_TAMIR_GUNU = 7

/** 2,000 repairs, of which 60 are open. The oldest first. */
export function servisPlani(sans: () => number, simdi: number): PlanliServis[] {
  function planla(gelis: number, son: number, yol: Yol): PlanliServis {
    const aralik = (son - gelis) / (yol.length + 1)
    return {
      an: mesaide(gelis, simdi),
      adimlar: yol.map((status, sira) => ({
        status,
        an: mesaide(gelis + aralik * (sira + 0.6 + 0.4 * sans()), simdi),
      })),
      disarida: yol.includes('dis_serviste'),
    }
  }
  const kapananlar = Array.from({ length: KAPANAN }, () => {
    const once = EN_COK_TAMIR_GUNU + sans() * (GECMIS_GUN - EN_COK_TAMIR_GUNU)
    const gelis = simdi - once * GUN
    return planla(
      gelis,
      gelis + (1 + sans() * (EN_COK_TAMIR_GUNU - 1)) * GUN,
      agirlikli(YOLLAR, sans),
    )
  })
  const aciklar = ACIKLAR.flatMap(([adet, gun, yol]) =>
    // Spread evenly, so that some are always late and some are due today.
    Array.from({ length: adet }, (_, sira) =>
      planla(simdi - ((sira + 0.9) / adet) * gun * GUN, simdi, yol),
    ),
  )
  return [...kapananlar, ...aciklar].sort((a, b) => a.an - b.an)
}

export function agirlikli<T>(liste: readonly (readonly [number, T])[], sans: () => number): T {
  const toplam = liste.reduce((toplam, [siklik]) => toplam + siklik, 0)
  let kalan = sans() * toplam
  const secilen = liste.find(([siklik]) => {
    kalan -= siklik
    return kalan < 0
  })
  if (!secilen) throw new Error('Nothing to choose from')
  return secilen[1]
}

const ACILIS = 9.5 * SAAT
const KAPANIS = 19.5 * SAAT

/** Moves a moment into the shop's hours of that day. Moments keep their order, and none is yet to come. */
function mesaide(an: number, simdi: number): number {
  const gun = Date.parse(`${bugun(an)}T00:00:00+03:00`)
  if (simdi <= gun + ACILIS) return an
  const son = Math.min(gun + KAPANIS, simdi)
  const gecen = (an - gun) / (Math.min(gun + GUN, simdi) - gun)
  return gun + ACILIS + Math.floor(gecen * (son - gun - ACILIS))
}
