import type { ComponentProps } from 'react'
import type { ModelDizini } from '@/domain'
import type { ListeSayfasi } from '@/ui'

/** What a `ListeSayfasi` shows, for screens that show one list or another. */
export type Liste<Kayit> = Omit<ComponentProps<typeof ListeSayfasi<Kayit>>, 'children'>

/** Nobody scrolls through more: another letter is typed sooner. */
const EN_COK_SATIR = 80

/** The nearest matches, of one maker if it is named. */
export function bul<Model>(
  dizin: ModelDizini<Model> | undefined,
  yazilan: string,
  marka?: string,
): Model[] {
  return dizin?.ara(yazilan, marka).slice(0, EN_COK_SATIR) ?? []
}
