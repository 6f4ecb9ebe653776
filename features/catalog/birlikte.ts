import type { ComponentProps } from 'react'
import type { Bekleme } from '@/ui'

type Okumalar = ComponentProps<typeof Bekleme>['okumalar']

/** For a `Bekleme` that waits for one read alone. What has failed with it is tried again with it. */
export function birlikte(asil: Okumalar[number], ...digerleri: Okumalar): Okumalar {
  return asil.isLoadingError ? [asil, ...digerleri] : [asil]
}
