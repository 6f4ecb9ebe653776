import { Hono } from 'hono'
import { EDEVLET_ADRESI, GIB_FORM_URL } from '@/domain'
import { edevletSitesi } from './edevlet'
import { gibSitesi } from './gib'

export { EDEVLET_IMEILERI } from './edevlet'

const alan = (adres: string) => `/${new URL(adres).host}`

/** Plays the public sites that a phone asks itself. A browser would not be let near them. */
export function disSiteler(): Hono {
  return new Hono()
    .route(alan(EDEVLET_ADRESI), edevletSitesi())
    .route(alan(GIB_FORM_URL), gibSitesi())
}
