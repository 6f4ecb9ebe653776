import { useState } from 'react'
import type { KalemTuru } from '@/domain'
import { useAlanSirasi, useFormHatalari } from '@/ui'

interface UcretliForm {
  tur: KalemTuru
  ucret: string
  /** Only parts have one. */
  maliyet: string
}

type Yazilar<Form> = Exclude<keyof Form, 'tur'> & string

interface Secenekler<Form> {
  baslangic: Form
  /** The text fields from top to bottom, the cost last, with the names that the server has for them. */
  alanlar: Readonly<Record<Yazilar<Form>, string>>
  sunucuHatasi: unknown
  /** Enter in the last field. */
  kaydet: () => void
}

/** What is typed of a part or of labour with its price: for one repair, or for the shop's list. */
export function useUcretliForm<Form extends UcretliForm>({
  baslangic,
  alanlar,
  sunucuHatasi,
  kaydet,
}: Secenekler<Form>) {
  const adlar = Object.keys(alanlar) as Yazilar<Form>[]
  const [form, setForm] = useState(baslangic)
  const { hatasi, formHatasi, goster, degisti } = useFormHatalari<string>(
    [...Object.values<string>(alanlar), 'usdTry'],
    sunucuHatasi,
  )
  const parca = form.tur === 'parca'
  const sira = useAlanSirasi(parca ? adlar.length : adlar.length - 1, kaydet)

  /** A price is refused for want of a rate as well. */
  const hataAdlari = (ad: Yazilar<Form>) => [alanlar[ad], ...(ad === 'ucret' ? ['usdTry'] : [])]

  function yaz(ad: Yazilar<Form>, yazilan: string) {
    setForm((onceki) => ({ ...onceki, [ad]: yazilan }))
    degisti(...hataAdlari(ad))
  }
  return {
    form,
    formHatasi,
    parca,
    yaz,
    turSec: (tur: KalemTuru) =>
      setForm((onceki) => ({ ...onceki, tur, ...(tur === 'iscilik' && { maliyet: '' }) })),
    alan: (ad: Yazilar<Form>) => ({
      ...sira.alan(adlar.indexOf(ad)),
      hata: hataAdlari(ad).map(hatasi).find(Boolean),
      onChangeText: (yazilan: string) => yaz(ad, yazilan),
      value: form[ad] as string,
    }),

    /** Puts what the check has found under the fields, and leads to the first of them. */
    hatalariGoster(hatalar: Partial<Record<Yazilar<Form>, string>>) {
      goster(Object.fromEntries(adlar.map((ad) => [alanlar[ad], hatalar[ad]])))
      sira.odaklan(adlar.findIndex((ad) => hatalar[ad]))
    },
  }
}
