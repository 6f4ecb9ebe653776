import { buildAad } from '@/crypto'
import { type IstekFormuSonucu, istekAad, type KisiIcerigi } from '@/domain'
import { istekAnahtari } from '@/features/devices'
import { icerikMuhurle, useKanal, useYeniKayit } from '@/features/records'
import { useIsletme, useOturum, yol } from '@/session'
import { useYazma } from '@/ui'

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
  return useYeniKayit(async ({ govde, icerik }: YeniIstek, id) => {
    const muhurlu = await icerikMuhurle(anahtarla, buildAad(istekAad(isletmeId, id)), icerik)
    await api.post(yol`/shops/${isletmeId}/istek`, { id, ...govde, ...muhurlu })
  }, istekAnahtari(isletmeId))
}

export function useIstekUzat(istekId: string) {
  const { api } = useOturum()
  const { id } = useIsletme()
  return useYazma(
    (expiresOn: string) => api.post(yol`/shops/${id}/istek/${istekId}/uzat`, { expiresOn }),
    istekAnahtari(id),
    { gorunur: true, konu: istekId, is: 'uzat' },
  )
}
