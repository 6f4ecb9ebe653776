import { Decimal } from 'decimal.js'
import type { PriceFactors } from '@/contract'
import { type CatalogEntry, katla, roundToStep, type Zaman } from '@/domain'
import { type Egri, interpolate, monthsSince, storageFactor } from '../model/egri'
import { type KatalogTelefonu, standartDurum } from '../model/standartDurum'
import { CIKIS_FIYATI, KAT_CARPANI } from './cikisFiyatlari'
import type { TabanSatiri, TavsiyeSatiri } from './tavsiyeDosyasi'

// Recommended prices for the whole catalog, worked out from an administrator's list of some phones.

interface AileliTelefon extends KatalogTelefonu {
  /** Names the curve by which its value falls. */
  family: string | null
}

/** Why a phone of the catalog got no price. */
type TavsiyeEngeli = 'tarih_yok' | 'grup_yok' | 'cikis_yok' | 'dayanak_yok'

interface TavsiyeListesi {
  satirlar: TavsiyeSatiri[]
  atlanan: { model: string; storageGb: number; sebep: TavsiyeEngeli }[]
}

export function tavsiyeListesi({
  liste,
  katalog,
  factors,
  at,
}: {
  liste: readonly TabanSatiri[]
  katalog: readonly AileliTelefon[]
  factors: PriceFactors
  at: Zaman
}): TavsiyeListesi {
  const storageStep = factors.proxy?.storageStep
  if (!storageStep) throw new Error('tavsiye: çarpanlarda proxy.storageStep yok')
  const olcek = { depreciation: factors.depreciation, storageStep, at }

  const tabanlar = new Map(liste.map((taban) => [telefonAnahtari(taban), taban]))
  const modeller = new Map(katalog.map((telefon) => [modelAnahtari(telefon), telefon]))
  const dayanaklar = liste.flatMap((taban): Dayanak[] => {
    // The list may write "13 mini" or "iPhone 13 Mini"; launch prices go by the catalog's names.
    const telefon = modeller.get(modelAnahtari(taban))
    const olculer = telefon && olc({ ...telefon, storageGb: taban.storageGb }, olcek)
    return olculer && typeof olculer !== 'string' ? [{ ...olculer, taban }] : []
  })

  function fiyatla(telefon: AileliTelefon): TavsiyeSatiri | TavsiyeEngeli {
    const { brand, model, storageGb } = telefon
    const condition = standartDurum(telefon, at)
    if (!condition) return 'tarih_yok'
    const taban = tabanlar.get(telefonAnahtari(telefon))
    if (taban) return { ...listeSatiri(taban), brand, model }
    const olculer = olc(telefon, olcek)
    if (typeof olculer === 'string') return olculer
    const tahmin = tahminEt(olculer, dayanaklar)
    if (!tahmin) return 'dayanak_yok'
    return { brand, model, storageGb, ...tahmin, condition, kaynak: 'tahmin' }
  }

  const sonuc: TavsiyeListesi = { satirlar: [], atlanan: [] }
  for (const telefon of katalog) {
    const { model, storageGb } = telefon
    const satir = fiyatla(telefon)
    if (typeof satir === 'string') sonuc.atlanan.push({ model, storageGb, sebep: satir })
    else sonuc.satirlar.push(satir)
  }
  // What the catalog doesn't have keeps its price as well.
  const yazilan = new Set(sonuc.satirlar.map(telefonAnahtari))
  const kalan = liste.filter((taban) => !yazilan.has(telefonAnahtari(taban)))
  sonuc.satirlar.push(...kalan.map(listeSatiri))
  return sonuc
}

const modelAnahtari = ({ brand, model }: Pick<CatalogEntry, 'brand' | 'model'>) =>
  katla(`${brand}|${model}`)

export const telefonAnahtari = (telefon: Pick<CatalogEntry, 'brand' | 'model' | 'storageGb'>) =>
  `${modelAnahtari(telefon)}|${telefon.storageGb}`

const tabanAdi = ({ model, storageGb }: TabanSatiri) => `${model} ${storageGb}`

function listeSatiri(taban: TabanSatiri): TavsiyeSatiri {
  const { satir: _, ...fiyat } = taban
  return { ...fiyat, kaynak: 'liste', dayanak: [tabanAdi(taban)] }
}

// --- Estimates

const AILE_GRUBU = new Map([
  ['iphone_pro', 'apple_pro'],
  ['iphone', 'apple'],
  ['iphone_se', 'apple'],
  ['samsung_flagship', 'samsung_amiral'],
  ['samsung_mid', 'samsung_a'],
  ['samsung_entry', 'samsung_a'],
])

interface Olcek {
  depreciation: PriceFactors['depreciation']
  /** By how much each doubling of the storage raises a phone's value. */
  storageStep: string
  at: Zaman
}

/** What prices are carried from one phone to another by. */
interface Olculer {
  model: string
  seri: string
  /** The maker and a class of its phones; no price is carried to another one. */
  grup: string
  ay: number
  egri: Egri
  cikisDegeri: Decimal
}

interface Dayanak extends Olculer {
  taban: TabanSatiri
}

/** What all generations of a model share: "galaxy s# ultra". */
function seriAnahtari(model: string): string {
  return katla(model).replace(/\d+/g, '#')
}

function olc(telefon: AileliTelefon, olcek: Olcek): Olculer | TavsiyeEngeli {
  const { brand, model, storageGb, family } = telefon
  const ay = monthsSince(telefon.releaseMonth, olcek.at)
  if (ay === null) return 'tarih_yok'
  const grup = AILE_GRUBU.get(family ?? '')
  if (!family || !grup) return 'grup_yok'
  const egri = olcek.depreciation[family]
  const cikis = CIKIS_FIYATI[model]
  if (!egri || !cikis) return 'cikis_yok'
  return {
    model,
    seri: seriAnahtari(model),
    grup: `${katla(brand)} ${grup}`,
    ay,
    egri,
    cikisDegeri: storageFactor(cikis.gb, storageGb, olcek.storageStep)
      .times(cikis.usd)
      .times(cikis.kat ? KAT_CARPANI[cikis.kat] : 1),
  }
}

const EN_COK_DAYANAK = 2

function tahminEt(
  hedef: Olculer,
  dayanaklar: readonly Dayanak[],
): Pick<TavsiyeSatiri, 'buyTry' | 'sellTry' | 'dayanak'> | null {
  const uzaklik = ({ ay, seri, model }: Dayanak) =>
    Math.abs(ay - hedef.ay) + (seri === hedef.seri ? 0 : 12) - (model === hedef.model ? 1 : 0)
  const yakinlar = dayanaklar
    .filter(({ grup }) => grup === hedef.grup)
    .sort((a, b) => uzaklik(a) - uzaklik(b) || a.taban.satir - b.taban.satir)
    .slice(0, EN_COK_DAYANAK)
  if (!yakinlar.length) return null

  const agirliklar = yakinlar.map((yakin) => new Decimal(1).div(1 + Math.max(uzaklik(yakin), 0)))
  const ortalama = (deger: (yakin: Dayanak) => Decimal) =>
    Decimal.sum(...yakinlar.map((yakin, sira) => deger(yakin).times(agirliklar[sira] ?? 0))).div(
      Decimal.sum(...agirliklar),
    )

  const bugunkuPay = kalanPay(hedef.egri, hedef.ay)
  const satis = ortalama(({ taban, cikisDegeri, ay }) =>
    new Decimal(taban.sellTry)
      .times(hedef.cikisDegeri)
      .div(cikisDegeri)
      .times(bugunkuPay)
      .div(kalanPay(hedef.egri, ay)),
  )
  const sellTry = roundToStep(satis, adim(satis))
  const alis = ortalama(({ taban }) => new Decimal(taban.buyTry).div(taban.sellTry)).times(sellTry)
  // Rounding must not bring the buying price up to the selling one.
  const enCok = new Decimal(sellTry).minus(adim(alis))
  const buyTry = roundToStep(Decimal.min(alis, enCok), adim(alis))
  if (!new Decimal(buyTry).gt(0)) return null
  return { buyTry, sellTry, dayanak: yakinlar.map(({ taban }) => tabanAdi(taban)) }
}

const adim = (tutar: Decimal) => (tutar.gte(10_000) ? '500' : '250')

/** The share of its launch price that a phone still has; past the curve's end it goes on falling. */
function kalanPay(egri: Egri, ay: number): Decimal {
  const egriSonu = egri.at(-1)?.months ?? 0
  return interpolate(egri, ay).times(new Decimal('0.95').pow(Math.max(ay - egriSonu, 0)))
}
