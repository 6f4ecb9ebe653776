import { Decimal } from 'decimal.js'
import type { Gelen } from '../temel/gelen'
import { bugun, gunKaydir } from '../temel/gun'
import type { Zaman } from '../temel/istanbul'
import { tlSayi, tlYaz } from '../temel/para'
import { suAn } from '../temel/suAn'

// What the shop or a member means to reach in a month.

/** Units sold, or commission in lira. */
type HedefOlcusu = 'qty' | 'try'

/** What a target counts. Without an operator or a kind it counts all of them. */
export interface HedefKonusu {
  metric: Gelen<HedefOlcusu>
  operatorId: string | null
  kindId: string | null
}

export interface HatHedefi extends HedefKonusu {
  id: string
  /** Null for the whole shop's. */
  userId: string | null
  phone: string | null
  /** A whole number of units, or an amount. */
  goal: string
  actual: string
}

/** The working days of a month, and those left with today among them. Only Sundays are free. */
export function isGunleri(ay: string, simdi: Zaman = suAn()): { toplam: number; kalan: number } {
  const bugunku = bugun(simdi)
  const gunler = []
  for (let gun = `${ay}-01`; gun.startsWith(ay); gun = gunKaydir(gun, 1)) {
    if (new Date(gun).getUTCDay() !== 0) gunler.push(gun)
  }
  return { toplam: gunler.length, kalan: gunler.filter((gun) => gun >= bugunku).length }
}

interface HedefDurumu {
  /** In percent; above 100 once the goal is passed. */
  oran: number
  kalan: string
  /** What each working day that is left has to bring; null without any left. */
  gunluk: string | null
  tamam: boolean
}

export function hedefIlerleme(
  olcu: Gelen<HedefOlcusu>,
  hedef: string,
  yapilan: string,
  kalanGun: number,
): HedefDurumu {
  const basamak = olcu === 'qty' ? 0 : 2
  const kalan = Decimal.max(new Decimal(hedef).minus(yapilan), 0)
  const gunluk = kalan.isZero() ? kalan : kalanGun > 0 ? kalan.div(kalanGun) : null
  return {
    oran: Number(hedef) ? new Decimal(yapilan).div(hedef).times(100).floor().toNumber() : 0,
    kalan: kalan.toFixed(basamak),
    gunluk: gunluk?.toFixed(basamak, Decimal.ROUND_UP) ?? null,
    tamam: kalan.isZero(),
  }
}

interface Adlar {
  operator: (id: string) => string | undefined
  tur: (id: string) => string | undefined
}

/** "Turkcell · Numara taşıma (adet)" */
export function hedefAdi({ metric, operatorId, kindId }: HedefKonusu, adlar: Adlar): string {
  if (metric === 'try') return 'Prim (TL)'
  if (metric !== 'qty') return 'Hedef'
  const parcalar = [operatorId && adlar.operator(operatorId), kindId && adlar.tur(kindId)]
  const konu = parcalar.filter(Boolean).join(' · ')
  return konu ? `${konu} (adet)` : 'Toplam adet'
}

// --- A month's list as the owner edits it

export interface HedefGirisi extends HedefKonusu {
  userId: string | null
  /** As typed. */
  goal: string
}

/** Two targets of one key are the same. Commission isn't counted by operator or kind. */
export const hedefAnahtari = ({ userId, metric, operatorId, kindId }: HedefGirisi): string =>
  [userId, metric, ...(metric === 'try' ? [] : [operatorId, kindId])].join('|')

/** What was changed here of the list, under the targets' keys; null for one that was taken out. */
export type HedefDegisimleri = Readonly<Record<string, HedefGirisi | null>>

/** The list with those changes in it. Whatever nobody touched here stays as another phone has left it. */
export const hedefleriDegistir = (
  hedefler: readonly HedefGirisi[],
  degisenler: HedefDegisimleri,
): HedefGirisi[] => [
  ...hedefler.filter((hedef) => !(hedefAnahtari(hedef) in degisenler)),
  ...Object.values(degisenler).filter((hedef) => hedef !== null),
]

export function hedefHatasi(yeni: HedefGirisi, liste: readonly HedefGirisi[]): string | null {
  const hedef = tlSayi(yeni.goal)
  if (!hedef?.gt(0)) return 'Hedefi yazın.'
  if (yeni.metric === 'qty' && !hedef.isInteger()) return 'Adet tam sayı olmalı.'
  const anahtar = hedefAnahtari(yeni)
  return liste.some((digeri) => hedefAnahtari(digeri) === anahtar) ? 'Bu hedef listede var.' : null
}

/** A listed target as it is saved. */
export function hedefSatiri({
  userId,
  metric,
  operatorId,
  kindId,
  goal,
}: HedefGirisi): HedefGirisi {
  const hedef = tlSayi(goal) ?? new Decimal(0)
  if (metric === 'try') {
    return { userId, metric, operatorId: null, kindId: null, goal: tlYaz(hedef) }
  }
  return { userId, metric, operatorId, kindId, goal: metric === 'qty' ? hedef.toFixed(0) : goal }
}

/** Whether a list differs from the saved one; the progress of the targets doesn't count. */
export function hedeflerDegisti(
  liste: readonly HedefGirisi[],
  kayitli: readonly HedefGirisi[],
): boolean {
  const metni = (hedefler: readonly HedefGirisi[]) => JSON.stringify(hedefler.map(hedefSatiri))
  return metni(liste) !== metni(kayitli)
}
