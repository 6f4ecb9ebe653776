import { useQueryClient } from '@tanstack/react-query'
import { useState } from 'react'
import { fmtTry, type KasaHareketi, type OdemeYolu, type ServisKaydi } from '@/domain'
import { kasaAnahtari, OdemeSecimi, useKasayaIslenir } from '@/features/records'
import { israrla, useIsletme, useOturum, yol } from '@/session'
import { Dugme, duyur, FormHatasi, Grup, Kart, useYazma } from '@/ui'
import { servisAnahtari, useYazilaniGoster } from '../sorgular'

/** For the money of a phone that was handed over before anybody said how it was paid. */
export function ServisKasasi({ kayit }: { kayit: ServisKaydi }) {
  const { id, status, cash, priceFinalTry } = kayit
  const islenir = useKasayaIslenir()
  const isle = useServisiKasayaIsle(id)
  const [odeme, setOdeme] = useState<OdemeYolu>('nakit')
  if (!islenir || status !== 'teslim_edildi' || cash || !priceFinalTry) return null
  return (
    <Grup baslik="Kasa" not={`Son ücret ${fmtTry(priceFinalTry)} kasaya işlenmedi.`}>
      <Kart testID="servis-kasaya">
        <OdemeSecimi adli deger={odeme} havale="Havale" sec={setOdeme} testID="kasaya-yol" />
        <FormHatasi hata={isle.error} />
        <Dugme
          baslik="Kasaya işle"
          mesgul={isle.isPending}
          onPress={() => isle.mutate(odeme, { onSuccess: () => duyur('Kasaya işlendi') })}
          testID="servis-kasaya-isle"
          tur="ikincil"
        />
      </Kart>
    </Grup>
  )
}

function useServisiKasayaIsle(ticketId: string) {
  const { api } = useOturum()
  const { id } = useIsletme()
  const onbellek = useQueryClient()
  const goster = useYazilaniGoster(ticketId)
  return useYazma(async (secilen: OdemeYolu) => {
    // The server posts a repair once, and then answers with the move that stands.
    const { method, amountTry } = await israrla(() =>
      api.post<KasaHareketi>(yol`/shops/${id}/kasa/servis`, { ticketId, method: secilen }),
    )
    goster(() => ({ cash: { method, amountTry } }))
    void onbellek.invalidateQueries({ queryKey: kasaAnahtari(id) })
  }, servisAnahtari(id))
}
