import { useState } from 'react'
import { eminMi } from '@/platform/soru'
import { useAlanSirasi } from './useAlanSirasi'
import { useFormHatalari } from './useFormHatalari'
import { useKayitliForm } from './useKayitliForm'

type Yazilar<Form> = {
  [Ad in keyof Form]: Form[Ad] extends string ? Ad : never
}[keyof Form] &
  string

export type SunucuAdlari<Form> = { readonly [Ad in keyof Form]?: string | readonly string[] }

/** What the server calls the form's fields. */
type Gonderilen<Form, Adlar> = {
  [Ad in keyof Form]: Ad extends keyof Adlar
    ? Adlar[Ad] extends readonly (infer Biri)[]
      ? Biri
      : Adlar[Ad]
    : Ad
}[keyof Form]

interface Secenekler<Form, Adlar, Ad> {
  /** What nobody has changed follows it: it may come from a record that is still being read again. */
  baslangic: Form | (() => Form)
  /** The text fields from top to bottom. */
  alanlar: readonly Ad[]
  /** Only for forms that don't always show all of them. */
  gorunur?: (ad: Ad, form: Form) => boolean
  /**
   * What the server calls a field, where that is something else. Fields that are chosen, not typed, stand
   * here too if the screen says what is wrong with them, or if they belong to a stored record.
   */
  sunucuAdlari?: Adlar
  /** Those of them about which the screen says nothing: the line under the form does. */
  hatasizlar?: readonly (keyof Form)[]
  sunucuHatasi: unknown
  /** What was read from a code before the form opened. */
  okunan?: Partial<Form>
  /** Enter in the last field. */
  kaydet: () => void
}

/**
 * A form made of text fields: what was typed, what is wrong with it, and Enter that leads on through it.
 * `alan` gives what an `Alan` needs.
 */
export function useYaziFormu<
  Form extends object,
  const Adlar extends SunucuAdlari<Form> = Record<never, never>,
  Ad extends Yazilar<Form> = Yazilar<Form>,
>({
  baslangic,
  alanlar,
  gorunur = () => true,
  sunucuAdlari,
  hatasizlar = [],
  sunucuHatasi,
  okunan = {},
  kaydet,
}: Secenekler<Form, Adlar, Ad>) {
  const ilk = typeof baslangic === 'function' ? (baslangic as () => Form)() : baslangic
  const { form, dokunulan, degistir: yaz } = useKayitliForm(ilk, { error: sunucuHatasi })
  const gorunenler = alanlar.filter((ad) => gorunur(ad, form))

  const adlar: SunucuAdlari<Form> = sunucuAdlari ?? {}
  const sunucudaki = (ad: keyof Form) => [adlar[ad] ?? String(ad)].flat()
  const bilinenler = new Set([...alanlar, ...(Object.keys(adlar) as (keyof Form)[])])
  const hatalilar = [...bilinenler].filter((ad) => !hatasizlar.includes(ad))
  const hatalar = useFormHatalari<string>(hatalilar.flatMap(sunucudaki), sunucuHatasi)
  const hatasi = (ad: keyof Form) => sunucudaki(ad).map(hatalar.hatasi).find(Boolean)
  const [okunanlar, setOkunanlar] = useState(okunan)
  const okunduMu = (ad: Ad | undefined) => !!ad && !!form[ad] && form[ad] === okunanlar[ad]
  const sira = useAlanSirasi(gorunenler.length, kaydet, (yeri) => okunduMu(gorunenler[yeri]))

  function degistir(degisen: Partial<Form>) {
    yaz(degisen)
    hatalar.degisti(...(Object.keys(degisen) as (keyof Form)[]).flatMap(sunucudaki))
  }
  return {
    form,
    degistir,
    /** A code was read for this field, which may have that of another thing already. */
    async okundu(ad: Ad, kod: string) {
      const duran = form[ad]
      const yazilir =
        !duran ||
        duran === kod ||
        (await eminMi({
          baslik: 'Burada başka bir kod yazıyor',
          metin: `${duran} silinip yerine okunan ${kod} yazılsın mı?`,
          eylem: 'Değiştir',
          zararsiz: true,
          vazgec: 'Kalsın',
        }))
      if (!yazilir) return
      degistir({ [ad]: kod } as Partial<Form>)
      setOkunanlar((onceki) => ({ ...onceki, [ad]: kod }))
    },
    odaklan: (ad: Ad) => sira.odaklan(gorunenler.indexOf(ad)),
    /**
     * What of a record's new content was touched here since it was last stored. It takes only what the form has a
     * field for: anything else would never be sent.
     */
    degisen<Govde extends object>(
      govde: Govde & Record<Exclude<keyof Govde, Gonderilen<Form, Adlar>>, never>,
    ): Partial<Govde> {
      const giden = (Object.keys(dokunulan) as (keyof Form)[]).flatMap(sunucudaki)
      const alanlari = Object.entries(govde).filter(([ad]) => giden.includes(ad))
      return Object.fromEntries(alanlari) as Partial<Govde>
    },
    hatasi,
    /** For the line under the form. */
    formHatasi: hatalar.formHatasi,
    alan: (ad: Ad) => ({
      ...sira.alan(gorunenler.indexOf(ad)),
      hata: hatasi(ad),
      kayitli: ilk[ad] as string,
      onChangeText: (yazilan: string) => degistir({ [ad]: yazilan } as Partial<Form>),
      value: form[ad] as string,
    }),

    /** Puts what the form's own check has found under the fields. */
    hatalariGoster(bulunan: Partial<Record<keyof Form, string>>) {
      const adlar = Object.keys(bulunan) as (keyof Form)[]
      hatalar.goster(Object.fromEntries(adlar.map((ad) => [sunucudaki(ad)[0], bulunan[ad]])))
    },
  }
}
