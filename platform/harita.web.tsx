import { lazy, Suspense } from 'react'
import type { HaritaProps } from './haritaTanimi'

export type * from './haritaTanimi'

// The browser's map is larger than the rest of the app, and only comes with the first screen that has one.
const HaritaGl = lazy(() => import('./haritaGl.web'))

export function Harita(props: HaritaProps) {
  return (
    <Suspense>
      <HaritaGl {...props} />
    </Suspense>
  )
}
