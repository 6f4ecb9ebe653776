import type { IslemYonu } from '../../fiyat/cevaplar'
import type { CihazImeileri } from '../../imei/kontrolSonucu'
import type { TlTutar } from '../../temel/bicim'
import { parsePriceTry } from '../../temel/para'
import type { StockDevice } from '../cevaplar'
import { deviceLabel } from '../cihazMetni'
import type { TradeDevice } from '../icerik'
import { taslakTamamla } from '../taslak/eskiTaslak'
import { bosTaslak, type Taslak } from '../taslak/taslak'
import { batchTotal } from '../tutar'

// Several phones that one person sells or buys at once, on one document with one signature.

export interface TopluTaslak {
  tur: IslemYonu
  /** Person, notice, declaration and signature, which all phones share. Nothing else of it counts. */
  ortak: Taslak
  /** In the order in which they were added, which is that of the document's lines. */
  satirlar: readonly TopluSatir[]
}

export interface TopluSatir {
  /** Known on this phone alone. */
  id: string
  /** The phone's own part: its check, condition, price and photos. */
  t: Taslak
  /** The numbers that its check has to take. A phone from stock has them in its record. */
  onImei?: CihazImeileri
  /** Nobody typed its numbers, so its check begins as soon as the row is opened. */
  okutuldu?: boolean
}

export function bosToplu(tur: IslemYonu): TopluTaslak {
  return { tur, ortak: bosTaslak(tur), satirlar: [] }
}

/** A stored one as this version knows it. */
export function topluTamamla(kayitli: TopluTaslak | undefined, tur: IslemYonu): TopluTaslak {
  const { ortak, satirlar = [] } = kayitli ?? {}
  return {
    tur,
    ortak: taslakTamamla(ortak, tur),
    satirlar: satirlar.map((satir) => ({ ...satir, t: taslakTamamla(satir.t, tur) })),
  }
}

interface SatirKaynagi extends Pick<TopluSatir, 'onImei' | 'okutuldu'> {
  stok?: { s: StockDevice; c: TradeDevice }
}

export function yeniSatir(
  id: string,
  tur: IslemYonu,
  { stok, ...kaynak }: SatirKaynagi = {},
): TopluSatir {
  const t = bosTaslak(tur)
  if (stok) return { id, t: { ...t, stok: stok.s, stokCihaz: stok.c }, okutuldu: kaynak.okutuldu }
  return { id, t: { ...t, yeniCihaz: tur === 'sale' }, ...kaynak }
}

/** What is known of the phone's numbers so far. */
export function satirImeileri({ t, onImei }: TopluSatir): CihazImeileri | null {
  return t.stokCihaz ?? t.imei ?? onImei ?? null
}

/** Whether one of the rows is this phone. */
export function listedeVar(satirlar: readonly TopluSatir[], okunan: CihazImeileri | null): boolean {
  const okunanlar = dolular(okunan)
  return satirlar.some((satir) =>
    dolular(satirImeileri(satir)).some((imei) => okunanlar.includes(imei)),
  )
}

/** The first number that two phones have, or one phone twice. */
export function tekrarEdenImei(satirlar: readonly Pick<TopluSatir, 't'>[]): string | null {
  const imeiler = satirlar.flatMap(({ t }) => dolular(t.stokCihaz ?? t.imei))
  return imeiler.find((imei, sira) => imeiler.indexOf(imei) < sira) ?? null
}

const dolular = (cihaz: CihazImeileri | null) =>
  [cihaz?.imei1, cihaz?.imei2].filter((imei) => typeof imei === 'string' && imei !== '')

/** The phone's place, by which messages name it, and its name once somebody knows that. */
export function satirAdi({ t: { stokCihaz, cihaz } }: TopluSatir, sira: number): string {
  const { katalog, marka, model } = cihaz
  const yazilan = marka || model ? { brand: marka, model, storageGb: null } : null
  const bilinen = stokCihaz ?? katalog ?? yazilan
  return `${sira + 1}. ${bilinen ? deviceLabel(bilinen) : 'cihaz'}`
}

/** Null while a price is missing. */
export function topluToplam(satirlar: readonly TopluSatir[]): TlTutar | null {
  return batchTotal(satirlar.map(({ t }) => parsePriceTry(t.fiyat)))
}
