import { useQueryClient } from '@tanstack/react-query'
import { useState } from 'react'
import { bugun, fmtTry, type OdemeYolu, odemeAdi, type ServisKaydi } from '@/domain'
import {
  kasaAnahtari,
  OdemeSecimi,
  SayimUyarisi,
  useKanal,
  useKasayaIslenir,
} from '@/features/records'
import { Dugme, duyur, FormHatasi, Grup, Kart, Uyari, useYazma } from '@/ui'
import { servisAnahtari, useYazilaniGoster } from '../sorgular'
import type { DurumAkisi } from './durum/useDurumAkisi'
import { servisiKasayaIsle } from './kasayaIsle'

type Props = { kayit: ServisKaydi; akis: DurumAkisi }

/** For the money of a phone that was handed over before anybody said how it was paid. */
export function ServisKasasi({ kayit, akis }: Props) {
  const { status, cash, priceFinalTry, deliveredAt } = kayit
  const islenir = useKasayaIslenir()
  const isle = useServisiKasayaIsle(kayit)
  const [secilen, setSecilen] = useState<OdemeYolu>()
  const odeme = secilen ?? akis.odeme ?? 'nakit'
  if (cash && isle.data && isle.data !== isle.variables) {
    return (
      <Uyari
        baslik="Kasaya önceden işlenmiş"
        simge="exclamationmark.triangle"
        testID="servis-kasa-onceki"
        ton="warning"
      >
        {`Kasada ${odemeAdi(isle.data)} olarak duruyor; seçtiğiniz ödeme yolu yazılmadı. Yanlışsa kasadan iptal edip yeniden işleyin.`}
      </Uyari>
    )
  }
  // While the delivery is still being saved, its money is on the way.
  const islenecek = status === 'teslim_edildi' && !cash && !akis.degisim.isPending
  if (!islenir || !islenecek || !(Number(priceFinalTry) > 0)) return null
  return (
    <Grup baslik="Kasa" not={`Son ücret ${fmtTry(priceFinalTry)} kasaya işlenmedi.`}>
      <Kart testID="servis-kasaya">
        <OdemeSecimi adli deger={odeme} havale="Havale" sec={setSecilen} testID="kasaya-yol" />
        {deliveredAt && odeme === 'nakit' && <SayimUyarisi gun={bugun(deliveredAt)} yon="giris" />}
        <FormHatasi hata={isle.error} />
        <Dugme
          baslik="Kasaya işle"
          yazma={isle}
          onPress={() =>
            isle.mutate(odeme, {
              onSuccess: (olan) => olan === odeme && duyur('Kasaya işlendi'),
            })
          }
          testID="servis-kasaya-isle"
          tur="ikincil"
        />
      </Kart>
    </Grup>
  )
}

/** `data` is how it was paid according to the cash book. */
function useServisiKasayaIsle({ id, priceFinalTry }: ServisKaydi) {
  const kanal = useKanal()
  const onbellek = useQueryClient()
  const goster = useYazilaniGoster(id)
  return useYazma(
    async (secilen: OdemeYolu) => {
      const method = await servisiKasayaIsle(kanal, id, secilen)
      if (priceFinalTry) goster(() => ({ cash: { method, amountTry: priceFinalTry } }))
      void onbellek.invalidateQueries({ queryKey: kasaAnahtari(kanal.isletmeId) })
      return method
    },
    servisAnahtari(kanal.isletmeId),
    { gosterir: true, konu: `servis kasasi ${id}` },
  )
}
