import type { IslemYonu } from '../../fiyat/cevaplar'
import type { KesilmisBelge } from '../cevaplar'
import type { TradeBatchPayload, TradeDevice, TradeDocPayload } from '../icerik'
import { bosToplu, type TopluSatir, type TopluTaslak, yeniSatir } from '../toplu/taslak'
import { type CihazFormu, cihazUygula } from './cihazFormu'
import { kisiFormu } from './kisi'
import { bosTaslak, type StokKaydi, stoktaBul, type Taslak, tacKodu } from './taslak'

// What a document takes over from the cancelled one that it replaces: person and phones, which are mostly
// right. All that was checked, agreed or signed is asked for again.

export function yerineKesilir(
  eski: Pick<KesilmisBelge, 'kind' | 'status' | 'replacedBy'>,
  tur: IslemYonu,
): boolean {
  return eski.kind === tur && eski.status === 'cancelled' && !eski.replacedBy
}

/** The phone as somebody would type it again. */
const cihazAlanlari = (cihaz: TradeDevice): Partial<CihazFormu> => ({
  marka: cihaz.brand ?? '',
  model: cihaz.model ?? '',
  modelTac: tacKodu(cihaz),
  hafiza: cihaz.storageGb ? String(cihaz.storageGb) : '',
  renk: cihaz.color ?? '',
  not: cihaz.notes ?? '',
})

export function belgeYerine({ kind, party, device }: TradeDocPayload): Taslak {
  const bos = bosTaslak(kind)
  const { imei1, imei2 } = device
  return {
    ...bos,
    kisi: kisiFormu(party),
    cihaz: cihazUygula(bos.cihaz, cihazAlanlari(device)),
    // Its cancelled sale has put the phone back into stock.
    ...(kind === 'sale' && { yeniCihaz: true, okunan: { imei1, imei2 } }),
  }
}

export function topluYerine(
  { kind, party, devices }: TradeBatchPayload,
  stok: readonly StokKaydi[],
  yeniKimlik: () => string,
): TopluTaslak {
  const bos = bosToplu(kind)
  const satirlar = devices.map((cihaz): TopluSatir => {
    const { s, c } = (kind === 'sale' && stoktaBul(stok, cihaz)) || {}
    if (s && c) return yeniSatir(yeniKimlik(), kind, { stok: { s, c } })

    const { imei1, imei2 } = cihaz
    const satir = yeniSatir(yeniKimlik(), kind, { onImei: { imei1, imei2 } })
    return {
      ...satir,
      t: { ...satir.t, cihaz: cihazUygula(satir.t.cihaz, cihazAlanlari(cihaz)) },
    }
  })
  return { ...bos, ortak: { ...bos.ortak, kisi: kisiFormu(party) }, satirlar }
}
