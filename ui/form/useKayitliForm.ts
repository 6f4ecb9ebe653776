import { useState } from 'react'
import { degisenAlanlar } from '@/domain'
import { cevapsiz, useYarimIs } from '@/session'

interface Kayit<Form> {
  error: unknown
  isPending?: boolean
  /** What was sent, where that is in the form's own words: a form that is opened again goes on with it. */
  variables?: Partial<Form>
}

/**
 * What is typed and chosen over a stored record. A field that nobody has touched follows what is stored, also when
 * another phone has changed that. What was touched goes out as the form shows it, until it is known to be stored:
 * typed back or not, the server may have something else by then.
 */
export function useKayitliForm<Form extends object>(
  kayitli: Form,
  { error, isPending, variables }: Kayit<Form>,
  /** They can't be changed any more, and what was typed there until then doesn't count. */
  kapaliAlanlar: readonly (keyof Form)[] = [],
) {
  const [yazilan, setYazilan] = useState<Partial<Form>>({})
  /** Something was sent without an answer, and nobody knows what is stored. */
  const [belirsiz, setBelirsiz] = useState(false)
  if (!belirsiz && cevapsiz(error)) setBelirsiz(true)

  const dokunulan: Partial<Form> = { ...((isPending || belirsiz) && variables), ...yazilan }
  for (const ad of Object.keys(dokunulan) as (keyof Form)[]) {
    // Whoever has touched an empty field and left it empty means nothing by that.
    const bos = !belirsiz && dokunulan[ad] === '' && kayitli[ad] === ''
    if (bos || kapaliAlanlar.includes(ad)) delete dokunulan[ad]
  }
  const degisenler = degisenAlanlar<Partial<Form>>(kayitli, dokunulan)
  // What nobody has ever chosen counts as not chosen.
  const secilmemis = (ad: string) =>
    degisenler[ad as keyof Form] === false && kayitli[ad as keyof Form] === undefined
  const degisti = belirsiz
    ? Object.keys(dokunulan).length > 0
    : !Object.keys(degisenler).every(secilmemis)
  useYarimIs(degisti)
  return {
    form: { ...kayitli, ...dokunulan } as Form,
    /** What goes out: all that was touched since it was last stored. */
    dokunulan,
    /** There is something to save. */
    degisti,
    degistir: (degisen: Partial<Form>) => setYazilan((onceki) => ({ ...onceki, ...degisen })),
    /** For a form that stays open. What was typed before it was locked stays, too. */
    kaydedildi(gonderilen: Partial<Form>) {
      setYazilan((onceki) => degisenAlanlar<Partial<Form>>(gonderilen, onceki))
      setBelirsiz(false)
    },
  }
}
