import { type Query, useIsFetching, useQueryClient } from '@tanstack/react-query'
import {
  type PropsWithChildren,
  type ReactNode,
  useDeferredValue,
  useEffect,
  useState,
} from 'react'
import { View } from 'react-native'
import { space } from '@/design'
import { Yukleniyor } from '@/ui'

const EN_COK_BEKLEME_MS = 1500

const ILK_OKUMALAR = {
  predicate: ({ state }: Query) => state.dataUpdateCount + state.errorUpdateCount === 0,
}

type Props = PropsWithChildren<{
  /** The page's end. It is drawn when all above it can be used. */
  son: ReactNode
}>

/**
 * Shows a page in one piece: shown any sooner, each reply that comes in would push the jobs from under
 * the finger that reaches for them. A slow connection holds it back only for a moment.
 */
export function IlkOkumayiBekle({ son, children }: Props) {
  const onbellek = useQueryClient()
  const [yerlesti, setYerlesti] = useState(false)
  const sonu = useDeferredValue(yerlesti)

  // Counted after drawing, when whatever is new on the page has begun to read.
  const okunan = useIsFetching(ILK_OKUMALAR)
  useEffect(() => {
    if (okunan === 0 && onbellek.isFetching(ILK_OKUMALAR) === 0) setYerlesti(true)
  }, [okunan, onbellek])

  useEffect(() => {
    const sure = setTimeout(() => setYerlesti(true), EN_COK_BEKLEME_MS)
    return () => clearTimeout(sure)
  }, [])

  return (
    <View>
      {/* Drawn all along, so that texts that shrink to fit have found their size. */}
      <View
        aria-hidden={!yerlesti}
        style={{
          gap: space[4],
          opacity: yerlesti ? 1 : 0,
          pointerEvents: yerlesti ? 'auto' : 'none',
        }}
      >
        {children}
        {sonu && son}
      </View>
      {!yerlesti && (
        <View style={{ left: 0, position: 'absolute', right: 0, top: 0 }}>
          <Yukleniyor />
        </View>
      )}
    </View>
  )
}
