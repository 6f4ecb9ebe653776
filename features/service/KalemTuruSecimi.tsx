import { type Gelen, KALEM_TURLERI, KALEM_TURU_ADI, type KalemTuru } from '@/domain'
import { Secim } from '@/ui'

type Props = {
  deger: Gelen<KalemTuru>
  sec: (tur: KalemTuru) => void
  /** Each kind adds its key. */
  testID: string
}

export function KalemTuruSecimi({ testID, ...secim }: Props) {
  const turler = KALEM_TURLERI.map((id) => ({
    id,
    ad: KALEM_TURU_ADI[id],
    testID: `${testID}-${id}`,
  }))
  return <Secim {...secim} etiket="Tür" secenekler={turler} />
}
