import type { QueryKey } from '@tanstack/react-query'
import { useState } from 'react'
import { yeniKimlik } from '@/crypto'
import { birKez } from '@/session'
import { useYazma, type Yazma } from '@/ui'
import { type Gonderim, kayitGonderici } from './kayitGonderici'
import { type Nobet, useFormNobeti } from './useFormNobeti'

/** `id` names the new record, however often it is sent. */
type YeniKayit<Form, Cevap> = Yazma<Form, Cevap> & Pick<Nobet, 'birak'> & { id: string }

interface Ayar {
  /** The write puts its result on the screens itself. */
  gosterir?: boolean
  /** Of a form that can also be left on its own screen, from above it. */
  nobet?: Nobet
}

/**
 * The form of something new. It is sent once, whatever becomes of the answer, and nobody leaves the form unasked
 * before there is one. `data` is what `kayitGonderici` gives, or what a function of its own has given.
 */
export function useYeniKayit<Form, Kayit>(
  gonderim: Gonderim<Form, Kayit>,
  anahtar: QueryKey,
  ayar?: Ayar,
): YeniKayit<Form, Kayit | null>
export function useYeniKayit<Form, Cevap>(
  kaydet: (form: Form, id: string) => Promise<Cevap>,
  anahtar: QueryKey,
  ayar?: Ayar,
): YeniKayit<Form, Cevap>
export function useYeniKayit<Form>(
  nasil: Gonderim<Form, unknown> | ((form: Form, id: string) => Promise<unknown>),
  anahtar: QueryKey,
  { gosterir, nobet }: Ayar = {},
): YeniKayit<Form, unknown> {
  const [{ id, dene }] = useState(() => {
    const id = yeniKimlik()
    return { id, dene: kayitGonderici(id) }
  })
  const kendi = useFormNobeti()
  const { nobette, birak } = nobet ?? kendi
  const kaydet = (form: Form) =>
    typeof nasil === 'function' ? birKez(() => nasil(form, id)) : dene(form, nasil)
  const yazma = useYazma((form: Form) => nobette(() => kaydet(form)), anahtar, {
    gosterir,
    konu: null,
  })
  return { ...yazma, id, birak }
}
