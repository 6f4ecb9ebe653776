import { type Gelen, ODEME_ADI, ODEME_YOLLARI, type OdemeYolu } from '@/domain'
import { AdliSecim, Secim } from '@/ui'

type Secimi<Yol extends string> = { deger: Gelen<Yol>; sec: (yol: Yol) => void }

type Props = {
  /** Each method adds its key. */
  testID: string
  etiket?: string
  /** Among text fields its name stands above it, as theirs do. */
  adli?: boolean
  /** A shorter name of a bank transfer. */
  havale?: string
} & (
  | (Secimi<OdemeYolu> & { yok?: undefined })
  /** The name of a last choice, "yok", for money that isn't posted to the cash book. */
  | (Secimi<OdemeYolu | 'yok'> & { yok: string })
)

export function OdemeSecimi({
  deger,
  sec,
  testID,
  etiket = 'Ödeme',
  adli = false,
  havale = ODEME_ADI.havale,
  yok,
}: Props) {
  const Kutu = adli ? AdliSecim : Secim
  const yollar = ODEME_YOLLARI.map((id) => ({
    id,
    ad: id === 'havale' ? havale : ODEME_ADI[id],
    testID: `${testID}-${id}`,
  }))
  return (
    <Kutu
      deger={deger}
      etiket={etiket}
      // Only what is offered can be chosen.
      sec={sec as Secimi<OdemeYolu | 'yok'>['sec']}
      secenekler={yok ? [...yollar, { id: 'yok', ad: yok, testID: `${testID}-yok` }] : yollar}
    />
  )
}
