// The business part of the app has two layouts: the old five tabs and the new five sections.

export type Duzen = 'eski' | 'yeni'

/** The first native build whose default is the new layout. */
const YENI_DUZEN_DERLEMESI: Readonly<Record<string, number>> = { android: 23, ios: 20 }

interface DuzenOrtami {
  platform: string
  derleme?: string | null
  kanal?: string | null
}

export function varsayilanDuzen({ platform, derleme, kanal }: DuzenOrtami): Duzen {
  if (kanal === 'deneme') return 'yeni'
  const esik = YENI_DUZEN_DERLEMESI[platform]
  const sayi = Number(derleme || Number.NaN)
  return esik !== undefined && Number.isInteger(sayi) && sayi >= esik ? 'yeni' : 'eski'
}

const DUZEN_BOLUMLERI = ['bugun', 'isler', 'okut', 'kasa', 'dukkan'] as const
export type DuzenBolumu = (typeof DUZEN_BOLUMLERI)[number]

export const DUZEN_BOLUM_ADI: Readonly<Record<DuzenBolumu, string>> = {
  bugun: 'Bugün',
  isler: 'İşler',
  okut: 'Okut',
  kasa: 'Kasa',
  dukkan: 'Dükkân',
}

// The first section that fits decides, so /belge/fatura belongs to the scans and not to the jobs.
const BOLUM_YOLLARI: readonly (readonly [DuzenBolumu, readonly string[]])[] = [
  ['okut', ['/okut', '/imei', '/bildirimler', '/ag', '/belge/fatura']],
  [
    'isler',
    ['/isler', '/servis', '/kapora', '/istek', '/hat', '/belge', '/belgeler', '/deneme-belgesi'],
  ],
  ['kasa', ['/kasa', '/veresiye', '/toptanci', '/gun-sonu', '/ay-ozeti', '/kar', '/satis']],
  [
    'dukkan',
    ['/ayarlar', '/harita', '/stok', '/elimdeki-cihazlar', '/tamir-fiyat', '/fiyat', '/modul'],
  ],
]

/** Whether the path is the root itself or lies below it. */
export function yolIcinde(yol: string, kok: string): boolean {
  return yol === kok || yol.startsWith(`${kok}/`)
}

export function duzenBolumu(yol: string): DuzenBolumu {
  const bolum = BOLUM_YOLLARI.find(([, kokler]) => kokler.some((kok) => yolIcinde(yol, kok)))
  return bolum?.[0] ?? 'bugun'
}
