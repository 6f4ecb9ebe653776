import type { PropsWithChildren } from 'react'
import { Dugme, Metin, Sayfa } from '@/ui'

/** The steps of a shop's registration. The last one, the modules, is a page of its own. */
export const ADIMLAR = ['ad', 'tip', 'bilgi', 'sozlesme', 'levha', 'moduller'] as const

export type Adim = (typeof ADIMLAR)[number]

export const ADIM_ADI: Record<Adim, string> = {
  ad: 'Adınız',
  tip: 'İşletme tipi',
  bilgi: 'İşletme bilgileri',
  sozlesme: 'Sözleşmeler',
  levha: 'Vergi levhası',
  moduller: 'Modüller',
}

type Props = PropsWithChildren<{ adim: Adim; geri?: () => void }>

export function AdimSayfasi({ adim, geri, children }: Props) {
  return (
    <Sayfa>
      <Metin role="heading" testID="kurulum-adim" tur="dipnot">
        Adım {ADIMLAR.indexOf(adim) + 1} / {ADIMLAR.length} · {ADIM_ADI[adim]}
      </Metin>
      {children}
      {geri && <Dugme baslik="Geri" onPress={geri} testID="kurulum-geri" tur="sade" />}
    </Sayfa>
  )
}
