import { useEffect, useEffectEvent, useRef } from 'react'
import {
  katalogSatiri,
  markaModel,
  type OneriYaniti,
  oneriKosulu,
  type Taslak,
  tacKodu,
} from '@/domain'
import { KATALOG_ARAMA_SINIRI, useKatalogAra } from '@/features/market'
import { useIsletme, useOturum, yoksaNull, yol } from '@/session'
import { useOkuma } from '@/ui'
import type { TaslakYaz } from '../adimlar'

export const oneriAnahtari = (isletmeId: string) => ['oneri', isletmeId] as const

const TAZELIK_MS = 5 * 60_000

/** The price that the server proposes for a draft's phone; null where none can be asked for. */
export function useBelgeOnerisi(taslak: Taslak, gerekli: boolean, yaz: TaslakYaz) {
  const { api } = useOturum()
  const { id } = useIsletme()
  useKatalogSatiri(taslak, gerekli, yaz)
  const kosul = oneriKosulu(taslak)
  const okuma = useOkuma({
    queryKey: [...oneriAnahtari(id), kosul],
    queryFn: () => yoksaNull(api.post<OneriYaniti>(yol`/shops/${id}/price-suggestions`, kosul)),
    enabled: gerekli && kosul !== null,
    tazelik: TAZELIK_MS,
  })
  const { data: cevap, isPending } = okuma
  const soru = JSON.stringify(kosul)
  // A draft that was put aside brings the answer to its question along.
  const getirilen = useRef<string | null>(soru)

  const taslagaYaz = useEffectEvent((oneri: OneriYaniti | null) =>
    yaz((eski) => (eski.oneri === oneri ? eski : { ...eski, oneri })),
  )
  useEffect(() => {
    if (cevap === undefined && getirilen.current === soru) return
    getirilen.current = null
    taslagaYaz(cevap ?? null)
  }, [cevap, soru])

  return kosul && { pending: isPending, data: cevap ?? null }
}

/** Only the catalog's phones have a price: one that was typed becomes the row that it must be. */
function useKatalogSatiri({ stok, cihaz, beyan, imza }: Taslak, gerekli: boolean, yaz: TaslakYaz) {
  const { marka: brand, model } = cihaz
  // Nothing changes any more under a declaration or a signature.
  const aranir = gerekli && !stok && !beyan && !imza && !cihaz.katalog && model.trim() !== ''
  const { data } = useKatalogAra(aranir ? markaModel({ brand, model }) : '')
  // A full answer may break off before another storage of the same model.
  const items = data && data.items.length < KATALOG_ARAMA_SINIRI ? data.items : []
  const satir = aranir ? katalogSatiri(items, cihaz) : null

  const sec = useEffectEvent((katalog: NonNullable<typeof satir>) =>
    yaz((eski) => {
      const modelTac = eski.imei && tacKodu(eski.imei)
      return { ...eski, cihaz: { ...eski.cihaz, katalog, modelTac } }
    }),
  )
  useEffect(() => {
    if (satir) sec(satir)
  }, [satir])
}
