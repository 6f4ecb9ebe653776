import { useState } from 'react'
import { buildAad, yeniKimlik } from '@/crypto'
import { type IstekFormuSonucu, istekAad, type KisiIcerigi } from '@/domain'
import { istekAnahtari } from '@/features/devices'
import { icerikMuhurle, useGonderimNobeti, useKanal } from '@/features/records'
import { israrla, useIsletme, useOturum, yol } from '@/session'
import { useKonusuzIs, useYazma } from '@/ui'

interface YeniIstek {
  govde: NonNullable<IstekFormuSonucu['govde']> & {
    /** The rate of the moment; only beside a budget. */
    usdTry: string | null
  }
  icerik: KisiIcerigi<string>
}

/** Writes requests under one id, so that one whose answer was lost isn't written twice. */
export function useYeniIstek() {
  const { api, isletmeId, anahtarla } = useKanal()
  const [id] = useState(yeniKimlik)
  const nobette = useGonderimNobeti()

  async function yaz({ govde, icerik }: YeniIstek) {
    const muhurlu = await icerikMuhurle(anahtarla, buildAad(istekAad(isletmeId, id)), icerik)
    await israrla(() => api.post(yol`/shops/${isletmeId}/istek`, { id, ...govde, ...muhurlu }))
  }
  const yazma = useKonusuzIs(
    (yeni: YeniIstek) => nobette(() => yaz(yeni)),
    istekAnahtari(isletmeId),
  )
  return { ...yazma, id }
}

export function useIstekUzat(istekId: string) {
  const { api } = useOturum()
  const { id } = useIsletme()
  return useYazma(
    (expiresOn: string) =>
      israrla(() => api.post(yol`/shops/${id}/istek/${istekId}/uzat`, { expiresOn })),
    istekAnahtari(id),
    { konu: istekId, is: 'uzat' },
  )
}
