import type { Soru } from '@/platform/soru'

/** Asked before a form is left that nobody keeps. */
export const birakmaSorusu = (baslik: string): Soru => ({
  baslik,
  metin: 'Girdiğiniz bilgiler kaydedilmez.',
  eylem: 'Çık',
  vazgec: 'Kal',
})
