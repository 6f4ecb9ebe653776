import { jsonOku, kayitMi } from '../temel/kayit'

/** How a phone's receipt printer is to be spoken to. */
export interface YaziciAyari {
  /** Of the paper, in millimetres. */
  genislik: 58 | 80
  /** Printers without code page 857 get plain letters in place of the Turkish ones. */
  kodSayfasi: 'cp857' | 'harfsiz'
  /** Under which number the printer has that code page. */
  kodSayfasiNo: number
  /** It cuts the paper by itself. */
  kes: boolean
}

export const YAZICI_AYAR_VARSAYILAN: YaziciAyari = {
  genislik: 58,
  kodSayfasi: 'cp857',
  kodSayfasiNo: 13,
  kes: true,
}

/** How many characters a line has. */
export const FIS_SUTUN = { 58: 32, 80: 48 } as const

/** Reads stored settings. One that can't be used takes its default. */
export function yaziciAyarCoz(saklanan: unknown): YaziciAyari {
  const { genislik, kodSayfasi, kodSayfasiNo, kes } = kayitMi(saklanan) ? saklanan : {}
  const bayt = typeof kodSayfasiNo === 'number' && (kodSayfasiNo & 0xff) === kodSayfasiNo
  return {
    genislik: genislik === 80 ? 80 : 58,
    kodSayfasi: kodSayfasi === 'harfsiz' ? 'harfsiz' : 'cp857',
    kodSayfasiNo: bayt ? kodSayfasiNo : YAZICI_AYAR_VARSAYILAN.kodSayfasiNo,
    kes: typeof kes === 'boolean' ? kes : YAZICI_AYAR_VARSAYILAN.kes,
  }
}

/** A printer as the phone finds it. */
export interface YaziciBilgisi {
  /** The phone's own name for it. */
  id: string
  ad: string
  /** Paired with the phone in its settings, or found nearby as Bluetooth LE. */
  tur: 'klasik' | 'ble'
}

/** What a phone keeps of its receipt printer, whoever uses it. */
export interface YaziciKaydi {
  yazici: YaziciBilgisi | null
  ayar: YaziciAyari
}

const yaziciMi = (deger: unknown): deger is YaziciBilgisi =>
  kayitMi(deger) &&
  typeof deger.id === 'string' &&
  typeof deger.ad === 'string' &&
  (deger.tur === 'klasik' || deger.tur === 'ble')

/** Reads the stored text. What can't be used of it counts as never chosen. */
export function yaziciKaydiCoz(saklanan: string | null): YaziciKaydi {
  const kayit = jsonOku(saklanan ?? '')
  const { yazici, ayar } = kayitMi(kayit) ? kayit : {}
  return { yazici: yaziciMi(yazici) ? yazici : null, ayar: yaziciAyarCoz(ayar) }
}
