import type { Anahtarla } from '@/features/records'
import type { Istemci } from '@/session'

/** What issuing works with: the shop's server and keys. */
export interface Hat {
  api: Istemci
  isletmeId: string
  anahtarla: Anahtarla
}

/** The same with the keys opened. */
export type { PdfOrtami as KesimOrtami } from '../pdf'
