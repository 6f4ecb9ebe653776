import { ODEME_ADI, ODEME_YOLLARI, type OdemeYolu } from '@/domain'
import { Secim } from '@/ui'

type Props = {
  deger: OdemeYolu
  sec: (yol: OdemeYolu) => void
  /** Each method adds its key. */
  testID: string
}

export function OdemeSecimi({ deger, sec, testID }: Props) {
  return (
    <Secim
      deger={deger}
      etiket="Ödeme"
      sec={sec}
      secenekler={ODEME_YOLLARI.map((id) => ({
        id,
        ad: ODEME_ADI[id],
        testID: `${testID}-${id}`,
      }))}
    />
  )
}
