import type { ComponentProps } from 'react'
import { Alan } from '@/ui'

/** A field for an amount in lira. */
export function TutarAlani(props: ComponentProps<typeof Alan>) {
  return <Alan keyboardType="decimal-pad" placeholder="0,00" {...props} />
}
