import { Decimal } from 'decimal.js'
import { fmtDate, fmtTry, type TlTutar } from '../temel/bicim'
import type { KasaYonu } from './hareket'

/** A count that came after money had changed hands which nobody has posted yet. */
export interface SonrakiSayim {
  gun: string
  /** Only the owner is told what came out. */
  fark: TlTutar | null
  gerekce: string | null
  /**
   * It was posted once, for a paper that was cancelled since, and has been given back. Null where only the owner
   * sees whether it was.
   */
  iadeli: boolean | null
}

/**
 * What to know before cash is posted that a count may hold already: the drawer would be expected to hold it
 * twice. Null where that can't be.
 */
export function sayimUyarisi(
  { gun, fark, gerekce, iadeli }: SonrakiSayim,
  yon: KasaYonu,
): string | null {
  const farkli = fark !== null && !new Decimal(fark).isZero()
  const farki = farkli ? `${fark.startsWith('-') ? '' : '+'}${fmtTry(fark)} fark` : 'fark yok'
  const sonuc = fark === null ? '' : `, ${farki}${gerekce ? ` (${gerekce})` : ''}`
  const sayim = `Kasa ${fmtDate(gun)} günü sayıldı${sonuc}.`
  if (iadeli) {
    return farkli
      ? `${sayim} Yeni tutarı işleyin. Fark iptal edilen belgedeki yanlış tutardan çıktıysa sonraki sayımda tersi çıkar; ikisi birbirini götürür.`
      : null
  }
  if (iadeli === null) {
    return `${sayim} İptal edilen belgenin parası o sayımda olabilir; işlemeden işletme sahibine sorun.`
  }
  return yon === 'giris'
    ? `${sayim} Bu nakdi sayımdan önce aldıysanız işlemeyin, kasaya ikinci kez girer; sonra aldıysanız işleyin.`
    : `${sayim} Bu nakdi sayımdan önce ödediyseniz işlemeyin, kasadan ikinci kez çıkar; sonra ödediyseniz işleyin.`
}
