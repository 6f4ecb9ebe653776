import type { ComponentProps } from 'react'
import { Bekleme, Kart } from '@/ui'

type Okuma = ComponentProps<typeof Bekleme>['okumalar'][number]

/** Keeps the place of a price until the first answer is there, or tells why none came. */
export function BekleyenKart({ okuma }: { okuma: Okuma }) {
  const bekleme = <Bekleme okumalar={[okuma]} />
  return okuma.isLoadingError ? bekleme : <Kart>{bekleme}</Kart>
}
