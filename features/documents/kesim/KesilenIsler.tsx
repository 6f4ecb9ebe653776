import { type ReactNode, useState } from 'react'
import type { Gelen, OdemeYolu } from '@/domain'
import { BekleyenMusteri, useBekleyenMusteriler } from '@/features/devices'
import { KaporaDus } from '@/features/records'
import type { SatilanCihaz } from '../kagitlar'

type Props = {
  /** The IMEIs of phones that the shop has just bought. */
  alinan?: readonly string[]
  satilan?: readonly SatilanCihaz[]
  /** Posts the money of these sales, and says how it was paid: their deposits are offset against it. */
  children: (kasa: {
    satislar: readonly string[]
    islendi: (odeme: Gelen<OdemeYolu>) => void
  }) => ReactNode
}

const HIC: readonly never[] = []

/** Who else has to do with phones that have just changed hands: who waited for them, or had paid already. */
export function KesilenIsler({ alinan = HIC, satilan = HIC, children }: Props) {
  const bekleyenler = useBekleyenMusteriler(alinan)
  const [odeme, setOdeme] = useState<Gelen<OdemeYolu>>()
  return (
    <>
      <BekleyenMusteri eslesmeler={bekleyenler} />
      {satilan.map((satis) => (
        <KaporaDus {...satis} key={satis.docId} odeme={odeme} />
      ))}
      {children({ satislar: satilan.map(({ docId }) => docId), islendi: setOdeme })}
    </>
  )
}
