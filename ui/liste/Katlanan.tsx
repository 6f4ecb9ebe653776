import { type ComponentProps, type PropsWithChildren, useState } from 'react'
import { Grup } from './Grup'
import { Satir } from './Satir'

type Props = PropsWithChildren<
  Pick<ComponentProps<typeof Satir>, 'baslik' | 'alt' | 'simge' | 'testID'>
>

/** What not everybody needs who opens a list: one line until it is tapped, so that the first records are in sight. */
export function Katlanan({ children, ...satir }: Props) {
  const [acik, setAcik] = useState(false)
  return (
    <>
      <Grup>
        <Satir {...satir} acilir={acik} onPress={() => setAcik(!acik)} son />
      </Grup>
      {acik && children}
    </>
  )
}
