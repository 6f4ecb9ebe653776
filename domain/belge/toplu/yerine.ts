import type { TradeBatchPayload } from '../icerik'
import { kisiFormu } from '../kisi'
import { type StokKaydi, stoktaBul } from '../taslak'
import { bosToplu, type TopluSatir, type TopluTaslak, yeniSatir } from './taslak'

/**
 * Begins the batch that replaces a cancelled one: the same person and phones. All that was checked,
 * agreed or signed is asked for again.
 */
export function topluYerine(
  { kind, party, devices }: TradeBatchPayload,
  stok: readonly StokKaydi[],
  yeniKimlik: () => string,
): TopluTaslak {
  const bos = bosToplu(kind)
  const satirlar = devices.map((cihaz): TopluSatir => {
    const stoktaki = kind === 'sale' ? stoktaBul(stok, cihaz) : null
    if (stoktaki?.c)
      return yeniSatir(yeniKimlik(), kind, { stok: { s: stoktaki.s, c: stoktaki.c } })

    const { imei1, imei2, brand, model, storageGb, color, notes } = cihaz
    const satir = yeniSatir(yeniKimlik(), kind, { onImei: { imei1, imei2 }, okutuldu: true })
    const bilinen = {
      marka: brand ?? '',
      model: model ?? '',
      hafiza: storageGb ? String(storageGb) : '',
      renk: color ?? '',
      not: notes ?? '',
    }
    return { ...satir, t: { ...satir.t, cihaz: { ...satir.t.cihaz, ...bilinen } } }
  })
  return { ...bos, ortak: { ...bos.ortak, kisi: kisiFormu(party) }, satirlar }
}
