import {
  type CatalogEntry,
  type CihazImeileri,
  deviceLabel,
  type ImeiReading,
  type OkuyucuKarari,
  type StockDevice,
  type StokKaydi,
  stoktaBul,
  type TradeDevice,
} from '@/domain'

/** Finds phones by scanning them. */
export type StokTaramasi = {
  /** Opens the camera as soon as the list is there. */
  hemen?: boolean
} & (
  | {
      surekli?: false
      /** The user wants to go on with a phone that isn't in stock. */
      bulunamadi: (okunan: CihazImeileri) => void
    }
  | {
      /** The camera stays open, and each phone that it reads is added. */
      surekli: true
      /** Adds a phone that isn't in stock; false when it was added before. */
      bulunamadi: (okunan: CihazImeileri) => boolean
      /** Why there is no room for another phone. */
      dolu?: string
    }
)

export interface StokSecimi {
  /** Whether the stock entry with this id is already chosen. */
  secili: (id: string) => boolean
  /** `okundu` tells that the phone was scanned, not tapped. */
  dokun: (cihaz: StockDevice, kayit: TradeDevice, okundu: boolean) => void
  /**
   * Chooses one whose record doesn't open here, by what its row tells. `okunan` is a phone that was scanned before and
   * found in no record. Without it such rows only show.
   */
  kapaliyaDokun?: (
    cihaz: StockDevice,
    model: KatalogModeli | undefined,
    okunan: CihazImeileri | undefined,
  ) => void
}

/** The catalog knows a phone's model, whoever may open its record. */
export type KatalogModeli = Pick<CatalogEntry, 'id' | 'brand' | 'model' | 'storageGb'>

/** A scanned phone, in words for its user; `stokDisi` is one that the user has yet to decide on. */
type OkumaKarari = OkuyucuKarari & { stokDisi?: CihazImeileri }

/** What to know before a scanned phone is sold as one that isn't in stock. */
export function stokDisiUyarisi({ imei1, imei2 }: CihazImeileri, stok: readonly StokKaydi[]) {
  const imeiler = `IMEI ${[imei1, imei2].filter(Boolean).join(' · ')}.`
  const kapalilar = stok.filter(({ c }) => c === null).length
  if (!kapalilar) {
    return {
      baslik: 'Bu cihaz stokta yok',
      metin: `${imeiler} Alım belgesi kesilmemiş cihaz stokta olmayan cihaz olarak satılır.`,
    }
  }
  return {
    baslik: 'Bu cihaz stokta bulunamadı',
    metin: `${imeiler} Stoktaki ${kapalilar} telefonun kaydı burada açılamıyor. Bu onlardan biriyse aşağıdan, alış tarihi ve fiyatıyla bulup seçin; yoksa satıldıktan sonra da stokta görünür.`,
  }
}

/** Chooses or adds a scanned phone. */
export function okunaniSec(
  okunan: ImeiReading,
  stok: readonly StokKaydi[],
  { secili, dokun }: StokSecimi,
  tarama: StokTaramasi,
): OkumaKarari {
  const { imei1, imei2 } = okunan
  if (!imei1) return { ok: false, mesaj: 'IMEI okunamadı.' }
  const { s, c } = stoktaBul(stok, okunan) ?? {}

  if (!tarama.surekli) {
    if (!s || !c) {
      return { ok: false, mesaj: `IMEI ${imei1} stokta yok.`, stokDisi: { imei1, imei2 } }
    }
    dokun(s, c, true)
    return { ok: true, mesaj: `Seçildi: ${deviceLabel(c)}` }
  }

  if (s && c && secili(s.id)) return { ok: false, mesaj: `Zaten listede: ${deviceLabel(c)}` }
  if (tarama.dolu) return { ok: false, mesaj: tarama.dolu }
  if (s && c) {
    dokun(s, c, true)
    return { ok: true, mesaj: `Eklendi: ${deviceLabel(c)} · IMEI ${c.imei1}` }
  }
  return tarama.bulunamadi({ imei1, imei2 })
    ? { ok: true, mesaj: `IMEI ${imei1} stokta yok; stokta olmayan cihaz olarak eklendi.` }
    : { ok: false, mesaj: `Zaten listede: IMEI ${imei1}` }
}
