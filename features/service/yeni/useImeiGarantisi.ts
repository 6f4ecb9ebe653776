import { type SaleWarranty, type SatisGarantiYaniti, validateImei } from '@/domain'
import { garantiAnahtari, useKanal } from '@/features/records'
import { yol } from '@/session'
import { useOkuma } from '@/ui'
import { type ServisTaslagi, useFormda } from './useServisFormu'

/** The shop's own warranty on a phone that it had sold. The server finds it without learning the IMEI. */
export function useImeiGarantisi(taslak: ServisTaslagi): SaleWarranty | null {
  const { api, isletmeId, anahtarla } = useKanal()
  const imei = useFormda(taslak, (form) => {
    const okunan = validateImei(form.imei)
    return okunan.ok ? okunan.imei : ''
  })
  const { data } = useOkuma({
    queryKey: [...garantiAnahtari(isletmeId), 'imei', imei],
    queryFn: async () => {
      const indeks = await anahtarla((anahtarlik) => anahtarlik.imeiIndeks(imei))
      return api.get<SatisGarantiYaniti>(yol`/shops/${isletmeId}/garanti/imei/${indeks}`)
    },
    enabled: imei !== '',
  })
  return imei && data?.warranty?.active ? data.warranty : null
}
