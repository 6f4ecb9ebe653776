import { isletmeKur, kullaniciKur, veritabaniKur } from '../kurulum'
import type { Veritabani } from '../veritabani'

/** The people of the demonstration shop, as whom a developer signs in. */
export const ORNEK_SAHIP = {
  phone: '+905321112233',
  name: 'Elif Kaya',
  email: 'elif@ornek.test',
  password: 'varnocu2027',
}

/** Fills an empty database with a shop that has been trading for a while. */
export function ornekDukkanKur(db: Veritabani, simdi: number): void {
  veritabaniKur(db, simdi)
  const sahipId = kullaniciKur(db, ORNEK_SAHIP, simdi)
  isletmeKur(db, { sahipId, name: 'Kaya İletişim', city: 'Ankara' }, simdi)
}
