/*
 * Defines the order of the registration steps and the page frame they share. Where a step lists
 * alanlar, they name the form fields that belong to it.
 */
import type { PropsWithChildren } from 'react'
import { AdimSayfasi } from '@/ui'
import { FORM_ALANLARI } from './kayit'

/** A shop's registration. Once the shop exists, after the agreements, there is no way back. */
export const KAYIT_ADIMLARI = [
  { id: 'ad', ad: 'Adınız' },
  {
    id: 'tip',
    ad: 'İşletme tipi',
    alanlar: ['activities', 'mainActivity', 'operators', 'kind'],
  },
  {
    id: 'bilgi',
    ad: 'İşletme bilgileri',
    alanlar: FORM_ALANLARI,
  },
  { id: 'sozlesme', ad: 'Sözleşmeler' },
  { id: 'levha', ad: 'Vergi levhası' },
  { id: 'moduller', ad: 'Modüller' },
] as const

/**
 * Derived from the list, whose "as const" keeps the ids literal, so a step added there is known
 * here.
 */
export type KayitAdimi = (typeof KAYIT_ADIMLARI)[number]['id']

type Props = PropsWithChildren<{ adim: KayitAdimi; geri?: () => void }>

export function KayitSayfasi(props: Props) {
  return <AdimSayfasi adimlar={KAYIT_ADIMLARI} testID="kurulum" {...props} />
}
