import type { Gelen, KalemTuru } from '@/domain'
import { useYaziFormu } from '@/ui'

interface UcretliForm {
  tur: Gelen<KalemTuru>
  ucret: string
  /** Only parts have one. */
  maliyet: string
}

type Secenekler<Form extends object> = Omit<Parameters<typeof useYaziFormu<Form>>[0], 'gorunur'>

/** What is typed of a part or of labour with its price: for one repair, or for the shop's list. */
export function useUcretliForm<Form extends UcretliForm>(secenekler: Secenekler<Form>) {
  const yazilan = useYaziFormu({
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
