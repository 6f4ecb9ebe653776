import { randomUUID } from 'node:crypto'
import { type ConditionBody, kozmetikHarfi } from '@/domain'
import { sonCarpanlar } from '../../fiyat/carpanKaydi'
import { fiyatla } from '../../fiyat/fiyatla'
import type { TelefonIslemi } from '../../fiyat/islem'
import { NETWORK_MIN_OBS } from '../../fiyat/model/dagilim'
import { carpim, kosulOkuyucu } from '../../fiyat/model/kosul'
import { standartDurum } from '../../fiyat/model/standartDurum'
import { rastgele } from '../../rastgele'
import type { Veritabani } from '../../veritabani'
import { GUN, iso } from '../../zaman'
import { ailesi, PIYASA_KURU, yasi } from './degerler'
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

const proMu = ({ model }: PazarModeli) => /^iPhone .*Pro/.test(model)

function beklenenSatis(telefon: PazarModeli, gb: number): number {
  const { brand, model, sinif, hafizalar } = telefon
  const ay = yasi(telefon)
  if (ay === null || yurtDisindaMi(telefon) || OZEL[model]?.islemsiz) return 0
  // Nobody sells a phone again that has just come out.
  const yasPayi = ay < 6 ? 0 : ay < 9 ? 0.6 : ay < 62 ? 1 : ay < 84 ? 0.5 : 0.1
  const proPayi = proMu(telefon) ? 2 : 1
  return (
    (SATIS[brand] ?? AZ_SATIS)[sinif] *
    proPayi *
    yasPayi *
    (HAFIZA_PAYI[hafizalar.indexOf(gb)] ?? 0)
  )
}

interface Ag {
  dukkanlar: readonly AgDukkani[]
  /** The rate of so many days ago. */
  kur: (gunOnce: number) => string
}

export interface SatilanTelefon {
  telefon: PazarModeli
  gb: number
  catalogId: string
}

/** None of a phone whose price nobody could tell. */
export function telefonIslemleri(
  db: Veritabani,
  { telefon, gb, catalogId }: SatilanTelefon,
  { dukkanlar, kur }: Ag,
  simdi: number,
): TelefonIslemi[] {
  const sans = rastgele(`${telefon.brand} ${telefon.model} ${gb} işlem`)
  const adet = Math.floor((beklenenSatis(telefon, gb) * GECMIS_GUN) / 30 + sans())
  const releaseMonth = telefon.cikis?.slice(0, 7) ?? null
  // From fewer nobody works out a price.
  const standart =
    adet < NETWORK_MIN_OBS ? null : standartDurum({ ...telefon, releaseMonth }, simdi)
  if (!standart) return []
  const fiyat = fiyatla(db, { catalogId, condition: standart }, null, simdi)
  if (!fiyat.ok) return []

  const pay = kosulPayi(db, { family: ailesi(telefon), releaseMonth }, standart, simdi)
  const dolar = (Number(fiyat.sellMinTry) + Number(fiyat.sellMaxTry)) / 2 / PIYASA_KURU
  // Travellers bring the dear ones.
  const yurtDisindanGelen = proMu(telefon) ? 0.18 : 0.05
  return Array.from({ length: adet }, (_, sira) => {
    // Some shops trade far more than others.
    const dukkan = dukkanlar[Math.floor(sans() ** 2 * dukkanlar.length)] as AgDukkani
    const condition = kullanilmis(standart, yurtDisindanGelen, sans)
    const satisDolari = dolar * pay(condition) * (0.91 + 0.2 * yayilan(sira))
    const gun = GECMIS_GUN * sans()
    const days = Math.floor(1 + 30 * sans() ** 2)
    const islem = (kind: TelefonIslemi['kind'], gunOnce: number, fiyatDolari: number) => {
      const usdTry = kur(Math.floor(gunOnce))
      const amount = Math.round((fiyatDolari * Number(usdTry)) / 50) * 5000
      const at = iso(simdi - gunOnce * GUN)
      return { ...dukkan, catalogId, kind, at, amount, usdTry, condition }
    }
    return [
      islem('purchase', gun + days, satisDolari * (0.78 + 0.1 * sans())),
      { ...islem('sale', gun, satisDolari), days },
    ]
  }).flat()
}

/** Spreads even a few trades over the whole range of prices. */
const yayilan = (sira: number) => (0.5 + sira * 0.618) % 1

/** How much of the price that holds for one condition a phone in another brings. */
export function kosulPayi(
  db: Veritabani,
  model: { family: string; releaseMonth: string | null },
  taban: ConditionBody,
  an: number,
): (kosul: ConditionBody) => number {
  const factors = sonCarpanlar(db)
  if (!factors) throw new Error('No factors to price phones with')
  const oku = kosulOkuyucu({ ...model, factors })
  const deger = (kosul: ConditionBody) => {
    const carpanlar = oku(kosul, an)
    if (!Array.isArray(carpanlar))
      throw new Error(`No price for this condition: ${carpanlar.reason}`)
    return carpim(carpanlar).toNumber()
  }
  const tabanDegeri = deger(taban)
  return (kosul) => deger(kosul) / tabanDegeri
}

const PUANLAR = [10, 10, 10, 9, 9, 9, 9, 9, 8, 7]

/** One phone as it came into a shop. Most are as well kept as the standard one. */
export function kullanilmis(
  standart: ConditionBody,
  yurtDisindanGelen: number,
  sans: () => number,
): ConditionBody {
  const puan = () => PUANLAR[Math.floor(PUANLAR.length * sans())] ?? 9
  const [screenScore, bodyScore] = [puan(), puan()]
  const hasBox = sans() < 0.85
  const replacedParts = sans() < 0.1 ? [sans() < 0.5 ? 'battery' : 'screen'] : []
  const yurtDisi = sans() < yurtDisindanGelen
  // Old phones have often got a new battery.
  const pil = Math.max(standart.batteryHealth ?? 0, 85 + Math.floor(16 * sans()))
  return {
    ...standart,
    deviceKind: 'used',
    screenScore,
    bodyScore,
    cosmeticGrade: kozmetikHarfi(screenScore, bodyScore, false),
    batteryHealth: pil,
    hasBox,
    hasInvoice: hasBox && sans() < 0.9,
    replacedParts,
    registration: yurtDisi ? 'passport_registered' : 'import_registered',
  }
}
