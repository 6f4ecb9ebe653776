import { randomBytes, scryptSync, timingSafeEqual } from 'node:crypto'

/** Passwords are kept only as salted scrypt hashes, written "salt.hash". */

const OZET_BAYT = 32

export function sifreOzeti(sifre: string): string {
  const tuz = randomBytes(16)
  return `${tuz.toString('base64url')}.${scryptSync(sifre, tuz, OZET_BAYT).toString('base64url')}`
}

// Compared when there is no account, so that the answer takes as long as a wrong password's.
const HIC_KIMSENIN = sifreOzeti(randomBytes(32).toString('base64url'))

export function sifreDogru(sifre: string, ozet: string | null | undefined): boolean {
  const [tuz = '', beklenen = ''] = (ozet ?? HIC_KIMSENIN).split('.')
  const bulunan = scryptSync(sifre, Buffer.from(tuz, 'base64url'), OZET_BAYT)
  return timingSafeEqual(bulunan, Buffer.from(beklenen, 'base64url')) && Boolean(ozet)
}
