import type { KasaGunu, KasaKatalogu } from '@/domain'
import { type Istemci, yol } from '@/session'

export const kasaGununuOku = (api: Istemci, isletmeId: string, gun: string) =>
  api.get<KasaGunu>(yol`/shops/${isletmeId}/kasa/gun/${gun}`)

/** The categories, and which day it is in the cash book. */
export const kasaKatalogunuOku = (api: Istemci, isletmeId: string) =>
  api.get<KasaKatalogu>(yol`/shops/${isletmeId}/kasa/katalog`)
