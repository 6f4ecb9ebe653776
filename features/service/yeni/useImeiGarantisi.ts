import { type CihazImeileri, type SaleWarranty, validateImei } from '@/domain'
import {
  garantiAnahtari,
  type Kanal,
  type SatisGarantisi,
  satisGarantisiBul,
  useKanal,
} from '@/features/records'
import { useOkuma } from '@/ui'
import { type ServisTaslagi, useFormda } from './useServisFormu'

/** The shop's own warranty on a phone that it had sold. The server finds it without learning the IMEI. */
export const imeiGarantisi = (kanal: Kanal, { imei1, imei2 }: CihazImeileri) => ({
  queryKey: [...garantiAnahtari(kanal.isletmeId), 'imei', imei1, imei2],
  queryFn: async () => {
    const { indeksler, sifirlandi } = await kanal.anahtarla(({ imeiIndeks, sifirlandi }) => ({
      indeksler: [imei1, imei2].flatMap((imei) => (imei ? imeiIndeks(imei) : [])),
      sifirlandi,
    }))
    return satisGarantisiBul(kanal, indeksler, sifirlandi)
  },
})

export const surenGaranti = (bulunan: SatisGarantisi | undefined): SaleWarranty | null =>
  bulunan?.warranty?.active ? bulunan.warranty : null

export function useImeiGarantisi(taslak: ServisTaslagi) {
  const kanal = useKanal()
  const imei1 = useFormda(taslak, (form) => {
    const okunan = validateImei(form.imei)
    return okunan.ok ? okunan.imei : ''
  })
  const imei2 = useFormda(taslak, (form) => form.imei2)
  const { data } = useOkuma({ ...imeiGarantisi(kanal, { imei1, imei2 }), enabled: imei1 !== '' })
  return {
    satis: imei1 ? surenGaranti(data) : null,
    ipucu: imei1 && data ? garantisizMetni(data, imei2) : undefined,
  }
}

/** A repair under warranty must not be charged because the phone was looked for by its other number. */
function garantisizMetni({ warranty, eskisiVar }: SatisGarantisi, imei2: string | null) {
  if (eskisiVar) {
    return 'Kasa anahtarı sıfırlanmadan önceki satışlara bakılamadı; garanti için satış belgesine bakın.'
  }
  if (warranty || imei2) return undefined
  return "Bu numarayla garantili satışınız yok. Cihazın öbür IMEI'si varsa onu da deneyin."
}
