import { useMutation } from '@tanstack/react-query'
import { useState } from 'react'
import { yeniKimlik } from '@/crypto'

interface Yollar<Icerik, Kayit> {
  gonder: (id: string, icerik: Icerik) => Promise<unknown>
  /** Asks the server for the record. */
  bul: (id: string) => Promise<Kayit | undefined>
}

/**
 * Sends one new record, however many attempts it takes. They all carry the same id, so an attempt
 * whose answer was lost is never recorded twice.
 *
 * Gives null once `icerik` is saved. Otherwise the answer is the record that an earlier attempt left
 * at the server, before the user changed the form.
 */
export function kayitGonderici(id = yeniKimlik()) {
  let sonDeneme: string | undefined
  return async <Icerik, Kayit>(
    icerik: Icerik,
    { gonder, bul }: Yollar<Icerik, Kayit>,
  ): Promise<Kayit | null> => {
    const deneme = JSON.stringify(icerik)
    if (sonDeneme !== undefined && sonDeneme !== deneme) {
      const onceki = await bul(id)
      if (onceki) return onceki
    }
    sonDeneme = deneme
    await gonder(id, icerik)
    return null
  }
}

/** The form of a new record, with one sender for as long as it is open. */
export function useYeniKayit<Icerik, Kayit>(yollar: Yollar<Icerik, Kayit>) {
  const [gonder] = useState(() => kayitGonderici())
  return useMutation({ mutationFn: (icerik: Icerik) => gonder(icerik, yollar) })
}
