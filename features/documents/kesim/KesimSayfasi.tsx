import type { ComponentProps, ReactNode } from 'react'
import type { TradeDoc } from '@/domain'
import { Rozet, Uyari } from '@/ui'
import { FotoSahibi } from '../adimlar'
import { SihirbazSayfasi } from '../sihirbaz'
import { KesimSonucu } from './KesimSonucu'
import type { Kesim } from './useKesim'

type Props = Pick<ComponentProps<typeof SihirbazSayfasi>, 'akis' | 'ust' | 'children'> & {
  kesim: Pick<Kesim, 'kayitId' | 'kesiliyor' | 'asama'> &
    Partial<Pick<Kesim, 'bekliyor' | 'saklanamadi'>>
  kes: () => void
  /** What the button of the last step says. */
  kesBasligi?: string
  ileriBasligi?: string
  /** Why the last attempt failed, where that can be dealt with. */
  hata: unknown
  /** The cancelled document in whose place this one comes. */
  yerine?: Pick<TradeDoc, 'docNo'>
  /** What to think of on this step. It stays in sight. */
  uyari?: ReactNode
  /** Shows the legal texts. */
  okuyucu: ReactNode
}

/** The page of a form whose last step issues a document. */
export function KesimSayfasi({
  akis,
  kesim: { kayitId, kesiliyor, asama, bekliyor, saklanamadi },
  kes,
  kesBasligi = 'Belgeyi kes',
  ileriBasligi = 'İleri',
  hata,
  yerine,
  uyari,
  okuyucu,
  ...sayfa
}: Props) {
  const sonAdim = akis.sira === akis.adet - 1
  return (
    <FotoSahibi value={kayitId}>
      <SihirbazSayfasi
        {...sayfa}
        akis={akis}
        bitir={kes}
        ileri={sonAdim ? { baslik: kesBasligi, simge: 'checkmark.seal' } : { baslik: ileriBasligi }}
        mesgul={kesiliyor}
        rozet={yerine && <Rozet ton="warning">{`${yerine.docNo} yerine`}</Rozet>}
        sonuc={
          <>
            {uyari}
            {saklanamadi && <Saklanamadi />}
            <KesimSonucu asama={asama} bekliyor={bekliyor && sonAdim} hata={hata} />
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
