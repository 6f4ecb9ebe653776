import { randomUUID } from 'node:crypto'
import { InviteBody, UpdateMemberBody } from '@/contract'
import {
  type DavetCevabi,
  type DavetKabulCevabi,
  davetSmsMetni,
  type GelenDavet,
  type GelenDavetlerCevabi,
  type GidenDavet,
  type IsletmeUyesi,
  type UyeCikarmaCevabi,
  type UyelerCevabi,
  type VerilenRol,
} from '@/domain'
import { uyeninCihazlariniKaldir } from '../anahtarlar'
import { bildir } from '../bildirim'
import { gonder } from '../giden'
import { alanHatasi, bulunamadi, cakisma } from '../hata'
import { kullaniciOku } from '../hesap'
import { hakkiVar } from '../sinir'
import type { Veritabani } from '../veritabani'
import type { Rol, Yollar } from '../yollar'
import { GUN, iso } from '../zaman'
import { isletmeOku } from './isletme'

/** Former members stay as inactive rows, so that older records keep their names. */
export const UYE_SEMASI = `
  CREATE TABLE members (
    shopId TEXT NOT NULL REFERENCES shops (id),
    userId TEXT NOT NULL REFERENCES users (id) ON DELETE CASCADE,
    role TEXT NOT NULL, canReport INTEGER NOT NULL, active INTEGER NOT NULL DEFAULT 1,
    createdAt TEXT NOT NULL, PRIMARY KEY (shopId, userId));
  CREATE INDEX members_user ON members (userId);
  CREATE TABLE invites (
    id TEXT PRIMARY KEY, shopId TEXT NOT NULL REFERENCES shops (id), phone TEXT NOT NULL,
    role TEXT NOT NULL, canReport INTEGER NOT NULL, expiresAt TEXT NOT NULL, acceptedBy TEXT);
  CREATE INDEX invites_phone ON invites (phone);
`
const DAVET_GUNU = 7
const SMS_SINIRI = { enCok: 3, sureMs: GUN }

interface Davet {
  id: string
  shopId: string
  phone: string
  role: VerilenRol
  canReport: number
  expiresAt: string
  acceptedBy: string | null
}

interface YeniUye {
  shopId: string
  userId: string
  role: Rol
  canReport: boolean
}

export function uyeYollari(yol: Yollar): void {
  yol.isletme(
    'GET',
    '/members',
    {},
    ({ db, simdi, isletmeId, rol }): UyelerCevabi => ({
      members: uyeler(db, isletmeId),
      invites: rol === 'owner' ? acikDavetler(db, isletmeId, simdi) : [],
    }),
  )
  yol.isletme('PATCH', '/members/:userId', { sahip: true, govde: UpdateMemberBody }, (istek) => {
    const { db, isletmeId, yol, govde } = istek
    const degisen = db.yaz(
      `UPDATE members SET role = ?, canReport = ?
       WHERE shopId = ? AND userId = ? AND active = 1 AND role <> 'owner'`,
      govde.role,
      govde.canReport,
      isletmeId,
      yol.userId,
    )
    if (!degisen) throw personelYok()
  })
  yol.isletme(
    'DELETE',
    '/members/:userId',
    { sahip: true },
    ({ db, isletmeId, yol }): UyeCikarmaCevabi => uyelikBitir(db, isletmeId, yol.userId ?? ''),
  )

  yol.isletme('POST', '/invites', { sahip: true, govde: InviteBody }, (istek): DavetCevabi => {
    const { db, simdi, isletmeId, govde } = istek
    if (uyeler(db, isletmeId).some((uye) => uye.active && uye.phone === govde.phone)) {
      throw alanHatasi('phone', 'Bu numara zaten işletmenizin bir üyesine ait.')
    }
    // A second invitation takes the place of the first, with its own role and date.
    db.yaz('DELETE FROM invites WHERE shopId = ? AND phone = ?', isletmeId, govde.phone)
    const expiresAt = iso(simdi + DAVET_GUNU * GUN)
    db.ekle('invites', { id: randomUUID(), shopId: isletmeId, ...govde, expiresAt })
    return { sms: davetSmsi(db, isletmeId, govde.phone, simdi) }
  })
  yol.isletme('DELETE', '/invites/:id', { sahip: true }, ({ db, isletmeId, yol }) => {
    const davet = db.tek<Davet>(
      'SELECT * FROM invites WHERE id = ? AND shopId = ?',
      yol.id,
      isletmeId,
    )
    if (davet?.acceptedBy) {
      throw cakisma(
        'davet_kabul_edildi',
        'Bu davet kabul edildi. Kişi artık personeliniz; isterseniz listeden çıkarın.',
      )
    }
    db.yaz('DELETE FROM invites WHERE id = ?', davet?.id)
  })

  gelenDavetYollari(yol)
}

function gelenDavetYollari(yol: Yollar): void {
  yol.hesap('GET', '/me/invites', {}, ({ db, simdi, kullaniciId }): GelenDavetlerCevabi => {
    const davetler = db.hepsi<Omit<GelenDavet, 'canReport'> & { canReport: number }>(
      `SELECT i.id, s.name AS shopName, s.city, i.role, i.canReport, i.expiresAt
       FROM invites i JOIN shops s ON s.id = i.shopId JOIN users u ON u.phone = i.phone
       WHERE u.id = ? AND i.expiresAt > ? AND i.acceptedBy IS NULL ORDER BY i.expiresAt DESC`,
      kullaniciId,
      iso(simdi),
    )
    return { invites: davetler.map((davet) => ({ ...davet, canReport: Boolean(davet.canReport) })) }
  })
  yol.hesap('POST', '/me/invites/:id/accept', {}, (istek): DavetKabulCevabi => {
    const { db, simdi, kullaniciId, yol } = istek
    const davet = gelenDavet(db, yol.id, kullaniciId)
    if (!davet) {
      throw bulunamadi('Bu davet artık geçerli değil. İşletme sahibinden yeni davet isteyin.')
    }
    // The first reply may have been lost on its way.
    if (davet.acceptedBy === kullaniciId) return { shopId: davet.shopId }
    if (davet.expiresAt <= iso(simdi)) {
      throw cakisma('davet_bitti', 'Davetin süresi doldu. İşletme sahibinden yeni davet isteyin.')
    }
    const { id, shopId, role } = davet
    uyeEkle(db, { shopId, userId: kullaniciId, role, canReport: Boolean(davet.canReport) }, simdi)
    db.yaz('UPDATE invites SET acceptedBy = ? WHERE id = ?', kullaniciId, id)
    bildir(db, { shop: shopId, kind: 'member.joined', kime: ({ rol }) => rol === 'owner' }, simdi)
    return { shopId }
  })
  yol.hesap('POST', '/me/invites/:id/decline', {}, ({ db, kullaniciId, yol }) => {
    // One that is gone was declined before, or withdrawn: either way nobody is invited any more.
    const davet = gelenDavet(db, yol.id, kullaniciId)
    if (davet?.acceptedBy) {
      throw cakisma(
        'davet_kabul_edildi',
        'Bu daveti kabul ettiniz. Ayrılmak için işletme sahibine başvurun.',
      )
    }
    db.yaz('DELETE FROM invites WHERE id = ?', davet?.id)
  })
}

/** Takes someone into a shop. Whoever is a member already keeps their role. */
export function uyeEkle(db: Veritabani, uye: YeniUye, simdi: number): void {
  db.yaz(
    `INSERT INTO members (shopId, userId, role, canReport, createdAt) VALUES (?, ?, ?, ?, ?)
     ON CONFLICT DO UPDATE SET
       role = excluded.role, canReport = excluded.canReport, createdAt = excluded.createdAt,
       active = 1
     WHERE active = 0`,
    uye.shopId,
    uye.userId,
    uye.role,
    uye.canReport,
    iso(simdi),
  )
}

/** Ends a membership with all that hangs on it: this is the one place where members leave. */
function uyelikBitir(db: Veritabani, shopId: string, userId: string): UyeCikarmaCevabi {
  const degisen = db.yaz(
    `UPDATE members SET active = 0
     WHERE shopId = ? AND userId = ? AND active = 1 AND role <> 'owner'`,
    shopId,
    userId,
  )
  if (!degisen) throw personelYok()
  db.yaz('DELETE FROM invites WHERE shopId = ? AND acceptedBy = ?', shopId, userId)
  return { devicesRevoked: uyeninCihazlariniKaldir(db, shopId, userId) }
}

const personelYok = () => bulunamadi('Bu kişi işletmenizin personeli değil.')

function uyeler(db: Veritabani, shopId: string): IsletmeUyesi[] {
  const satirlar = db.hepsi<
    Omit<IsletmeUyesi, 'active' | 'canReport'> & { active: number; canReport: number }
  >(
    `SELECT m.userId, m.role, m.active, u.name AS displayName, m.canReport, u.phone, u.email
     FROM members m JOIN users u ON u.id = m.userId
     WHERE m.shopId = ? ORDER BY m.role = 'owner' DESC, m.createdAt`,
    shopId,
  )
  return satirlar.map(({ active, canReport, ...uye }) => ({
    ...uye,
    active: Boolean(active),
    canReport: Boolean(canReport),
  }))
}

const acikDavetler = (db: Veritabani, shopId: string, simdi: number) =>
  db.hepsi<GidenDavet>(
    `SELECT id, phone, role, expiresAt FROM invites
     WHERE shopId = ? AND expiresAt > ? AND acceptedBy IS NULL ORDER BY expiresAt DESC`,
    shopId,
    iso(simdi),
  )

function gelenDavet(db: Veritabani, id: string | undefined, userId: string): Davet | undefined {
  const { phone } = kullaniciOku(db, userId)
  return db.tek('SELECT * FROM invites WHERE id = ? AND phone = ?', id, phone)
}

function davetSmsi(
  db: Veritabani,
  shopId: string,
  recipient: string,
  simdi: number,
): DavetCevabi['sms'] {
  if (!hakkiVar(db, `davet:${recipient}`, SMS_SINIRI, simdi)) return 'sinir'
  const { name } = isletmeOku(db, shopId)
  const text = davetSmsMetni({ shopName: name, days: DAVET_GUNU })
  gonder(db, { channel: 'sms', recipient, text }, simdi)
  return 'gonderildi'
}
