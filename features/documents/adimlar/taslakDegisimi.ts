import {
  bosTaslak,
  type CihazFormu,
  type CihazImeileri,
  imeiUygula,
  type StockDevice,
  type Taslak,
  type TradeDevice,
} from '@/domain'

// What else changes in a draft with its phone, or with its person.

/**
 * What was said of one phone doesn't hold for another. Before the first one is chosen, the form may hold
 * what a cancelled document said.
 */
function baskaCihaz(taslak: Taslak): Taslak {
  if (!taslak.stok && !taslak.kapaliKayit && !taslak.imei) return taslak
  const { cihaz, imei, fatura, fiyat, oneri } = bosTaslak(taslak.tur)
  return { ...taslak, cihaz, imei, fatura, fiyat, oneri }
}

export function stoktanSec(
  taslak: Taslak,
  stok: StockDevice,
  stokCihaz: TradeDevice,
  okundu: boolean,
): Taslak {
  const { imei1, imei2 } = stokCihaz
  return {
    ...(taslak.stok?.id === stok.id ? taslak : baskaCihaz(taslak)),
    stok,
    stokCihaz,
    yeniCihaz: false,
    kapaliKayit: null,
    okunan: okundu ? { imei1, imei2 } : null,
  }
}

/** A phone that the shop has no purchase of; `okunan` when it was scanned. */
export function stoksuzSec(taslak: Taslak, okunan: CihazImeileri | null): Taslak {
  const ayni = taslak.yeniCihaz && !taslak.kapaliKayit && !taslak.okunan && !okunan
  return {
    ...(ayni ? taslak : baskaCihaz(taslak)),
    stok: null,
    stokCihaz: null,
    yeniCihaz: true,
    kapaliKayit: null,
    okunan,
  }
}

/** A phone in stock whose record doesn't open here: it is described anew, and leaves the stock all the same. */
export function kapaliSec(
  taslak: Taslak,
  { id, imeiBidx }: StockDevice,
  katalog: CihazFormu['katalog'],
  okunan: CihazImeileri | null,
): Taslak {
  if (taslak.kapaliKayit?.id === id && !okunan) return taslak
  const yeni = stoksuzSec({ ...taslak, yeniCihaz: false }, okunan)
  return {
    ...yeni,
    kapaliKayit: { id, imeiBidx },
    cihaz: katalog ? { ...yeni.cihaz, katalog } : yeni.cihaz,
  }
}

/** Somebody else was faster: the phone is no longer in stock. */
export function secimiBirak(taslak: Taslak): Taslak {
  return {
    ...baskaCihaz(taslak),
    stok: null,
    stokCihaz: null,
    yeniCihaz: false,
    kapaliKayit: null,
    okunan: null,
  }
}

/** Nobody knows who was shown, agreed to and signed this. */
export function kisiyiBirak(taslak: Taslak): Taslak {
  const { aydinlatma, kimlikRiza, kimlikFoto, beyan, personel, imza } = bosTaslak(taslak.tur)
  return { ...taslak, aydinlatma, kimlikRiza, kimlikFoto, beyan, personel, imza }
}

/** The same phone is to be looked up again, without anybody typing its number again. */
export function sorguyuBirak(taslak: Taslak): Taslak {
  const { imei } = taslak
  if (!imei) return taslak
  const okunan = { imei1: imei.imei1, imei2: imei.imei2 }
  return { ...imeiUygula(taslak, null, 0), okunan }
}
