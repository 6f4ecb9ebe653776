import type { ComponentProps } from 'react'
import { ODEME_ADI, ODEME_YOLLARI, type OdemeYolu } from '@/domain'
import { Alan, Secim } from '@/ui'

/** A field for an amount in lira. */
export function TutarAlani(props: ComponentProps<typeof Alan>) {
  return <Alan keyboardType="decimal-pad" maxLength={14} placeholder="0,00" {...props} />
}

interface OdemeSecimiProps {
  deger: OdemeYolu
  sec: (yol: OdemeYolu) => void
  /** Each method adds its key. */
  testID: string
}

export function OdemeSecimi({ deger, sec, testID }: OdemeSecimiProps) {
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
