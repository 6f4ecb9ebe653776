import { randomUUID } from 'node:crypto'
import type { GirisCevabi, Kullanici } from '@/domain'
import { SunucuHatasi } from '../hata'
import { oturumAc } from '../oturum'
import type { Veritabani } from '../veritabani'
import { iso } from '../zaman'

export const KULLANICI_SEMASI = `
  CREATE TABLE users (
    id TEXT PRIMARY KEY, name TEXT, phone TEXT UNIQUE, email TEXT UNIQUE, passwordHash TEXT,
    createdAt TEXT NOT NULL);
`

/** The two things that someone can sign in with. */
type Iletisim = 'phone' | 'email'

export function kullaniciOku(db: Veritabani, id: string): Kullanici {
  const kullanici = db.tek<Kullanici>('SELECT id, name, phone, email FROM users WHERE id = ?', id)
  if (!kullanici) throw new Error(`No such user: ${id}`)
  return kullanici
}

const sahibi = (db: Veritabani, tur: Iletisim, deger: string) =>
  db.tek<{ id: string }>(`SELECT id FROM users WHERE ${tur} = ?`, deger)?.id

/** Whoever proved a phone number or an address has an account from then on. */
export function kullaniciBulVeyaAc(
  db: Veritabani,
  tur: Iletisim,
  deger: string,
  simdi: number,
): string {
  const eski = sahibi(db, tur, deger)
  if (eski) return eski
  const id = randomUUID()
  db.ekle('users', { id, [tur]: deger, createdAt: iso(simdi) })
  return id
}

export function girisCevabi(
  db: Veritabani,
  userId: string,
  simdi: number,
  deviceLabel?: string,
): GirisCevabi {
  return { ...oturumAc(db, userId, simdi, deviceLabel), user: kullaniciOku(db, userId) }
}

const VAR: Record<Iletisim, string> = {
  phone: 'Hesabınızda zaten bir telefon numarası var.',
  email: 'Hesabınızda zaten bir e-posta adresi var.',
}
const BASKASINDA: Record<Iletisim, string> = {
  phone: 'Bu numara başka bir hesapta kullanılıyor. O hesaba bu numarayla girebilirsiniz.',
  email: 'Bu adres başka bir hesapta kullanılıyor. O hesaba bu adresle girebilirsiniz.',
}

const iletisimHatasi = (tur: Iletisim, mesaj: string) =>
  new SunucuHatasi(409, 'iletisim_eklenemez', mesaj, [{ path: tur, message: mesaj }])

export function iletisimiBosOlmali(db: Veritabani, userId: string, tur: Iletisim): void {
  if (kullaniciOku(db, userId)[tur]) throw iletisimHatasi(tur, VAR[tur])
}

/** Adds a proven number or address. An empty account that held it closes. */
export function iletisimEkle(db: Veritabani, userId: string, tur: Iletisim, deger: string): void {
  iletisimiBosOlmali(db, userId, tur)
  const eskiSahibi = sahibi(db, tur, deger)
  if (eskiSahibi) {
    if (!hesapBos(db, eskiSahibi)) throw iletisimHatasi(tur, BASKASINDA[tur])
    db.yaz('DELETE FROM users WHERE id = ?', eskiSahibi)
  }
  db.yaz(`UPDATE users SET ${tur} = ? WHERE id = ?`, deger, userId)
}

// They come with any account, so they don't make it worth keeping.
const HER_HESAPTA = ['sessions', 'push_tokens', 'legal_acceptances']

/** Empty: one way to sign in, and no row of its own in any table that belongs to users. */
function hesapBos(db: Veritabani, id: string): boolean {
  const { phone, email } = kullaniciOku(db, id)
  if (phone && email) return false
  const tablolar = db.hepsi<{ tablo: string; sutun: string }>(
    `SELECT tablo.name AS tablo, baglanti."from" AS sutun
     FROM sqlite_schema tablo JOIN pragma_foreign_key_list(tablo.name) baglanti
     WHERE baglanti."table" = 'users' AND baglanti.on_delete = 'CASCADE'`,
  )
  return tablolar
    .filter(({ tablo }) => !HER_HESAPTA.includes(tablo))
    .every(({ tablo, sutun }) => !db.tek(`SELECT 1 FROM ${tablo} WHERE ${sutun} = ?`, id))
}
