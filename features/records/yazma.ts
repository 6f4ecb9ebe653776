import { type QueryKey, useMutation, useQueryClient } from '@tanstack/react-query'
import { useRef, useState } from 'react'
import { yeniKimlik } from '@/crypto'

/**
 * A write. Whatever lies under `anahtar` is read again afterwards, also after a failure: the server
 * may have heard it all the same. A second press while it runs joins the first.
 */
export function useYazma<Girdi = void, Cevap = unknown>(
  anahtar: QueryKey,
  yaz: (girdi: Girdi) => Promise<Cevap>,
) {
  const onbellek = useQueryClient()
  const suren = useRef<Promise<Cevap>>(null)
  return useMutation({
    mutationFn: (girdi: Girdi) => {
      suren.current ??= yaz(girdi).finally(() => {
        suren.current = null
      })
      return suren.current
    },
    onSettled: () => void onbellek.invalidateQueries({ queryKey: anahtar }),
  })
}

interface Gonderim<Form, Kayit> {
  gonder: (id: string, form: Form) => Promise<unknown>
  /** Looks for the record at the server. */
  bul: (id: string) => Promise<Kayit | undefined>
}

/**
 * The form of a new record. Every press sends the same id, so an attempt whose answer was lost is
 * never recorded twice.
 *
 * `data` is null once the form is saved. Otherwise it is the record that an earlier attempt left at
 * the server, before the user changed the form.
 */
export function useYeniKayit<Form, Kayit>(anahtar: QueryKey, gonderim: Gonderim<Form, Kayit>) {
  const [dene] = useState(() => kayitGonderici(yeniKimlik()))
  return useYazma(anahtar, (form: Form) => dene(form, gonderim))
}

export function kayitGonderici(id: string) {
  let sonDeneme: string | undefined
  return async <Form, Kayit>(
    form: Form,
    { gonder, bul }: Gonderim<Form, Kayit>,
  ): Promise<Kayit | null> => {
    const deneme = JSON.stringify(form)
    if (sonDeneme !== undefined && sonDeneme !== deneme) {
      const onceki = await bul(id)
      if (onceki) return onceki
    }
    sonDeneme = deneme
    await gonder(id, form)
    return null
  }
}
