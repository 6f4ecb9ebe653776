import type { ComponentProps } from 'react'
import { Alan } from '@/ui'
import { type ServisTaslagi, useFormda, type YaziAlani } from './useServisFormu'

type Props = ComponentProps<typeof Alan> & { taslak: ServisTaslagi; ad: YaziAlani }

/** A text field of the form. */
export function Yazi({ taslak, ad, ...alan }: Props) {
  const value = useFormda(taslak, (form) => form[ad])
  return <Alan {...taslak.alan(ad)} {...alan} value={value} />
}
