import { createContext, useContext, useState } from 'react'
import type { Place } from '@/domain'
import { useKilitSerbest } from '@/features/keys'
import { type Istemci, useOturum } from '@/session'
import { useGorununce } from '@/ui'
import { gorulmeKuyrugu } from './gorulme'

let kuyruk: ReturnType<typeof gorulmeKuyrugu> | undefined

const kuyrukKur = (api: Istemci) =>
  gorulmeKuyrugu((placeIds) => {
    api.acik('POST', '/public/varnocular/reklam/gorulme', { placeIds }).catch(() => {})
  })

/** Whether something else covers the places. */
export const OrtuluBaglami = createContext(false)

/** Counts a sponsored place as seen once its card is, which takes the answer as its `ref`. */
export function useReklamGorulme({ id, sponsored }: Pick<Place, 'id' | 'sponsored'>) {
  const { api } = useOturum()
  const serbest = useKilitSerbest()
  const ortulu = useContext(OrtuluBaglami)
  const [goruldu, setGoruldu] = useState(false)
  return useGorununce(sponsored && serbest && !ortulu && !goruldu, () => {
    setGoruldu(true)
    kuyruk ??= kuyrukKur(api)
    kuyruk(id)
  })
}
