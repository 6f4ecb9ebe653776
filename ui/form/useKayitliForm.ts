import { useState } from 'react'

type Metinler = Record<string, string>

/**
 * Texts that are typed over a stored record. A field that nobody has typed in follows what is stored, also
 * when another phone has changed that, and only what differs from it is there to be saved.
 */
export function useKayitliForm<Form extends Metinler>(
  kayitli: Form,
  /** Sent without an answer: nobody knows whether the record has these now. */
  belirsiz: Partial<Form> = {},
) {
  const [yazilan, setYazilan] = useState<Partial<Form>>({})
  const ayni = (ad: string, metin?: string) => metin === kayitli[ad] && belirsiz[ad] === undefined
  return {
    form: { ...kayitli, ...yazilan } as Form,
    degisenler: suz(yazilan, (ad, metin) => !ayni(ad, metin)),
    degistir: (ad: keyof Form & string, metin: string) =>
      setYazilan((onceki) =>
        suz<Form>({ ...onceki, [ad]: metin }, (alan) => alan !== ad || !ayni(ad, metin)),
      ),
    /** What was typed on while these were on their way stays. */
    kaydedildi: (gonderilen: Partial<Form>) =>
      setYazilan((onceki) => suz(onceki, (ad, metin) => gonderilen[ad] !== metin)),
  }
}

const suz = <Form extends Metinler>(
  form: Partial<Form>,
  kalir: (ad: string, metin?: string) => boolean,
) =>
  Object.fromEntries(
    Object.entries(form).filter(([ad, metin]) => kalir(ad, metin)),
  ) as Partial<Form>
