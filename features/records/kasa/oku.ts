import type { KasaAyi, KasaGunu, KasaKatalogu } from '@/domain'
import { type Istemci, yol } from '@/session'

export const kasaGununuOku = (api: Istemci, isletmeId: string, gun: string) =>
  api.get<KasaGunu>(yol`/shops/${isletmeId}/kasa/gun/${gun}`)

/** The sums of a month and of each of its days. Only the owner gets them. */
export const kasaAyiniOku = (api: Istemci, isletmeId: string, ay: string) =>
  api.get<KasaAyi>(yol`/shops/${isletmeId}/kasa/ay/${ay}`)

/** The categories, and which day it is in the cash book. */
export const kasaKatalogunuOku = (api: Istemci, isletmeId: string) =>
  api.get<KasaKatalogu>(yol`/shops/${isletmeId}/kasa/katalog`)
