import { randomInt, randomUUID } from 'node:crypto'
import type { KodCevabi } from '@/domain'
import { gonder } from '../giden'
import { SunucuHatasi } from '../hata'
import { gizliOzet } from '../oturum'
import { hakkiVar } from '../sinir'
import type { Veritabani } from '../veritabani'
import { DAKIKA } from '../zaman'

/** Six-digit codes that prove who holds a phone number or an e-mail address. */

export const KOD_SEMASI = `
  CREATE TABLE codes (
    id TEXT PRIMARY KEY, purpose TEXT NOT NULL, recipient TEXT NOT NULL, codeHash TEXT NOT NULL,
    passwordHash TEXT, triesLeft INTEGER NOT NULL, until INTEGER NOT NULL);
`
const GECERLI_MS = 10 * DAKIKA
const DENEME_HAKKI = 5
const GONDERIM_SINIRI = { enCok: 5, sureMs: 10 * DAKIKA }

interface KodIstegi {
  /** What the code allows. A code asked for one thing opens nothing else. */
  amac: string
  /** Phone number or e-mail address. */
  alici: string
  /** Kept beside the code until it is confirmed. */
  sifreOzeti?: string
  /** Whose requests are counted apart from everybody else's, so that no stranger can use them up. */
  isteyen?: string
}

// The id salts the hash: six digits alone could be looked up.
const kodOzeti = (id: string, kod: string) => gizliOzet(`${id}.${kod}`)

export function kodGonder(
  db: Veritabani,
  { amac, alici, sifreOzeti, isteyen = 'herkes' }: KodIstegi,
  simdi: number,
): KodCevabi {
  if (!hakkiVar(db, `kod:${isteyen}:${alici}`, GONDERIM_SINIRI, simdi)) {
    throw new SunucuHatasi(
      429,
      'cok_kod',
      'Çok fazla kod istendi. 10 dakika sonra yeniden deneyin.',
    )
  }
  db.yaz('DELETE FROM codes WHERE until < ?', simdi)
  const challengeId = randomUUID()
  const kod = String(randomInt(1_000_000)).padStart(6, '0')
  db.ekle('codes', {
    id: challengeId,
    purpose: amac,
    recipient: alici,
    codeHash: kodOzeti(challengeId, kod),
    passwordHash: sifreOzeti,
    triesLeft: DENEME_HAKKI,
    until: simdi + GECERLI_MS,
  })
  const text = `Varnocu kodunuz: ${kod}. 10 dakika geçerlidir, kimseyle paylaşmayın.`
  gonder(db, { channel: alici.includes('@') ? 'eposta' : 'sms', recipient: alici, text }, simdi)
  return { challengeId }
}

const kodHatasi = (kod: string, message: string) =>
  new SunucuHatasi(400, kod, message, [{ path: 'code', message }])

/** Accepts a code once, and only for what and whom it was sent. */
export function kodDogrula(
  db: Veritabani,
  { amac, alici, challengeId, code }: KodIstegi & { challengeId: string; code: string },
  simdi: number,
): { passwordHash: string | null } {
  const istek = db.tek<{ codeHash: string; passwordHash: string | null; triesLeft: number }>(
    'SELECT * FROM codes WHERE id = ? AND purpose = ? AND recipient = ? AND until > ?',
    challengeId,
    amac,
    alici,
    simdi,
  )
  if (!istek?.triesLeft) {
    throw kodHatasi('kod_gecersiz', 'Bu kod artık geçerli değil. Yeni kod isteyin.')
  }
  if (istek.codeHash !== kodOzeti(challengeId, code)) {
    db.yaz('UPDATE codes SET triesLeft = triesLeft - 1 WHERE id = ?', challengeId)
    throw kodHatasi('kod_yanlis', 'Kod yanlış. Kontrol edip yeniden girin.').yazilanlarla()
  }
  db.yaz('DELETE FROM codes WHERE id = ?', challengeId)
  return istek
}
