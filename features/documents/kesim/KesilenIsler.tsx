import { type ReactNode, useState } from 'react'
import { BekleyenMusteri, useBekleyenMusteriler } from '@/features/devices'
import { KaporaDus } from '@/features/records'

export interface SatilanCihaz {
  /** Its entry on hand, until now. */
  cihazId: string
  docId: string
}

type Props = {
  /** The IMEIs of phones that the shop has just bought. */
  alinan?: readonly string[]
  satilan?: readonly SatilanCihaz[]
  /** Gets the deposits that were closed with these sales: their money is offset against them. */
  children: (kaporalar: readonly string[]) => ReactNode
}

const HIC: readonly never[] = []

/** Who else has to do with phones that have just changed hands: who waited for them, or had paid already. */
export function KesilenIsler({ alinan = HIC, satilan = HIC, children }: Props) {
  const bekleyenler = useBekleyenMusteriler(alinan)
  const [kaporalar, setKaporalar] = useState<readonly string[]>([])
  return (
    <>
      <BekleyenMusteri eslesmeler={bekleyenler} />
      {satilan.map((satis) => (
        <KaporaDus
          {...satis}
          dusuldu={(kaporaId) => setKaporalar((eski) => [...eski, kaporaId])}
          key={satis.docId}
        />
      ))}
      {children(kaporalar)}
    </>
  )
}
