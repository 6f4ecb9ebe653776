import { useEffect, useEffectEvent } from 'react'
import { type ImeiModeli, markaModel, validateImei } from '@/domain'
import { useOturum } from '@/session'
import type { ServisTaslagi } from './useServisFormu'

/** Takes the number of a phone that was read, here or on another screen, and names the phone by it. */
export function useImeiOkuma({ depo, degistir }: ServisTaslagi, gelen: string | undefined) {
  const { api } = useOturum()
  const adsiz = () => !depo.oku().cihaz.trim()

  async function oku(imei: string) {
    degistir({ imei })
    if (!adsiz()) return
    // Without an answer the name is typed, and somebody may do so meanwhile.
    const model = await api
      .acik<ImeiModeli>('POST', '/public/imei-model', { imei })
      .catch(() => null)
    if (model?.brand && model.model && adsiz()) degistir({ cihaz: markaModel(model) })
  }

  const gelenOku = useEffectEvent(() => {
    const okunan = validateImei(gelen ?? '')
    if (okunan.ok) void oku(okunan.imei)
  })
  useEffect(() => gelenOku(), [])
  return oku
}
