import {
  bugun,
  bugunkuGarantiyle,
  type StockDevice,
  type StokCihazlariYaniti,
  type StokKaydi,
  type TradeDevice,
} from '@/domain'
import { type Anahtarlik, cihazAc } from '@/features/keys'
import { type AcikKanal, cihazStokuAnahtari, useAnahtarla } from '@/features/records'
import { aralikli, type Istemci, useIsletme, useOturum, yol } from '@/session'
import { useOkuma } from '@/ui'

/** The phones in stock as they are now, with nothing opened. */
export async function stoktakileriOku(api: Istemci, isletmeId: string): Promise<StockDevice[]> {
  const stok = await api.get<StokCihazlariYaniti>(yol`/shops/${isletmeId}/documents/stock`)
  return stok.devices.map((cihaz) => bugunkuGarantiyle(cihaz, bugun()))
}

/** Opens the record of each phone; one that doesn't open is null. */
export const stoguAc = <Cihaz extends Pick<StockDevice, 'imeiBidx' | 'encPayload'>>(
  anahtarlik: Anahtarlik,
  isletmeId: string,
  devices: readonly Cihaz[],
): Promise<{ s: Cihaz; c: TradeDevice | null }[]> =>
  aralikli(devices, (s) => {
    try {
      return { s, c: cihazAc(anahtarlik, isletmeId, s.imeiBidx, s.encPayload) }
    } catch {
      return { s, c: null }
    }
  })

/** The same with their records. */
export const stoguOku = async ({ api, isletmeId, anahtarlik }: AcikKanal): Promise<StokKaydi[]> =>
  stoguAc(anahtarlik, isletmeId, await stoktakileriOku(api, isletmeId))

/** The phones in stock with their records, of which one that doesn't open is null. */
export function useStokCihazlari(enabled = true) {
  const { api } = useOturum()
  const { id } = useIsletme()
  const anahtarla = useAnahtarla()
  return useOkuma({
    queryKey: cihazStokuAnahtari(id),
    queryFn: async (): Promise<StokKaydi[]> => {
      const cihazlar = stoktakileriOku(api, id)
      // The keys come beside them.
      const acilanlar = anahtarla(async (anahtarlik) => stoguAc(anahtarlik, id, await cihazlar))
      acilanlar.catch(() => {})
      return (await cihazlar).length > 0 ? acilanlar : []
    },
    // Somebody else in the shop may just be selling one of them.
    yazilanaDek: 0,
    enabled,
  })
}
