import { Grup, Kart, Secim } from '@/ui'

interface Props {
  baslik: string
  /** Which day that makes, and what happens then. */
  not: string
  gunler: readonly number[]
  secili: number
  sec: (gun: number) => void
  /** Each choice adds its days. */
  testID: string
}

/** Asks for how many days something holds. */
export function SureSecimi({ baslik, not, gunler, secili, sec, testID }: Props) {
  return (
    <Grup baslik={baslik} not={not}>
      <Kart>
        <Secim
          deger={String(secili)}
          etiket="Süre"
          sec={(gun) => sec(Number(gun))}
          secenekler={gunler.map((gun) => ({
            id: String(gun),
            ad: `${gun} gün`,
            testID: `${testID}-${gun}`,
          }))}
        />
      </Kart>
    </Grup>
  )
}
