import { useMemo, useState } from 'react'
import { useKilitSerbest } from '@/features/keys'
import { Dugme } from '@/ui'
import { UstBant, useUstBant } from './UstBant'

interface Props {
  baslik: string
  metin: string
  testID: string
}

/** A notice that stands above the app until it is read. */
export function OkunanBant({ baslik, metin, testID }: Props) {
  const serbest = useKilitSerbest()
  const [okundu, setOkundu] = useState(false)
  const gorunur = serbest && !okundu
  const bant = useMemo(
    () =>
      gorunur && (
        <UstBant baslik={baslik} metin={metin} simge="exclamationmark.triangle" testID={testID}>
          <Dugme baslik="Tamam" onPress={() => setOkundu(true)} testID="bant-tamam" tur="sade" />
        </UstBant>
      ),
    [gorunur, baslik, metin, testID],
  )
  useUstBant(bant)
  return null
}
