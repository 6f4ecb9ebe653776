import type { Gelen } from '../temel/gelen'

// What the server tells of signing in, and of the signed-in person's own account.

export interface Kullanici {
  id: string
  name: string | null
  /** In the "+90" form. */
  phone: string | null
  email: string | null
}

export interface KullaniciCevabi {
  user: Kullanici
}

export interface JetonCevabi {
  accessToken: string
  accessExpiresInSec: number
  refreshToken: string
}

export interface GirisCevabi extends JetonCevabi, KullaniciCevabi {}

/** A code that is on its way to someone. */
export interface KodCevabi {
  challengeId: string
}

export type Saglayici = 'google' | 'apple'

export interface SaglayicilarCevabi {
  /** In the order to show. */
  providers: Gelen<Saglayici>[]
}

/** The provider's page to open. Only the phone that holds the binder can finish the sign-in. */
export interface SaglayiciSayfasi {
  url: string
  binder: string
}
