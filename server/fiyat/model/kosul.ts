import { Decimal } from 'decimal.js'
import type { PriceFactors } from '@/contract'
import type {
  ConditionBody,
  DeviceKind,
  FactorLine,
  PriceRefusal,
  SuggestionReason,
} from '@/domain'
import { GUN } from '../../zaman'
import { interpolate, monthsSince } from './egri'

// What a phone's condition does to its price: one factor for each thing that counts.

/** Exact for amounts, and as a plain number for comparing thousands of phones. */
export interface Carpan {
  key: string
  kesin: Decimal
  yaklasik: number
}

export const carpim = (carpanlar: readonly Carpan[]) =>
  carpanlar.reduce((ara, { kesin }) => ara.times(kesin), new Decimal(1))

export const nedenSatirlari = (carpanlar: readonly Carpan[]): FactorLine[] =>
  carpanlar.map(({ key, kesin }) => ({ key, factor: kesin.toFixed() }))

export const red = (reason: SuggestionReason, detail?: string): PriceRefusal => ({
  ok: false,
  reason,
  ...(detail && { detail }),
})

/** A phone of unsaid kind is a used one. */
export const yeniMi = (tur: unknown): tur is Exclude<DeviceKind, 'used'> =>
  tur === 'new_af' || tur === 'new_mf'

interface Model {
  family: string
  releaseMonth: string | null
  factors: PriceFactors
}

export type KosulOkuyucu = (kosul: ConditionBody, an: number) => Carpan[] | PriceRefusal

/** Reads the conditions of one model's phones, each as it was at its own moment. */
export function kosulOkuyucu({ family, releaseMonth, factors }: Model): KosulOkuyucu {
  const tablo = carpanTablosu(family, factors)
  const yasi = bellekli((gun: number) => monthsSince(releaseMonth, gun * GUN))

  function gorunum(kosul: ConditionBody): Carpan[] | PriceRefusal {
    const { screenScore, bodyScore, cosmeticGrade } = kosul
    if (screenScore !== undefined && !tamSayi(screenScore, 10)) {
      return red('invalid_input', 'screenScore')
    }
    if (bodyScore !== undefined && !tamSayi(bodyScore, 10)) return red('invalid_input', 'bodyScore')
    if (!tablo.puan || screenScore === undefined || bodyScore === undefined) {
      return cosmeticGrade ? [tablo.harf(cosmeticGrade)] : red('invalid_input', 'cosmeticGrade')
    }
    const carpanlar = [tablo.puan.ekran(screenScore), tablo.puan.govde(bodyScore)]
    if (kosul.screenCracked) carpanlar.push(tablo.puan.ekranKirik)
    if (kosul.backGlassCracked) carpanlar.push(tablo.puan.arkaKirik)
    return carpanlar
  }

  return (kosul, an) => {
    const { registration, deviceKind, batteryHealth, warrantyType, warrantyMonthsLeft } = kosul
    if (registration === 'closed_lost_stolen' || registration === 'other') {
      return red('not_priceable', registration)
    }
    if (batteryHealth !== null && !tamSayi(batteryHealth, 100)) {
      return red('invalid_input', 'batteryHealth')
    }
    if (!tamSayi(warrantyMonthsLeft)) return red('invalid_input', 'warrantyMonthsLeft')
    if (yeniMi(deviceKind)) {
      return tablo.puan
        ? [tablo.puan[deviceKind], tablo.kayit(registration)]
        : red('missing_factor', 'scoring')
    }

    const gorunumu = gorunum(kosul)
    if (!Array.isArray(gorunumu)) return gorunumu
    const ay = yasi(Math.floor(an / GUN))
    if (ay === null) return red('invalid_input', 'releaseMonth')
    const yas = tablo.yas(ay)
    if (!yas) return red('missing_factor', `depreciation.${family}`)
    const garanti = tablo.garanti(warrantyType)?.(warrantyMonthsLeft)
    if (!garanti) return red('missing_factor', `warranty.${warrantyType}`)
    const parcalar: Carpan[] = []
    for (const ad of kosul.replacedParts) {
      const parca = tablo.parca(ad)
      if (!parca) return red('missing_factor', `replacedPart.${ad}`)
      parcalar.push(parca)
    }
    const pil = tablo.pil(batteryHealth)
    if (!pil) return red('missing_factor', 'battery')

    const carpanlar = [yas, pil, ...gorunumu, garanti, tablo.kayit(registration)]
    carpanlar.push(tablo.kutu(kutuFatura(kosul)), ...parcalar)
    if (kosul.faceIdOk === false) carpanlar.push(tablo.faceIdBozuk)
    if (!kosul.cameraOk) carpanlar.push(tablo.kameraBozuk)
    return carpanlar
  }
}

/** Each factor is worked out once, however many phones share it. */
function carpanTablosu(family: string, factors: PriceFactors) {
  const { battery, boxInvoice, cosmetic, registration, scoring } = factors
  const dusus = kendi(factors.depreciation, family)
  return {
    yas: bellekli((ay: number) =>
      dusus ? carpan(`depreciation.${family}@${ay}`, interpolate(dusus, ay)) : null,
    ),
    pil: bellekli((saglik: number | null) => {
      if (saglik === null) return carpan('battery.unknown', battery.unknown)
      const [basamak] = battery.steps
        .filter(({ min }) => min <= saglik)
        .sort((a, b) => b.min - a.min)
      return basamak ? carpan(`battery.${basamak.min}`, basamak.factor) : null
    }),
    puan: scoring && {
      ekran: bellekli((puan: number) => puanCarpani('screen', puan, scoring.screenMaxLoss)),
      govde: bellekli((puan: number) => puanCarpani('body', puan, scoring.bodyMaxLoss)),
      ekranKirik: carpan('screenCracked', scoring.screenCracked),
      arkaKirik: carpan('backGlassCracked', scoring.backGlassCracked),
      new_af: carpan('kind.new_af', scoring.newAf),
      new_mf: carpan('kind.new_mf', scoring.newMf),
    },
    harf: bellekli((harf: keyof typeof cosmetic) => carpan(`cosmetic.${harf}`, cosmetic[harf])),
    garanti: bellekli((tur: string) => {
      const egri = kendi(factors.warranty, tur)
      return egri
        ? bellekli((ay: number) => carpan(`warranty.${tur}@${ay}`, interpolate(egri, ay)))
        : null
    }),
    kayit: bellekli((kayit: keyof typeof registration) =>
      carpan(`registration.${kayit}`, registration[kayit]),
    ),
    kutu: bellekli((olan: keyof typeof boxInvoice) =>
      carpan(`boxInvoice.${olan}`, boxInvoice[olan]),
    ),
    parca: bellekli((ad: string) => {
      const deger = kendi(factors.replacedPart, ad)
      return deger === undefined ? null : carpan(`replacedPart.${ad}`, deger)
    }),
    faceIdBozuk: carpan('faceIdBroken', factors.faceIdBroken),
    kameraBozuk: carpan('cameraBroken', factors.cameraBroken),
  }
}

function carpan(key: string, deger: Decimal.Value): Carpan {
  const kesin = new Decimal(deger)
  return { key, kesin, yaklasik: kesin.toNumber() }
}

function puanCarpani(grup: string, puan: number, enCokKayip: string): Carpan {
  const kayip = new Decimal(10 - puan).div(10).times(enCokKayip)
  return carpan(`${grup}.${puan}`, new Decimal(1).minus(kayip))
}

function kutuFatura({ hasBox, hasInvoice }: ConditionBody): keyof PriceFactors['boxInvoice'] {
  if (hasBox) return hasInvoice ? 'both' : 'boxOnly'
  return hasInvoice ? 'invoiceOnly' : 'none'
}

const tamSayi = (sayi: number, enCok = Number.POSITIVE_INFINITY) =>
  Number.isInteger(sayi) && sayi >= 0 && sayi <= enCok

/** A request may name any key, "constructor" too. */
function kendi<T>(tablo: Readonly<Record<string, T>>, ad: string): T | undefined {
  return Object.hasOwn(tablo, ad) ? tablo[ad] : undefined
}

function bellekli<K, V>(hesapla: (anahtar: K) => V): (anahtar: K) => V {
  const bilinen = new Map<K, V>()
  return (anahtar) => {
    const eski = bilinen.get(anahtar)
    if (eski !== undefined) return eski
    const yeni = hesapla(anahtar)
    bilinen.set(anahtar, yeni)
    return yeni
  }
}
