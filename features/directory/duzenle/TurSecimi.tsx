import { ISLETME_TURLERI, ISLETME_TURU_ADI, isletmeTuru, type SahipGorunumu } from '@/domain'
import { FormHatasi, SatirGrubu } from '@/ui'
import { TUR_SIMGESI } from '../turSimgesi'
import { useSahipIslemleri } from './sorgular'

/** What the place is drawn and found as. */
export function TurSecimi({ yer }: { yer: SahipGorunumu }) {
  const { bilgi } = useSahipIslemleri(yer.id)
  const kayitli = isletmeTuru({ ...yer, secilen: yer.businessType })
  const gorunen = (bilgi.isPending && bilgi.variables.businessType) || kayitli
  return (
    <>
      <SatirGrubu
        baslik="İşletme tipi ve simgesi"
        not="Haritada bu simgeyle görünür; müşteriler aramada tipe göre süzer."
        satirlar={ISLETME_TURLERI.map((tur) => ({
          baslik: ISLETME_TURU_ADI[tur],
          devreDisi: bilgi.isPending,
          onPress: () => {
            // After a failure nobody knows what is stored.
            if (tur !== kayitli || bilgi.isError) bilgi.mutate({ businessType: tur })
          },
          secili: tur === gorunen,
          simge: TUR_SIMGESI[tur],
          testID: `duzenle-tip-${tur}`,
        }))}
      />
      <FormHatasi hata={bilgi.error} />
    </>
  )
}
