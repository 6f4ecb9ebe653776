import { useQueryClient } from '@tanstack/react-query'
import { useState } from 'react'
import { type IsTuruGovdesi, type IsTuruSecimi, isTuruGovdesi } from '@/domain'
import { AnaIsSecici, IsSecici, modullerAnahtari, OperatorSecici } from '@/features/user'
import { Dugme, FormHatasi } from '@/ui'
import { type IsletmeProps, useIsletmeYazma } from './sorgular'

/** What the shop lives from. Its tab bar and the modules that are offered to it follow. */
export function IsTuru({ gorunum, sahip }: IsletmeProps) {
  const { id, mainActivity, activities, operators } = gorunum
  const onbellek = useQueryClient()
  // Until then each of the three shows what is stored.
  const [secilen, setSecilen] = useState<Partial<IsTuruSecimi>>()
  const kayit = useIsletmeYazma((api, adres, govde: IsTuruGovdesi) => api.patch(adres, govde))

  const secim = {
    ana: mainActivity,
    isler: activities.filter((is) => is !== mainActivity),
    operatorler: operators,
    ...secilen,
  }
  const { ana, isler, operatorler } = secim
  const sonuc = isTuruGovdesi(secim)
  const kilitli = !sahip || kayit.isPending
  const sec = (yeni: Partial<IsTuruSecimi>) => setSecilen({ ...secilen, ...yeni })

  function kaydet() {
    if (!sonuc.tamam) return
    kayit.mutate(sonuc.govde, {
      onSuccess() {
        setSecilen(undefined)
        void onbellek.invalidateQueries({ queryKey: modullerAnahtari(id) })
      },
    })
  }

  return (
    <>
      <AnaIsSecici
        baslik="İşletme türü"
        deger={ana}
        degistir={(yeni) => sec({ ana: yeni, isler: isler.filter((is) => is !== yeni) })}
        kilitli={kilitli}
      />
      <IsSecici
        baslik="Başka yaptığınız işler"
        deger={isler}
        degistir={(isler) => sec({ isler })}
        haric={ana}
        kilitli={kilitli}
      />
      {[ana, ...isler].includes('operator_bayi') && (
        <OperatorSecici
          degistir={(operatorler) => sec({ operatorler })}
          hata={secilen && !sonuc.tamam ? 'Bayisi olduğunuz operatörleri seçin.' : undefined}
          kilitli={kilitli}
          operators={operatorler}
        />
      )}
      <FormHatasi hata={kayit.error} />
      {sahip && secilen && (
        <Dugme
          baslik="İşletme türünü kaydet"
          devreDisi={!sonuc.tamam}
          mesgul={kayit.isPending}
          onPress={kaydet}
          testID="tur-kaydet"
        />
      )}
    </>
  )
}
