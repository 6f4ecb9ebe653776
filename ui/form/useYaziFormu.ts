import { useState } from 'react'
import { useAlanSirasi } from './useAlanSirasi'
import { useFormHatalari } from './useFormHatalari'

type Yazilar<Form> = {
  [Ad in keyof Form]: Form[Ad] extends string ? Ad : never
}[keyof Form] &
  string

interface Secenekler<Form> {
  /** What nobody has changed follows it: it may come from a record that is still being read again. */
  baslangic: Form | (() => Form)
  /** The text fields from top to bottom. */
  alanlar: readonly Yazilar<Form>[]
  /** Only for forms that don't always show all of them. */
  gorunur?: (ad: Yazilar<Form>, form: Form) => boolean
  /**
   * What the server calls a field, where that is something else. Fields that are chosen, not typed, stand
   * here too if the screen says what is wrong with them.
   */
  sunucuAdlari?: Partial<Record<keyof Form, string | readonly string[]>>
  sunucuHatasi: unknown
  /** Enter in the last field. */
  kaydet: () => void
}

/**
 * A form made of text fields: what was typed, what is wrong with it, and Enter that leads on through it.
 * `alan` gives what an `Alan` needs.
 */
export function useYaziFormu<Form extends object>({
  baslangic,
  alanlar,
  gorunur = () => true,
  sunucuAdlari = {},
  sunucuHatasi,
  kaydet,
}: Secenekler<Form>) {
  const [girilen, setGirilen] = useState<Partial<Form>>({})
  const ilk = typeof baslangic === 'function' ? (baslangic as () => Form)() : baslangic
  const form = { ...ilk, ...girilen }
  const gorunenler = alanlar.filter((ad) => gorunur(ad, form))

  const hataAdlari = (ad: keyof Form) => [sunucuAdlari[ad] ?? String(ad)].flat()
  const bilinenler = new Set([...alanlar, ...(Object.keys(sunucuAdlari) as (keyof Form)[])])
  const hatalar = useFormHatalari<string>([...bilinenler].flatMap(hataAdlari), sunucuHatasi)
  const hatasi = (ad: keyof Form) => hataAdlari(ad).map(hatalar.hatasi).find(Boolean)
  const sira = useAlanSirasi(gorunenler.length, kaydet)

  function degistir(degisen: Partial<Form>) {
    setGirilen((onceki) => ({ ...onceki, ...degisen }))
    hatalar.degisti(...(Object.keys(degisen) as (keyof Form)[]).flatMap(hataAdlari))
  }
  return {
    form,
    degistir,
    hatasi,
    /** For the line under the form. */
    formHatasi: hatalar.formHatasi,
    alan: (ad: Yazilar<Form>) => ({
      ...sira.alan(gorunenler.indexOf(ad)),
      hata: hatasi(ad),
      onChangeText: (yazilan: string) => degistir({ [ad]: yazilan } as Partial<Form>),
      value: form[ad] as string,
    }),

    /** Puts what the form's own check has found under the fields, and leads to the first of them. */
    hatalariGoster(bulunan: Partial<Record<keyof Form, string>>) {
      const adlar = Object.keys(bulunan) as (keyof Form)[]
      hatalar.goster(Object.fromEntries(adlar.map((ad) => [hataAdlari(ad)[0], bulunan[ad]])))
      // The field may have scrolled out of sight.
      sira.odaklan(gorunenler.findIndex((ad) => bulunan[ad]))
    },
  }
}
