import { memo } from 'react'
import type { IllerYaniti } from '@/domain'
import { Dugme, FormHatasi } from '@/ui'
import { useIller } from '../sorgular'
import { Hap } from './Hap'
import { KayanSira } from './KayanSira'

export interface Yore {
  il: string | null
  ilce: string | null
}

type Props = {
  yore: Yore
  sec: (yore: Yore) => void
  konumAl: () => void
  /** The phone is looking for its position. */
  araniyor: boolean | undefined
}

/** Where to look without a position. */
export function BolgeSecimi({ yore, sec, konumAl, araniyor }: Props) {
  const iller = useIller(true)
  return (
    <>
      <Dugme
        baslik="Konumumu kullan"
        mesgul={araniyor}
        onPress={konumAl}
        simge="location.fill"
        testID="bul-konum"
        tur="ikincil"
      />
      {iller.isLoadingError && (
        <>
          <FormHatasi hata={iller.error} />
          <Dugme
            baslik="İlleri yeniden yükle"
            onPress={iller.refetch}
            testID="bul-iller-yeniden"
            tur="sade"
          />
        </>
      )}
      {iller.data && <YoreSecimi iller={iller.data} sec={sec} yore={yore} />}
    </>
  )
}

type YoreProps = Pick<Props, 'yore' | 'sec'> & { iller: IllerYaniti['cities'] }

/** So many buttons aren't drawn anew with the page, which each answer for the map changes. */
const YoreSecimi = memo(({ iller, yore: { il, ilce }, sec }: YoreProps) => {
  const ilceler = iller.find((kayit) => kayit.il === il)?.ilceler ?? []
  return (
    <>
      <HapSirasi
        adlar={iller.map((kayit) => kayit.il)}
        sec={(yeni) => sec({ il: yeni, ilce: null })}
        secili={il}
      />
      {ilceler.length > 1 && (
        <HapSirasi
          adlar={[BUTUN, ...ilceler]}
          sec={(yeni) => sec({ il, ilce: yeni === BUTUN ? null : yeni })}
          secili={ilce ?? BUTUN}
        />
      )}
    </>
  )
})

const BUTUN = 'Bütün ilçeler'

type SiraProps = { adlar: readonly string[]; secili: string | null; sec: (ad: string) => void }

const HapSirasi = ({ adlar, secili, sec }: SiraProps) => (
  <KayanSira>
    {adlar.map((ad) => (
      <Hap ad={ad} key={ad} onPress={() => sec(ad)} secili={ad === secili} />
    ))}
  </KayanSira>
)
