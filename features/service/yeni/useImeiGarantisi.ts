import { type SaleWarranty, type SatisGarantiYaniti, validateImei } from '@/domain'
import { garantiAnahtari, type Kanal, useKanal } from '@/features/records'
import { yol } from '@/session'
import { useOkuma } from '@/ui'
import { type ServisTaslagi, useFormda } from './useServisFormu'

/** The shop's own warranty on a phone that it had sold. The server finds it without learning the IMEI. */
export const imeiGarantisi = ({ api, isletmeId, anahtarla }: Kanal, imei: string) => ({
  queryKey: [...garantiAnahtari(isletmeId), 'imei', imei],
  queryFn: async () => {
    const indeks = await anahtarla((anahtarlik) => anahtarlik.imeiIndeks(imei))
    return api.get<SatisGarantiYaniti>(yol`/shops/${isletmeId}/garanti/imei/${indeks}`)
  },
})

export const surenGaranti = (yanit: SatisGarantiYaniti | undefined): SaleWarranty | null =>
  yanit?.warranty?.active ? yanit.warranty : null

export function useImeiGarantisi(taslak: ServisTaslagi): SaleWarranty | null {
  const kanal = useKanal()
  const imei = useFormda(taslak, (form) => {
    const okunan = validateImei(form.imei)
    return okunan.ok ? okunan.imei : ''
  })
  const { data } = useOkuma({ ...imeiGarantisi(kanal, imei), enabled: imei !== '' })
  return imei ? surenGaranti(data) : null
}
