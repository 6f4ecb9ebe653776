import { eminMi } from '@/platform/soru'
import { type Hedef, useKayitAc } from '@/shell'

interface Haber {
  baslik: string
  metin: string
  /** Where the form lies, or its record. */
  form: Hedef
  eylem?: string
}

/**
 * For what fails while its user does something else: they take it for done. Says so wherever they are, and leads
 * back to the form.
 */
export function useArkadaKalan() {
  const kayitAc = useKayitAc()
  return async ({ form, eylem = 'Formu aç', ...soru }: Haber): Promise<void> => {
    if (await eminMi({ ...soru, eylem, vazgec: 'Sonra', zararsiz: true })) kayitAc(form)
  }
}
