import type { QueryKey } from '@tanstack/react-query'
import { useState } from 'react'
import { yeniKimlik } from '@/crypto'
import { useKonusuzIs } from '@/ui'
import { type Gonderim, kayitGonderici } from './kayitGonderici'
import { useGonderimNobeti } from './useGonderimNobeti'

/** The form of a new record. `data` is what `kayitGonderici` gives. */
export function useYeniKayit<Form, Kayit>(gonderim: Gonderim<Form, Kayit>, anahtar: QueryKey) {
  const [dene] = useState(() => kayitGonderici(yeniKimlik()))
  const nobette = useGonderimNobeti()
  return useKonusuzIs((form: Form) => nobette(() => dene(form, gonderim)), anahtar)
}
