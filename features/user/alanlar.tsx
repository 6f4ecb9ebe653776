import type { ComponentProps } from 'react'
import { Alan } from '@/ui'

// Fields that the phone can fill in, from the contact card or the password store.

type Props = Omit<ComponentProps<typeof Alan>, 'etiket'> & { etiket?: string }

export function AdAlani(props: Props) {
  return (
    <Alan
      autoCapitalize="words"
      autoComplete="name"
      etiket="Adınız soyadınız"
      maxLength={60}
      {...props}
    />
  )
}

export function TelefonAlani(props: Props) {
  return (
    <Alan
      autoComplete="tel"
      etiket="Cep telefonu"
      keyboardType="phone-pad"
      placeholder="05xx xxx xx xx"
      {...props}
    />
  )
}

export function EpostaAlani(props: Props) {
  return (
    <Alan
      autoCapitalize="none"
      autoComplete="email"
      autoCorrect={false}
      etiket="E-posta"
      keyboardType="email-address"
      {...props}
    />
  )
}

export function SifreAlani(props: Props) {
  return (
    <Alan
      autoCapitalize="none"
      autoComplete="current-password"
      etiket="Şifre"
      secureTextEntry
      {...props}
    />
  )
}

export function YeniSifreAlani(props: Props) {
  return <SifreAlani autoComplete="new-password" ipucu="En az 8 karakter." {...props} />
}
