import { fmtTry, type TlTutar } from '../temel/bicim'
import { BILINMIYOR, type Gelen, taninan } from '../temel/gelen'
import { AY_RE, ayKaydir, gunMu } from '../temel/gun'
import { type OdemeYolu, TUTAR_HATASI, tlTopla, tutarOku } from '../temel/para'
import { adSirasi, yaziSirasi } from '../temel/siralama'
import type { VadeSayilari } from '../temel/vade'
import { acikKategoriler, type KasaKategorisi } from './hareket'

// Rent, salaries, bills: the cash book reminds of them when they come due and never writes them
// by itself.

/** Not decided yet, written to the cash book, or skipped. */
type SabitGiderAyi = 'bekliyor' | 'odendi' | 'atlandi'

export interface SabitGider {
  id: string
  /** The name of its category, which has no other fixed expense. */
  name: string
  categoryId: string
  amountTry: TlTutar
  method: Gelen<OdemeYolu>
  dayOfMonth: number
  active: boolean
  thisMonth: Gelen<SabitGiderAyi>
  prevMonth: Gelen<SabitGiderAyi>
}

// --- When it is due

/** In the order of urgency. */
const DURUMLAR = [
  'gecikti',
  'bugun',
  'yaklasiyor',
  'ileride',
  'odendi',
  'atlandi',
  'belirsiz',
] as const
export type SabitGiderDurumu = (typeof DURUMLAR)[number]

const SABIT_YAKLASIYOR_GUN = 3

interface SabitGiderVadesi {
  durum: SabitGiderDurumu
  /** The day it is due this month. */
  vade: string
  /** Negative once the day has passed. */
  kalanGun: number
  gecenAy: string
  /** Last month's was neither written nor skipped. */
  gecenAyAcik: boolean
}

export interface SabitGiderSatiri extends SabitGiderVadesi {
  gider: SabitGider
}

function aydakiGun(yil: number, ay: number): number {
  return new Date(Date.UTC(yil, ay, 0)).getUTCDate()
}

/** The 31st is the last day of a shorter month. */
export function sabitVade(ay: string, ayinGunu: number): string {
  if (!AY_RE.test(ay) || !Number.isInteger(ayinGunu)) throw new Error('gecersiz_gun')
  const sonGun = aydakiGun(Number(ay.slice(0, 4)), Number(ay.slice(5)))
  const gun = Math.min(Math.max(ayinGunu, 1), sonGun)
  return `${ay}-${String(gun).padStart(2, '0')}`
}

export function oncekiAy(ay: string): string {
  return ayKaydir(ay, -1)
}

export function sabitGiderDurumu(gider: SabitGider, bugun: string): SabitGiderVadesi {
  if (!gunMu(bugun)) throw new Error('gecersiz_gun')
  const ay = bugun.slice(0, 7)
  const vade = sabitVade(ay, gider.dayOfMonth)
  const kalanGun = Number(vade.slice(8)) - Number(bugun.slice(8))
  return {
    durum:
      gider.thisMonth === 'bekliyor'
        ? bekleyenDurumu(kalanGun)
        : (taninan(DURUMLAR, gider.thisMonth) ?? 'belirsiz'),
    vade,
    kalanGun,
    gecenAy: oncekiAy(ay),
    gecenAyAcik: gider.prevMonth === 'bekliyor',
  }
}

function bekleyenDurumu(kalanGun: number): SabitGiderDurumu {
  if (kalanGun < 0) return 'gecikti'
  if (kalanGun === 0) return 'bugun'
  return kalanGun <= SABIT_YAKLASIYOR_GUN ? 'yaklasiyor' : 'ileride'
}

export function sabitDurumMetni({ durum, kalanGun, vade }: SabitGiderVadesi): string {
  switch (durum) {
    case 'gecikti':
      return `${-kalanGun} gün geçti`
    case 'bugun':
      return 'Bugün'
    case 'yaklasiyor':
      return kalanGun === 1 ? 'Yarın' : `${kalanGun} gün sonra`
    case 'ileride':
      return `Ayın ${Number(vade.slice(8))}. günü`
    case 'odendi':
      return 'Kasaya yazıldı'
    case 'atlandi':
      return 'Bu ay atlandı'
    case 'belirsiz':
      return BILINMIYOR
  }
}

// --- All of a shop's

export interface SabitGiderOzeti {
  satirlar: SabitGiderSatiri[]
  /** What asks for attention, the most urgent first. */
  bekleyen: SabitGiderSatiri[]
  aylikTry: TlTutar
  /** Of this month, neither written nor skipped yet. */
  yazilmayanTry: TlTutar
}

export function sabitGiderOzeti(giderler: readonly SabitGider[], bugun: string): SabitGiderOzeti {
  if (!gunMu(bugun)) throw new Error('gecersiz_gun')
  const satirlar = giderler
    .filter(({ active }) => active)
    .map((gider) => ({ gider, ...sabitGiderDurumu(gider, bugun) }))
    .sort((a, b) => yaziSirasi(a.vade, b.vade) || adSirasi(a.gider.name, b.gider.name))
  return {
    satirlar,
    bekleyen: satirlar
      .filter(
        ({ durum, gecenAyAcik }) =>
          gecenAyAcik || durum === 'gecikti' || durum === 'bugun' || durum === 'yaklasiyor',
      )
      .sort(
        (a, b) =>
          Number(b.gecenAyAcik) - Number(a.gecenAyAcik) ||
          DURUMLAR.indexOf(a.durum) - DURUMLAR.indexOf(b.durum) ||
          a.kalanGun - b.kalanGun,
      ),
    aylikTry: tlTopla(satirlar.map(({ gider }) => gider.amountTry)),
    yazilmayanTry: tlTopla(
      satirlar.map(({ gider }) => (gider.thisMonth === 'bekliyor' ? gider.amountTry : null)),
    ),
  }
}

/** A line of the day's reminder: "Kira 15.000,00 ₺: bugün". */
export function sabitGiderUyarisi(satir: SabitGiderSatiri): string {
  const { gider, gecenAyAcik } = satir
  const durum = gecenAyAcik ? 'geçen ay yazılmadı' : sabitDurumMetni(satir).toLowerCase()
  return `${gider.name} ${fmtTry(gider.amountTry)}: ${durum}`
}

/** How many expenses are overdue or due today, and how much; last month's open ones are overdue. */
export function sabitGiderSayilari(giderler: readonly SabitGider[], bugun: string): VadeSayilari {
  const { satirlar } = sabitGiderOzeti(giderler, bugun)
  const gecenAydan = satirlar.filter(({ gecenAyAcik }) => gecenAyAcik)
  const buAydan = satirlar.filter(({ durum }) => durum === 'gecikti')
  const bugunku = satirlar.filter(({ durum }) => durum === 'bugun')
  const tutar = (secilen: SabitGiderSatiri[]) =>
    tlTopla(secilen.map(({ gider }) => gider.amountTry))
  return {
    late: new Set([...gecenAydan, ...buAydan]).size,
    lateTry: tutar([...gecenAydan, ...buAydan]),
    today: bugunku.length,
    todayTry: tutar(bugunku),
  }
}

/** What is still to be written for a month; null when nothing is, or nothing is known of it. */
export function sabitYazilmayan(
  giderler: readonly SabitGider[],
  bugun: string,
  ay: string,
): TlTutar | null {
  if (!gunMu(bugun)) return null
  const buAy = bugun.slice(0, 7)
  const alan = ay === buAy ? 'thisMonth' : ay === oncekiAy(buAy) ? 'prevMonth' : null
  if (!alan) return null
  const toplam = tlTopla(
    giderler.map((gider) => (gider.active && gider[alan] === 'bekliyor' ? gider.amountTry : null)),
  )
  return toplam === '0.00' ? null : toplam
}

// --- A new or changed one

export interface SabitGiderFormu {
  /** Empty while none is chosen. */
  kategoriId: string
  tutar: string
  yol: Gelen<OdemeYolu>
  gun: string
}

export interface SabitGiderFormuSonucu {
  hatalar: Partial<Record<'kategoriId' | 'tutar' | 'gun', string>>
  govde: Pick<SabitGider, 'categoryId' | 'amountTry' | 'method' | 'dayOfMonth'> | null
}

export function sabitGiderFormu({
  kategoriId,
  tutar,
  yol,
  gun,
}: SabitGiderFormu): SabitGiderFormuSonucu {
  const amountTry = tutarOku(tutar)
  const dayOfMonth = /^\d{1,2}$/.test(gun.trim()) ? Number(gun) : 0
  const gunVar = dayOfMonth >= 1 && dayOfMonth <= 31
  const hatalar: SabitGiderFormuSonucu['hatalar'] = {
    ...(!kategoriId && { kategoriId: 'Gideri seçin.' }),
    ...(!amountTry && { tutar: TUTAR_HATASI }),
    ...(!gunVar && { gun: 'Ayın kaçında ödendiğini yazın (1 – 31).' }),
  }
  if (!amountTry || Object.keys(hatalar).length) return { hatalar, govde: null }
  return { hatalar, govde: { categoryId: kategoriId, amountTry, method: yol, dayOfMonth } }
}

/** Categories without a fixed expense; a stopped one still holds its category. */
export function sabitGiderKategorileri(
  kategoriler: readonly KasaKategorisi[],
  giderler: readonly SabitGider[],
): KasaKategorisi[] {
  const dolu = new Set(giderler.map(({ categoryId }) => categoryId))
  return acikKategoriler(kategoriler, 'cikis').filter(({ id }) => !dolu.has(id))
}
