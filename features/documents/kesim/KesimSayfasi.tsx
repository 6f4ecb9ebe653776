import type { ComponentProps, ReactNode } from 'react'
import { Rozet, Uyari } from '@/ui'
import { FotoSahibi } from '../adimlar'
import { SihirbazSayfasi } from '../sihirbaz'
import { KesimSonucu } from './KesimSonucu'
import type { KagitFormu } from './useKagitFormu'

type Props = Pick<ComponentProps<typeof SihirbazSayfasi>, 'akis' | 'ust' | 'children'> & {
  formu: KagitFormu
  /** What the button of the last step says. */
  kesBasligi?: string
  ileriBasligi?: string
  /** What to think of on this step. It stays in sight. */
  uyari?: ReactNode
}

/** The page of a form whose last step issues a paper. */
export function KesimSayfasi({
  akis,
  formu: { kesim, kes, hata, yerine, okuyucu },
  kesBasligi = 'Belgeyi kes',
  ileriBasligi = 'İleri',
  uyari,
  ...sayfa
}: Props) {
  const sonAdim = akis.sira === akis.adet - 1
  return (
    <FotoSahibi value={kesim.kayitId}>
      <SihirbazSayfasi
        {...sayfa}
        akis={akis}
        bitir={kes}
        ileri={sonAdim ? { baslik: kesBasligi, simge: 'checkmark.seal' } : { baslik: ileriBasligi }}
        mesgul={kesim.kesiliyor}
        rozet={yerine && <Rozet ton="warning">{`${yerine.docNo} yerine`}</Rozet>}
        sonuc={
          <>
            {uyari}
            {kesim.saklanamadi && <Saklanamadi />}
            <KesimSonucu asama={kesim.asama} bekliyor={kesim.bekliyor && sonAdim} hata={hata} />
          </>
        }
      />
      {okuyucu}
    </FotoSahibi>
  )
}

function Saklanamadi() {
  return (
    <Uyari simge="exclamationmark.triangle" testID="belge-saklanamadi" ton="warning">
      Telefonun belleği dolu olabilir: form saklanamıyor. Yer açın ya da uygulamayı kapatmadan
      bitirin.
    </Uyari>
  )
}
