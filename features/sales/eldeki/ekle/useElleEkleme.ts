import { useState } from 'react'
import { buildAad } from '@/crypto'
import {
  type CihazImeileri,
  deviceAad,
  type ElleFormu,
  elleKaydi,
  type StockDevice,
  stoktaBul,
} from '@/domain'
import { stoguAc, stoktakileriOku } from '@/features/devices'
import { kurAl, useKur } from '@/features/market'
import { useKanal, useYeniKayit } from '@/features/records'
import { ApiHatasi, birKez, isletmeAnahtari, yol } from '@/session'

const KURSUZ = 'Döviz kuru alınamadı; fiyatı boş bırakın ya da biraz sonra deneyin.'

interface Eklenen {
  form: ElleFormu
  imeiler: CihazImeileri
}

/**
 * Enters a phone that came without a document. The server knows it by its first IMEI alone, so this phone
 * looks whether the shop has it already, under whichever of its numbers.
 */
export function useElleEkleme() {
  const { api, isletmeId, anahtarla } = useKanal()
  const kur = useKur()
  /** What was entered, by the record that was sealed of it. An entry with such a record is this form's own. */
  const [gidenler] = useState(() => new Map<string, string>())

  const eldekiler = () => stoktakileriOku(api, isletmeId)
  const bizimki = async () => (await eldekiler()).find(({ encPayload }) => gidenler.has(encPayload))

  async function gonder({ form, imeiler }: Eklenen): Promise<void> {
    const girilen = JSON.stringify({ form, imeiler })
    const buHaliyle = ({ encPayload }: StockDevice) => gidenler.get(encPayload) === girilen
    const { alanlar, cihaz } = elleKaydi(form, imeiler)
    const usdTry = alanlar.priceTry && (await kurAl(kur))
    if (alanlar.priceTry && !usdTry) throw new ApiHatasi(404, 'kur_yok', KURSUZ)
    const stok = await eldekiler()
    const hazir = await anahtarla(async (anahtarlik) => {
      const eldeki = stoktaBul(await stoguAc(anahtarlik, isletmeId, stok), imeiler)
      if (eldeki) return { eldeki }
      const imeiBidx = anahtarlik.imeiIndeks(imeiler.imei1)
      const deviceEnc = anahtarlik.muhurle(buildAad(deviceAad(isletmeId, imeiBidx)), cihaz)
      return { govde: { keyVersion: anahtarlik.surum, imeiBidx, ...alanlar, deviceEnc } }
    })
    if (hazir.eldeki) {
      if (buHaliyle(hazir.eldeki.s)) return
      throw new ApiHatasi(409, 'zaten_elde', 'Bu cihaz zaten elinizdeki cihazlarda.')
    }
    const govde = { ...hazir.govde, ...(usdTry && { usdTry }) }
    gidenler.set(govde.deviceEnc, girilen)
    await birKez<unknown>(
      () => api.post(yol`/shops/${isletmeId}/documents/stock`, govde),
      async () => (await eldekiler()).find(buHaliyle),
    )
  }

  return useYeniKayit(
    { gonder: (_, eklenen: Eklenen) => gonder(eklenen), bul: bizimki },
    isletmeAnahtari(isletmeId),
  )
}
