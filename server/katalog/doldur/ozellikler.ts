import type { OzellikSatiri } from '@/domain'
import { rastgele } from '../../rastgele'
import type { PazarModeli } from './model'

// A phone's specifications: what is known of it, and else what phones of its class had in its year.

const ILK_YIL = 2016
const SON_YIL = 2026

type Olcu = 'inc' | 'mah' | 'ram' | 'mp' | 'onMp' | 'watt' | 'nit' | 'ghz' | 'puan' | 'gram'
type Yenilik = 'oled' | 'hizliEkran' | 'besG' | 'ois' | 'su' | 'nfc' | 'esim' | 'kablosuz'

interface Gelisim {
  /** In the first year and in the last. Benchmark scores double, so theirs is the logarithm. */
  olculer: Record<Olcu, readonly [ilk: number, son: number]>
  /** The year from which phones of the class have it, and when the better ones already did. */
  yenilikler: Record<Yenilik, readonly [hepsi: number, iyiler: number]>
  islemciler: readonly string[]
  /** How many big updates their makers promise by now. */
  surum: number
}

const HIC = [9999, 9999] as const

const GELISIM: Readonly<Record<'apple' | PazarModeli['sinif'], Gelisim>> = {
  apple: {
    olculer: {
      inc: [4.7, 6.3],
      mah: [1900, 4000],
      ram: [2, 12],
      mp: [12, 48],
      onMp: [7, 18],
      watt: [10, 40],
      nit: [625, 3000],
      ghz: [2.3, 4.3],
      puan: [12.2, 14.8],
      gram: [140, 205],
    },
    yenilikler: {
      oled: [2020, 2017],
      hizliEkran: [2025, 2021],
      besG: [2020, 2020],
      ois: [2016, 2016],
      su: [2016, 2016],
      nfc: [2016, 2016],
      esim: [2018, 2018],
      kablosuz: [2017, 2017],
    },
    islemciler: ['A10', 'A11', 'A12', 'A13', 'A14', 'A15', 'A16', 'A17', 'A18', 'A19', 'A20'],
    surum: 7,
  },
  amiral: {
    olculer: {
      inc: [5.4, 6.8],
      mah: [3000, 5600],
      ram: [4, 14],
      mp: [12, 64],
      onMp: [8, 40],
      watt: [18, 90],
      nit: [550, 3600],
      ghz: [2.2, 4.4],
      puan: [12.1, 14.9],
      gram: [160, 212],
    },
    yenilikler: {
      oled: [2018, 2016],
      hizliEkran: [2021, 2020],
      besG: [2020, 2020],
      ois: [2016, 2016],
      su: [2021, 2018],
      nfc: [2016, 2016],
      esim: [2022, 2020],
      kablosuz: [2020, 2018],
    },
    islemciler: [
      'Snapdragon 820',
      'Snapdragon 835',
      'Snapdragon 845',
      'Snapdragon 855',
      'Snapdragon 865',
      'Snapdragon 888',
      'Snapdragon 8 Gen 1',
      'Snapdragon 8 Gen 2',
      'Snapdragon 8 Gen 3',
      'Snapdragon 8 Elite',
      'Snapdragon 8 Elite Gen 5',
    ],
    surum: 7,
  },
  orta: {
    olculer: {
      inc: [5.5, 6.75],
      mah: [3200, 5900],
      ram: [3, 9],
      mp: [13, 108],
      onMp: [8, 32],
      watt: [10, 60],
      nit: [450, 2200],
      ghz: [1.9, 2.9],
      puan: [11.1, 13.7],
      gram: [162, 198],
    },
    yenilikler: {
      oled: [2021, 2019],
      hizliEkran: [2021, 2020],
      besG: [2022, 2021],
      ois: [2023, 2022],
      su: [2025, 2023],
      nfc: [2020, 2018],
      esim: [2025, 2024],
      kablosuz: HIC,
    },
    islemciler: [
      'Snapdragon 625',
      'Snapdragon 636',
      'Snapdragon 660',
      'Snapdragon 675',
      'Snapdragon 720G',
      'Snapdragon 778G',
      'Dimensity 920',
      'Dimensity 1080',
      'Snapdragon 7s Gen 2',
      'Dimensity 7300',
      'Snapdragon 7s Gen 4',
    ],
    surum: 4,
  },
  giris: {
    olculer: {
      inc: [5, 6.75],
      mah: [2600, 5500],
      ram: [1.6, 6],
      mp: [8, 50],
      onMp: [5, 13],
      watt: [5, 25],
      nit: [400, 800],
      ghz: [1.3, 2.3],
      puan: [10.4, 12.9],
      gram: [150, 200],
    },
    yenilikler: {
      oled: HIC,
      hizliEkran: [2022, 2021],
      besG: [2025, 2023],
      ois: HIC,
      su: HIC,
      nfc: [2023, 2022],
      esim: HIC,
      kablosuz: HIC,
    },
    islemciler: [
      'MT6737',
      'Snapdragon 425',
      'Helio P22',
      'Snapdragon 439',
      'Helio G35',
      'Helio G37',
      'Helio G85',
      'Helio G88',
      'Helio G91',
      'Helio G100',
      'Dimensity 6400',
    ],
    surum: 2,
  },
}

const RAMLER = [1, 2, 3, 4, 6, 8, 12, 16]
const KAMERALAR = [8, 12, 13, 16, 48, 50, 64, 108]

export function ozellikYaz(telefon: PazarModeli): OzellikSatiri[] {
  const { brand, model, sinif, cikis, bilinen } = telefon
  const apple = brand === 'Apple'
  const { olculer, yenilikler, islemciler, surum } = GELISIM[apple ? 'apple' : sinif]
  const yil = Number(cikis?.slice(0, 4) ?? SON_YIL)
  const sira = Math.min(Math.max(yil - ILK_YIL, 0), SON_YIL - ILK_YIL)
  const iyi = / (?:Pro|Ultra|Fold)/.test(model)
  const sans = rastgele(`${brand} ${model} donanım`)

  const olc = (ad: Olcu, basamak = 1) => {
    const [ilk, son] = olculer[ad]
    const deger = (ilk + ((son - ilk) * sira) / (SON_YIL - ILK_YIL)) * (0.96 + 0.08 * sans())
    return Number((Math.round(deger / basamak) * basamak).toFixed(2))
  }
  const basamakla = (basamaklar: readonly number[], deger: number) =>
    basamaklar.findLast((basamak) => basamak <= deger) ?? basamaklar[0]
  const varMi = (ad: Yenilik) => yil >= yenilikler[ad][iyi ? 1 : 0]
  const varYok = (olan: boolean, ek = '') => (olan ? `Var${ek}` : 'Yok')

  const inc = bilinen?.inc ?? olc('inc', 0.1)
  const satirlar: Record<string, string | null> = {
    'Ekran Boyutu': `${inc} inç`,
    'Ekran Teknolojisi': varMi('oled') ? 'OLED' : 'IPS LCD',
    'Ekran Yenileme Hızı': `${varMi('hizliEkran') ? 120 : 60} Hz`,
    'Ekran Çözünürlüğü': `${inc > 5.6 ? 2340 : 1920}x1080 px`,
    'RAM Kapasitesi': `${bilinen?.ram ?? basamakla(RAMLER, olc('ram', 0.5))} GB`,
    'Batarya Kapasitesi': `${bilinen?.mah ?? olc('mah', 50)} mAh`,
    'Arka Kamera': `${bilinen?.mp ?? basamakla(KAMERALAR, olc('mp'))} MP`,
    'Ön Kamera': `${olc('onMp')} MP`,
    'İşlemci Hızı': `${olc('ghz', 0.05)} GHz`,
    'Mobil Erişim Teknolojisi': varMi('besG') ? '5G' : '4.5G',
    'İşletim Sistemi': apple ? 'iOS' : 'Android',
    'Çıkış Yılı': cikis && `${yil}`,
    İşlemci: bilinen?.islemci ?? islemciler[sira] ?? null,
    'Performans Puanı': `${Math.round(Math.exp(olc('puan', 0.01)))} (AnTuTu v10)`,
    'Ekran Parlaklık Değeri': `${olc('nit', 50)} nits`,
    'Hızlı Şarj': `${olc('watt', 5)} W`,
    'Kablosuz Şarj': varYok(varMi('kablosuz'), ' (15 W)'),
    'Optik Yakınlaştırma': iyi && varMi('ois') ? '3x' : 'Yok',
    'Optik Görüntü Sabitleme': varYok(varMi('ois')),
    'Suya Dayanıklılık': varMi('su') ? 'IP68' : 'Yok',
    Ağırlık: `${bilinen?.gram ?? olc('gram')} g`,
    Kalınlık: `${(7.6 + 1.2 * sans()).toFixed(1)} mm`,
    NFC: varYok(varMi('nfc')),
    eSIM: varYok(varMi('esim')),
    'Hafıza Kartı': varYok(!apple && sinif !== 'amiral'),
    'Güncelleme Desteği':
      yil < 2019 ? `En son ${apple ? 'iOS 16' : 'Android 10'}` : `${surum} büyük sürüm`,
    'Çıkış Tarihi': cikis,
  }
  return Object.entries(satirlar).flatMap(([name, value]) => (value ? { name, value } : []))
}
