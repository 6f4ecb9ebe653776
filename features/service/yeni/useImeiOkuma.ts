import { useEffect, useEffectEvent, useRef } from 'react'
import { type CihazImeileri, type ImeiModeli, markaModel, validateImei } from '@/domain'
import { useOturum } from '@/session'
import type { ServisTaslagi } from './useServisFormu'

/** Takes the number of a phone that was read, here or on another screen, and names the phone by it. */
export function useImeiOkuma(
  { depo, degistir }: ServisTaslagi,
  gelen: { imei?: string; imei2?: string },
) {
  const { api } = useOturum()
  const adsiz = () => !depo.oku().cihaz.trim()
  const bulunanAd = useRef<string>(null)

  async function oku({ imei1: imei, imei2 }: CihazImeileri) {
    // What the last number has named goes with it: that may have been another phone.
    const bulunan = depo.oku().cihaz === bulunanAd.current
    degistir({ imei, imei2, ...(bulunan && { cihaz: '' }) })
    if (!adsiz()) return
    // Without an answer the name is typed, and somebody may do so meanwhile.
    const model = await api
      .acik<ImeiModeli>('POST', '/public/imei-model', { imei })
      .catch(() => null)
    if (!model?.brand || !model.model || depo.oku().imei !== imei || !adsiz()) return
    bulunanAd.current = markaModel(model)
    degistir({ cihaz: bulunanAd.current })
  }

  const gelenOku = useEffectEvent(() => {
    const [ilk, ikinci] = [gelen.imei, gelen.imei2].map((imei) => validateImei(imei ?? ''))
    if (ilk?.ok) void oku({ imei1: ilk.imei, imei2: ikinci?.ok ? ikinci.imei : null })
  })
  useEffect(() => gelenOku(), [])
  return oku
}
