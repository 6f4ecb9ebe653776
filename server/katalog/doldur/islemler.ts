import { randomUUID } from 'node:crypto'
import { type ConditionBody, kozmetikHarfi } from '@/domain'
import type { TelefonIslemi } from '../../fiyat/islem'
import { standartDurum } from '../../fiyat/model/standartDurum'
import { rastgele } from '../../rastgele'
import { GUN, iso } from '../../zaman'
import { ikinciElDegeri, PIYASA_KURU, yasi } from './degerler'
import { type PazarModeli, yurtDisindaMi } from './model'
import { OZEL } from './ozel'

// What the shops of the network bought and sold used phones for, day by day.

/** So far back that there is always more than the last thirty days. */
const GECMIS_GUN = 36

const ILLER = ['İstanbul', 'İstanbul', 'Ankara', 'İzmir', 'Bursa', 'Antalya', 'Konya', 'Gaziantep']

interface AgDukkani {
  shopId: string
  city: string
}

export const agDukkanlari = (): AgDukkani[] =>
  Array.from({ length: 40 }, (_, sira) => ({
    shopId: randomUUID(),
    city: ILLER[sira % ILLER.length] ?? '',
  }))

/** How many of a model the network sells in thirty days, in its most common storage. */
const SATIS: Readonly<Record<string, Readonly<Record<PazarModeli['sinif'], number>>>> = {
  Apple: { amiral: 30, orta: 30, giris: 30 },
  Samsung: { amiral: 12, orta: 10, giris: 7 },
  Xiaomi: { amiral: 4, orta: 8, giris: 5 },
  Huawei: { amiral: 3, orta: 2, giris: 1 },
  OPPO: { amiral: 1, orta: 3, giris: 2 },
}
const AZ_SATIS = { amiral: 0.8, orta: 0.8, giris: 0.5 }
const HAFIZA_PAYI = [1, 0.7, 0.3, 0.12, 0.05]

function beklenenSatis(telefon: PazarModeli, gb: number): number {
  const { brand, model, sinif, hafizalar } = telefon
  const ay = yasi(telefon)
  if (ay === null || yurtDisindaMi(telefon) || OZEL[model]?.islemsiz) return 0
  const yasPayi = ay < 3 ? 0.2 : ay < 9 ? 0.6 : ay < 62 ? 1 : ay < 84 ? 0.5 : 0.1
  return (SATIS[brand] ?? AZ_SATIS)[sinif] * yasPayi * (HAFIZA_PAYI[hafizalar.indexOf(gb)] ?? 0)
}

interface Ag {
  dukkanlar: readonly AgDukkani[]
  /** The rate of so many days ago. */
  kur: (gunOnce: number) => string
}

export function telefonIslemleri(
  telefon: PazarModeli,
  gb: number,
  { dukkanlar, kur }: Ag,
  simdi: number,
): Omit<TelefonIslemi, 'catalogId'>[] {
  const sans = rastgele(`${telefon.brand} ${telefon.model} ${gb} işlem`)
  const adet = Math.floor((beklenenSatis(telefon, gb) * GECMIS_GUN) / 30 + sans())
  const releaseMonth = telefon.cikis?.slice(0, 7) ?? null
  const standart = adet > 0 && standartDurum({ ...telefon, releaseMonth }, simdi)
  if (!standart) return []

  // Travellers bring the dear ones.
  const yurtDisindanGelen = / Pro/.test(telefon.model) ? 0.45 : 0.05
  const dolar = ikinciElDegeri(telefon, gb) / PIYASA_KURU
  return Array.from({ length: adet }, () => {
    // Some shops trade far more than others.
    const dukkan = dukkanlar[Math.floor(sans() ** 2 * dukkanlar.length)] as AgDukkani
    const { condition, pay } = kullanilmis(standart, yurtDisindanGelen, sans)
    const satisDolari = dolar * pay * (0.94 + 0.12 * sans())
    const gun = GECMIS_GUN * sans()
    const days = Math.floor(1 + 30 * sans() ** 2)
    const islem = (kind: TelefonIslemi['kind'], gunOnce: number, fiyatDolari: number) => {
      const usdTry = kur(Math.floor(gunOnce))
      const amount = Math.round((fiyatDolari * Number(usdTry)) / 250) * 25_000
      return { ...dukkan, kind, at: iso(simdi - gunOnce * GUN), amount, usdTry, condition }
    }
    return [
      islem('purchase', gun + days, satisDolari * (0.78 + 0.1 * sans())),
      { ...islem('sale', gun, satisDolari), days },
    ]
  }).flat()
}

/** One phone as it came into a shop, and the share of the usual price that it brings. */
export function kullanilmis(
  standart: ConditionBody,
  yurtDisindanGelen: number,
  sans: () => number,
): { condition: ConditionBody; pay: number } {
  const screenScore = 10 - Math.floor(5 * sans() ** 1.5)
  const bodyScore = 10 - Math.floor(5 * sans() ** 1.5)
  const hasBox = sans() < 0.7
  const replacedParts = sans() < 0.12 ? [sans() < 0.5 ? 'battery' : 'screen'] : []
  const yurtDisi = sans() < yurtDisindanGelen
  const pil = standart.batteryHealth && standart.batteryHealth - Math.floor(8 * sans())
  return {
    condition: {
      ...standart,
      deviceKind: 'used',
      screenScore,
      bodyScore,
      cosmeticGrade: kozmetikHarfi(screenScore, bodyScore, false),
      batteryHealth: pil,
      hasBox,
      hasInvoice: hasBox && sans() < 0.8,
      replacedParts,
      registration: yurtDisi ? 'passport_registered' : 'import_registered',
    },
    pay:
      (1 - 0.015 * (18 - screenScore - bodyScore)) *
      (hasBox ? 1 : 0.97) *
      (replacedParts.length > 0 ? 0.92 : 1) *
      (yurtDisi ? 0.85 : 1),
  }
}
