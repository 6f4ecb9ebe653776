import { useMemo, useState } from 'react'
import type { SimgeAdi } from '@/design'
import { useKilitSerbest } from '@/features/keys'
import { Dugme } from '@/ui'
import { UstBant, useUstBant } from './UstBant'

interface Props {
  baslik: string
  metin: string
  simge?: SimgeAdi
  /** What can be done about it. */
  eylem?: { baslik: string; onPress: () => void; testID: string }
  testID: string
}

/** A notice that stands above the app until it is read. */
export function OkunanBant({
  baslik,
  metin,
  simge = 'exclamationmark.triangle',
  eylem,
  testID,
}: Props) {
  const serbest = useKilitSerbest()
  const [okundu, setOkundu] = useState(false)
  const gorunur = serbest && !okundu
  const bant = useMemo(
    () =>
      gorunur && (
        <UstBant baslik={baslik} metin={metin} simge={simge} testID={testID}>
          {eylem && (
            <Dugme
              baslik={eylem.baslik}
              onPress={() => {
                setOkundu(true)
                eylem.onPress()
              }}
              testID={eylem.testID}
              tur="ikincil"
            />
          )}
          <Dugme baslik="Tamam" onPress={() => setOkundu(true)} testID="bant-tamam" tur="sade" />
        </UstBant>
      ),
    [gorunur, baslik, metin, simge, eylem, testID],
  )
  useUstBant(bant)
  return null
}
