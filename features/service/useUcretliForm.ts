import type { Gelen, KalemTuru } from '@/domain'
import { type SunucuAdlari, useYaziFormu } from '@/ui'

interface UcretliForm {
  tur: Gelen<KalemTuru>
  ucret: string
  /** Only parts have one. */
  maliyet: string
}

type Secenekler<Form extends object, Adlar extends SunucuAdlari<Form>> = Omit<
  Parameters<typeof useYaziFormu<Form, Adlar>>[0],
  'gorunur'
>

/** What is typed of a part or of labour with its price: for one repair, or for the shop's list. */
export function useUcretliForm<
  Form extends UcretliForm,
  const Adlar extends SunucuAdlari<Form> = Record<never, never>,
>(secenekler: Secenekler<Form, Adlar>) {
  const yazilan = useYaziFormu<Form, Adlar>({
    ...secenekler,
    gorunur: (ad, { tur }) => ad !== 'maliyet' || tur === 'parca',
  })
  return {
    ...yazilan,
    parca: yazilan.form.tur === 'parca',
    turSec: (tur: KalemTuru) =>
      yazilan.degistir({ tur, ...(tur === 'iscilik' && { maliyet: '' }) } as Partial<Form>),
  }
}
