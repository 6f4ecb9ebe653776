import { Dugme } from '@/ui'
import { useIller } from '../sorgular'
import { Hap } from './Hap'
import { KayanSira } from './KayanSira'

export interface Yore {
  il: string | null
  ilce: string | null
}

type Props = { yore: Yore; sec: (yore: Yore) => void; konumAl: () => void }

/** Where to look without a position. */
export function BolgeSecimi({ yore: { il, ilce }, sec, konumAl }: Props) {
  const { data: iller = [] } = useIller(true)
  const ilceler = iller.find((kayit) => kayit.il === il)?.ilceler ?? []
  return (
    <>
      <Dugme
        baslik="Konumumu kullan"
        onPress={konumAl}
        simge="location.fill"
        testID="bul-konum"
        tur="ikincil"
      />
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
}

const BUTUN = 'Bütün ilçeler'

type SiraProps = { adlar: readonly string[]; secili: string | null; sec: (ad: string) => void }

const HapSirasi = ({ adlar, secili, sec }: SiraProps) => (
  <KayanSira>
    {adlar.map((ad) => (
      <Hap ad={ad} key={ad} onPress={() => sec(ad)} secili={ad === secili} />
    ))}
  </KayanSira>
)
