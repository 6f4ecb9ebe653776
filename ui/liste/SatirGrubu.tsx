import type { ComponentProps } from 'react'
import { Grup } from './Grup'
import { Satir } from './Satir'

type Props = Omit<ComponentProps<typeof Grup>, 'children'> & {
  /** Rows that aren't for this member may be left out with `false`. */
  satirlar: readonly (Omit<ComponentProps<typeof Satir>, 'son'> | false)[]
}

/** A titled group of rows; nothing without any. */
export function SatirGrubu({ satirlar, ...grup }: Props) {
  const gorunenler = satirlar.filter((satir) => satir !== false)
  if (!gorunenler.length) return null
  return (
    <Grup {...grup}>
      {gorunenler.map((satir, sira) => (
        <Satir {...satir} key={satir.testID ?? satir.baslik} son={sira === gorunenler.length - 1} />
      ))}
    </Grup>
  )
}
