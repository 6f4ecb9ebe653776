import { AYAR, yol } from '@/session'

/** The address of a place's photo. A photo never changes under its id. */
export const fotoAdresi = (yerId: string, fotoId: string) =>
  AYAR.apiUrl + yol`/public/varnocular/${yerId}/foto/${fotoId}`
