import { useCallback, useState } from 'react'
import { useYarimIs } from '@/session'

type Yazilanlar<Giris> = Readonly<Record<string, Giris>>

/**
 * What was typed over a saved list, under the keys of its rows. The others follow what is stored, also when
 * another phone has changed it.
 */
export function useYazilanlar<Giris>() {
  const [yazilanlar, setYazilanlar] = useState<Yazilanlar<Giris>>({})
  useYarimIs(Object.keys(yazilanlar).length > 0)
  /** Puts the changed row last, so that new rows are listed in the order in which they were added. */
  const yaz = useCallback(
    (anahtar: string, degisen: (yazilan?: Giris) => Giris) =>
      setYazilanlar(({ [anahtar]: yazilan, ...digerleri }) => ({
        ...digerleri,
        [anahtar]: degisen(yazilan),
      })),
    [],
  )
  /** Forgets what has been saved. A row that was changed again in the meantime stays. */
  const kaydedildi = (gonderilenler: Yazilanlar<Giris>) =>
    setYazilanlar((simdiki) =>
      Object.fromEntries(
        Object.entries(simdiki).filter(([anahtar, giris]) => gonderilenler[anahtar] !== giris),
      ),
    )
  return { yazilanlar, yaz, kaydedildi }
}
