import { useQueryClient } from '@tanstack/react-query'
import { useState } from 'react'
import { type IsletmeGorunumu, type IsTuruSecimi, isTuruGovdesi } from '@/domain'
import { AnaIsSecici, IsSecici, modullerAnahtari, OperatorSecici } from '@/features/user'
import { ApiHatasi } from '@/session'
import { Dugme, FormHatasi } from '@/ui'
import { type IsletmeProps, useIsletmeYazma } from './sorgular'

const OPERATOR_SECIN = 'Bayisi olduğunuz operatörleri seçin.'

const kayitliSecim = ({ mainActivity, activities, operators }: IsletmeGorunumu): IsTuruSecimi => ({
  ana: mainActivity,
  isler: activities.filter((is) => is !== mainActivity),
  operatorler: operators,
})

/** What the shop lives from. Its tab bar and the modules that are offered to it follow. */
export function IsTuru({ gorunum, sahip }: IsletmeProps) {
  const { id } = gorunum
  const onbellek = useQueryClient()
  // Until then each of the three shows what is stored.
  const [secilen, setSecilen] = useState<Partial<IsTuruSecimi>>()
  const kayit = useIsletmeYazma('is turu', async (api, adres, degisen: Partial<IsTuruSecimi>) => {
    // What nobody has chosen here may have been changed on another phone.
    const duran = kayitliSecim(await api.get<IsletmeGorunumu>(adres))
    const operatorler = degisen.operatorler?.length ? degisen.operatorler : duran.operatorler
    const yeni = isTuruGovdesi({ ...duran, ...degisen, operatorler })
    if (!yeni.tamam) throw new ApiHatasi(409, 'operator_gerekli', OPERATOR_SECIN)
    return api.patch(adres, yeni.govde)
  })

  const secim = { ...kayitliSecim(gorunum), ...secilen }
  const { ana, isler, operatorler } = secim
  const sonuc = isTuruGovdesi(secim)
  const kilitli = !sahip || kayit.isPending
  const sec = (yeni: Partial<IsTuruSecimi>) => setSecilen({ ...secilen, ...yeni })

  function kaydet() {
    if (!sonuc.tamam || !secilen) return
    kayit.mutate(secilen, {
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
          hata={secilen && !sonuc.tamam ? OPERATOR_SECIN : undefined}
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
