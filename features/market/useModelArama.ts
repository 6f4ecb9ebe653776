import { useDeferredValue, useMemo, useState } from 'react'
import type { ModelDizini } from '@/domain'

/** Finds models while they are typed. The box never waits for the rows. */
export function useModelArama<Model>(dizin: ModelDizini<Model> | undefined) {
  const [yazilan, setYazilan] = useState('')
  const aranan = useDeferredValue(yazilan).trim()
  const bulunanlar = useMemo(() => (aranan && dizin?.ara(aranan)) || [], [dizin, aranan])
  return { kutu: { deger: yazilan, degisti: setYazilan }, aranan, bulunanlar }
}
