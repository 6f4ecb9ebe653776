import { useQueryClient } from '@tanstack/react-query'
import { useState } from 'react'
import { View } from 'react-native'
import {
  bugun,
  fmtTry,
  kasaDuzeltmesi,
  type OdemeYolu,
  odemeAdi,
  type ServisKaydi,
  servisParasiAcik,
} from '@/domain'
import {
  KasaNotu,
  kasaAnahtari,
  OdemeSecimi,
  SayimUyarisi,
  useKanal,
  useKasaYolu,
} from '@/features/records'
import { useIsletme } from '@/session'
import { Dugme, duyur, FormHatasi, Grup, Kart, Uyari, useUsteGetir, useYazma } from '@/ui'
import { servisAnahtari, useYazilaniGoster } from '../sorgular'
import type { DurumAkisi } from './durum/useDurumAkisi'
import { servisiKasayaIsle } from './kasayaIsle'

type Props = { kayit: ServisKaydi; akis: DurumAkisi }

/** For the money of a phone that was handed over before anybody said how it was paid. */
export function ServisKasasi({ kayit, akis }: Props) {
  const { cash, priceFinalTry, deliveredAt } = kayit
  const acik = servisParasiAcik(kayit)
  const yolu = useKasaYolu({ enabled: acik })
  const sahip = useIsletme().role === 'owner'
  const isle = useServisiKasayaIsle(kayit)
  const [secilen, setSecilen] = useState<OdemeYolu>()
  const odeme = secilen ?? akis.odeme ?? 'nakit'
  // While the delivery is still being saved, its money is on the way.
  const islenecek = acik && !akis.degisim.isPending
  // The form that has just saved it may have stood far below.
  const bekleniyordu = akis.kaydedilen === 'teslim_edildi' && (yolu !== 'simdi' || !!akis.odeme)
  const yer = useUsteGetir(islenecek && bekleniyordu)
  if (cash && isle.data && isle.data !== isle.variables) {
    return (
      <Uyari
        baslik="Kasaya önceden işlenmiş"
        simge="exclamationmark.triangle"
        testID="servis-kasa-onceki"
        ton="warning"
      >
        {`Kasada ${odemeAdi(isle.data)} olarak duruyor; seçtiğiniz ödeme yolu yazılmadı. ${kasaDuzeltmesi(sahip)}`}
      </Uyari>
    )
  }
  if (yolu === 'yok' || !islenecek) return null
  const islenmedi = `Son ücret ${fmtTry(priceFinalTry)} kasaya işlenmedi.`
  return (
    <View ref={yer}>
      {yolu === 'simdi' ? (
        <Grup
          baslik="Kasa"
          not={`${islenmedi} Kasaya elle yazdıysanız (ör. yarısı nakit, yarısı kart) işlemeyin.`}
        >
          <Kart testID="servis-kasaya">
            <OdemeSecimi adli deger={odeme} havale="Havale" sec={setSecilen} testID="kasaya-yol" />
            {deliveredAt && odeme === 'nakit' && (
              <SayimUyarisi gun={bugun(deliveredAt)} yon="giris" />
            )}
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
      ) : (
        <Grup baslik="Kasa" not={islenmedi}>
          <KasaNotu nereden="bu kaydın ekranından" testID="servis-kasaya" yolu={yolu} />
        </Grup>
      )}
    </View>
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
