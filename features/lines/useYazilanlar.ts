import { useCallback, useState } from 'react'
import { cevapsiz, useYarimIs } from '@/session'

type Yazilanlar<Giris> = Readonly<Record<string, Giris>>

/**
 * What was typed over a saved list, under the keys of its rows. The others follow what is stored, also when
 * another phone has changed it.
 */
export function useYazilanlar<Giris>(
  /** Whether the list would be another one with them: what was put back changes nothing. */
  degisir: (yazilanlar: Yazilanlar<Giris>) => boolean,
  /** Of the last save. Without an answer nobody knows what is stored, and whatever was typed counts. */
  hata: unknown,
) {
  const [yazilanlar, setYazilanlar] = useState<Yazilanlar<Giris>>({})
  const yazildi = Object.keys(yazilanlar).length > 0
  useYarimIs(yazildi && (cevapsiz(hata) || degisir(yazilanlar)))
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
