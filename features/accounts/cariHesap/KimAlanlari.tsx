/*
 * Draws the name, contact, phone and note fields for both the new account and the edit form; the
 * ledger decides whether a contact is asked for, and the caller's `alan` gives each field its
 * value and error.
 */
import type { ComponentProps } from 'react'
import { AD_ALANI, TELEFON_ALANI } from '@/features/records'
import { Alan } from '@/ui'
import { type KimAlani, useDefter } from './defter'

type Props = { alan: (ad: KimAlani) => Pick<ComponentProps<typeof Alan>, 'hata' | 'value'> }

/** The fields that say who an account belongs to. */
export function KimAlanlari({ alan }: Props) {
  const { ad, kimYolu, kim } = useDefter()
  // The presets are spread after `alan(…)`, so they win where both set a prop.
  return (
    <>
      <Alan {...alan('ad')} {...AD_ALANI} etiket={kim.adEtiketi} testID={`${ad}-ad`} />
      {kim.alanlar.includes('yetkili') && (
        <Alan
          {...alan('yetkili')}
          {...AD_ALANI}
          etiket="Yetkili (isteğe bağlı)"
          testID={`${ad}-yetkili`}
        />
      )}
      <Alan
        {...alan('telefon')}
        {...TELEFON_ALANI}
        etiket="Telefon (isteğe bağlı)"
        testID={`${ad}-telefon`}
      />
      <Alan
        {...alan('not')}
        etiket="Not (isteğe bağlı)"
        maxLength={200}
        testID={`${ad}-${kimYolu}-not`}
      />
    </>
  )
}
