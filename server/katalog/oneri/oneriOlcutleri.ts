import {
  type OnerOlcutu,
  type OnerZorunlusu,
  type Ozellikler,
  ozellikOku,
  ozellikSayi,
  suyaDayaniklilik,
  type Zaman,
} from '@/domain'
import { monthsSince } from '../../fiyat/model/egri'
import type { DegerKaybi } from '../degerKaybi'

// What a phone has to offer on each thing that a buyer may ask for.

export interface Telefon {
  ozellikler: Ozellikler
  cikis: string | null
  kayip: DegerKaybi
}

// --- Must-haves

/** Null when nothing is known of it. */
export function zorunluSaglar(ozellikler: Ozellikler, zorunlu: OnerZorunlusu): boolean | null {
  switch (zorunlu) {
    case '5g': {
      const ag = ozellikOku.deger(ozellikler, 'Mobil Erişim Teknolojisi')
      // 4.5G is no 5G.
      return ag === null ? null : /(?:^|[^\d.,])5G/i.test(ag)
    }
    case 'nfc':
      return ozellikOku.varYok(ozellikler, 'NFC')
    case 'esim':
      return ozellikOku.varYok(ozellikler, 'eSIM')
    case 'kart':
      return ozellikOku.varYok(ozellikler, 'Hafıza Kartı')
    case 'ip67': {
      const ip = ozellikOku.ip(ozellikler)
      return ip && ip[0] >= 6 && ip[1] >= 7
    }
    case 'kucuk': {
      const inc = ozellikOku.ekranInc(ozellikler)
      return inc === null ? null : inc <= 6.3
    }
  }
}

// --- Measures

/** How many more big updates a phone will probably get: its maker promises one a year. */
export function kalanDestek({ ozellikler, cikis }: Telefon, simdi: Zaman): number | null {
  const soz = ozellikOku.deger(ozellikler, 'Güncelleme Desteği') ?? ''
  if (/^en son\b/i.test(soz)) return 0
  const [, surum] = /(\d{1,2})\s*büyük sürüm/i.exec(soz) ?? []
  const ay = monthsSince(cikis?.slice(0, 7), simdi)
  return surum && ay !== null ? Math.max(0, Number(surum) - Math.floor(ay / 12)) : null
}

/** Values of different versions, such as those of a benchmark, can't be compared. */
interface SurumluDeger {
  n: number
  surum: string
}

/** Higher is better. */
export type Olcum = (telefon: Telefon, simdi: Zaman) => number | SurumluDeger | null

const azIyi = (deger: number | null) => deger && -deger

export const OLCUMLER: Readonly<Record<OnerOlcutu, readonly Olcum[]>> = {
  kamera: [
    ({ ozellikler }) => ozellikSayi(ozellikler, 'kamera'),
    ({ ozellikler }) => ozellikOku.ois(ozellikler),
    ({ ozellikler }) => ozellikOku.zoom(ozellikler),
  ],
  pil: [
    ({ ozellikler }) => ozellikSayi(ozellikler, 'pil'),
    ({ ozellikler }) => ozellikOku.sarjW(ozellikler),
  ],
  performans: [
    ({ ozellikler }) => ozellikOku.antutu(ozellikler),
    ({ ozellikler }) => ozellikSayi(ozellikler, 'ram'),
  ],
  ekran: [
    ({ ozellikler }) => ozellikOku.oled(ozellikler),
    ({ ozellikler }) => ozellikSayi(ozellikler, 'hz'),
    ({ ozellikler }) => ozellikOku.nit(ozellikler),
  ],
  kompakt: [
    ({ ozellikler }) => azIyi(ozellikOku.gram(ozellikler)),
    ({ ozellikler }) => azIyi(ozellikOku.ekranInc(ozellikler)),
  ],
  dayaniklilik: [({ ozellikler }) => suyaDayaniklilik(ozellikler)],
  destek: [kalanDestek],
  deger: [({ kayip }) => (kayip.ok ? -Number(kayip.yuzde) : null)],
}
