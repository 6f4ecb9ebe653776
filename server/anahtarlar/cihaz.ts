import { randomUUID } from 'node:crypto'
import {
  ApproveDeviceBody,
  DeviceCodeBody,
  RegisterDeviceBody,
  type RestoreDeviceBody,
  RevokeDeviceBody,
} from '@/contract'
import type {
  CihazListesi,
  GidenCihazKodu,
  KayitliCihaz,
  Kimlik,
  VerilenAnahtarlar,
} from '@/domain'
import { bildir } from '../bildirim'
import { bulunamadi, cakisma } from '../hata'
import type { Veritabani } from '../veritabani'
import type { IsletmeIstegi, Yollar } from '../yollar'
import { GUN, iso } from '../zaman'
import { cihazKoduDogrula, cihazKoduGonder } from './cihazKodu'
import { gecerliSurumler } from './surum'

/**
 * The phones that open a shop's records. Each has a key pair of its own; the server keeps the shop's
 * keys sealed to its public half, and can't open them.
 */

export const CIHAZ_SEMASI = `
  CREATE TABLE devices (
    id TEXT PRIMARY KEY, shopId TEXT NOT NULL REFERENCES shops (id),
    userId TEXT NOT NULL REFERENCES users (id) ON DELETE CASCADE, publicKey TEXT NOT NULL,
    platform TEXT NOT NULL, label TEXT, status TEXT NOT NULL DEFAULT 'pending',
    createdAt TEXT NOT NULL, UNIQUE (shopId, userId, publicKey));
  CREATE TABLE device_grants (
    deviceId TEXT NOT NULL REFERENCES devices (id) ON DELETE CASCADE,
    keyVersion INTEGER NOT NULL, wrappedKey TEXT NOT NULL, PRIMARY KEY (deviceId, keyVersion));
`
/** For so long after a reset the phones that hold the old keys still get them. */
const ESKI_ANAHTAR_MS = 30 * GUN

export type Cihaz = Omit<KayitliCihaz, 'mine' | 'missingKey' | 'missingVersions'> & {
  shopId: string
  userId: string
}

export function cihazYollari(yol: Yollar): void {
  yol.isletme(
    'GET',
    '/devices',
    {},
    ({ db, isletmeId, kullaniciId, rol }): CihazListesi => ({
      devices: isletmeCihazlari(db, isletmeId)
        .filter(({ userId }) => rol === 'owner' || userId === kullaniciId)
        .map((cihaz) => cihazGorunumu(db, cihaz, kullaniciId)),
    }),
  )
  yol.isletme('POST', '/devices', { govde: RegisterDeviceBody }, cihazEkle)

  yol.isletme('GET', '/devices/:deviceId/grants', {}, (istek): VerilenAnahtarlar => {
    const { db, simdi, isletmeId, yol } = istek
    const grants = db.hepsi<VerilenAnahtarlar['grants'][number]>(
      `SELECT keyVersion, wrappedKey FROM device_grants JOIN key_versions USING (keyVersion)
       WHERE deviceId = ? AND shopId = ? AND (lostAt IS NULL OR lostAt > ?) ORDER BY keyVersion`,
      kendiCihazi(istek, yol.deviceId).id,
      isletmeId,
      iso(simdi - ESKI_ANAHTAR_MS),
    )
    return { grants }
  })

  yol.isletme(
    'POST',
    '/devices/:deviceId/code',
    { sahip: true, govde: DeviceCodeBody },
    (istek): GidenCihazKodu => {
      const { db, isletmeId, yol, govde } = istek
      return cihazKoduGonder(istek, cihazOku(db, isletmeId, yol.deviceId).id, govde.action)
    },
  )
  yol.isletme(
    'POST',
    '/devices/:deviceId/approve',
    { sahip: true, govde: ApproveDeviceBody },
    (istek) => {
      const { db, simdi, isletmeId, yol, govde } = istek
      const cihaz = cihazOku(db, isletmeId, yol.deviceId)
      if (cihaz.status === 'revoked') throw kaldirilmis()
      cihazKoduDogrula(istek, cihaz.id, 'approve', govde)
      anahtarlariVer(db, cihaz, govde.grants)
      const kime = ({ userId }: { userId: string }) => userId === cihaz.userId
      bildir(db, { shop: isletmeId, kind: 'device.approved', kime }, simdi)
    },
  )
  yol.isletme(
    'POST',
    '/devices/:deviceId/revoke',
    { sahip: true, govde: RevokeDeviceBody },
    (istek) => {
      const { db, isletmeId, yol, govde } = istek
      const cihaz = cihazOku(db, isletmeId, yol.deviceId)
      if (cihaz.status === 'approved') {
        cihazKoduDogrula(istek, cihaz.id, 'revoke', govde)
        // Two phones may remove each other at the same moment.
        if (yetkiliCihazlar(db, isletmeId).length === 1) {
          throw cakisma('son_cihaz', 'İşletmenin son yetkili cihazı kaldırılamaz.')
        }
      }
      cihazlariKaldir(db, [cihaz])
    },
  )
}

function cihazEkle(istek: IsletmeIstegi<RegisterDeviceBody>): Kimlik {
  const { db, simdi, isletmeId: shopId, kullaniciId: userId, oturumId, rol, govde } = istek
  // A phone that couldn't learn whether it was added sends its key again.
  const eski = db.tek<Kimlik>(
    'SELECT id FROM devices WHERE shopId = ? AND userId = ? AND publicKey = ?',
    shopId,
    userId,
    govde.publicKey,
  )
  if (eski) return { id: eski.id }
  // An owner who sets encryption up, or looks at the demonstration shop, has no phone to ask.
  const onaylanir = db.tek(
    'SELECT 1 FROM shops WHERE id = ? AND encryptionReady = 1 AND demo = 0',
    shopId,
  )
  if (rol !== 'owner' || onaylanir) {
    const kime = (uye: { rol: string }) => uye.rol === 'owner'
    const veri = { own: rol === 'owner' }
    const haber = { shop: shopId, kind: 'device.pending', veri, kime, getiren: oturumId } as const
    bildir(db, haber, simdi)
  }
  return { id: cihazKaydet(db, { shopId, userId, ...govde }, simdi).id }
}

export const kaldirilmis = () =>
  cakisma('cihaz_kaldirilmis', 'Bu cihazın yetkisi kaldırılmış. Cihazı yeniden ekleyin.')

const cihazYok = () => bulunamadi('Bu cihaz işletmenizde kayıtlı değil.')

/** Newest first: whoever opens the list mostly looks for a phone that was just added. */
const isletmeCihazlari = (db: Veritabani, shopId: string) =>
  db.hepsi<Cihaz>('SELECT * FROM devices WHERE shopId = ? ORDER BY rowid DESC', shopId)

export const yetkiliCihazlar = (db: Veritabani, shopId: string) =>
  isletmeCihazlari(db, shopId).filter(({ status }) => status === 'approved')

function cihazOku(db: Veritabani, shopId: string, id: string | undefined): Cihaz {
  const cihaz = db.tek<Cihaz>('SELECT * FROM devices WHERE id = ? AND shopId = ?', id, shopId)
  if (!cihaz) throw cihazYok()
  return cihaz
}

/** A device of the caller's. Others' don't exist for them here, not even for the owner. */
export function kendiCihazi(
  { db, isletmeId, kullaniciId }: IsletmeIstegi<unknown>,
  id: string | undefined,
): Cihaz {
  const cihaz = cihazOku(db, isletmeId, id)
  if (cihaz.userId !== kullaniciId) throw cihazYok()
  return cihaz
}

export function bekleyenCihazim(istek: IsletmeIstegi<unknown>, id: string): Cihaz {
  const cihaz = kendiCihazi(istek, id)
  if (cihaz.status === 'revoked') throw kaldirilmis()
  if (cihaz.status === 'approved') throw cakisma('cihaz_yetkili', 'Bu cihaz zaten yetkili.')
  return cihaz
}

function cihazGorunumu(db: Veritabani, cihaz: Cihaz, kullaniciId: string): KayitliCihaz {
  const { shopId, userId, ...gorunen } = cihaz
  const missingVersions = cihaz.status === 'revoked' ? [] : eksikSurumler(db, cihaz)
  return {
    ...gorunen,
    mine: userId === kullaniciId,
    // A pending phone has no key yet either, but what it waits for is the approval.
    missingKey: cihaz.status === 'approved' && missingVersions.length > 0,
    missingVersions,
  }
}

export function cihazKaydet(
  db: Veritabani,
  cihaz: RegisterDeviceBody & { shopId: string; userId: string },
  simdi: number,
): Cihaz {
  const id = randomUUID()
  db.ekle('devices', { id, ...cihaz, createdAt: iso(simdi) })
  return cihazOku(db, cihaz.shopId, id)
}

/** The current key versions that weren't sealed to the device yet. */
function eksikSurumler(db: Veritabani, { id, shopId }: Cihaz): number[] {
  const verilen = db.hepsi<{ keyVersion: number }>(
    'SELECT keyVersion FROM device_grants WHERE deviceId = ?',
    id,
  )
  return gecerliSurumler(db, shopId).filter(
    (surum) => !verilen.some(({ keyVersion }) => keyVersion === surum),
  )
}

/** Hands a device the keys it lacks. From then on it opens the shop's records. */
export function anahtarlariVer(
  db: Veritabani,
  cihaz: Cihaz,
  grants: RestoreDeviceBody['grants'],
): void {
  const gecerli = gecerliSurumler(db, cihaz.shopId)
  if (grants.some(({ keyVersion }) => !gecerli.includes(keyVersion))) throw anahtarDegisti()
  for (const { keyVersion, wrappedKey } of grants) {
    // A key that the device already holds stays: a second one could only be a worse copy.
    db.yaz('INSERT OR IGNORE INTO device_grants VALUES (?, ?, ?)', cihaz.id, keyVersion, wrappedKey)
  }
  // Half of the keys would make a phone that opens some records and can't write any.
  if (eksikSurumler(db, cihaz).length > 0) throw anahtarDegisti()
  db.yaz(`UPDATE devices SET status = 'approved' WHERE id = ?`, cihaz.id)
}

/** The phone worked with keys or devices that are no longer the shop's. */
export const anahtarDegisti = () =>
  cakisma(
    'anahtar_degisti',
    'İşletmenin anahtarı ya da cihazları bu sırada değişti. Yeniden deneyin.',
  )

/** Returns how many of the devices could open the shop's records until now. */
export function cihazlariKaldir(db: Veritabani, cihazlar: readonly Cihaz[]): number {
  for (const { id } of cihazlar) {
    db.yaz(`UPDATE devices SET status = 'revoked' WHERE id = ?`, id)
    db.yaz('DELETE FROM device_grants WHERE deviceId = ?', id)
  }
  return cihazlar.filter(({ status }) => status === 'approved').length
}

/** Whoever leaves a shop leaves with no key to it. */
export function uyeninCihazlariniKaldir(db: Veritabani, shopId: string, userId: string): number {
  const cihazlar = isletmeCihazlari(db, shopId).filter((cihaz) => cihaz.userId === userId)
  return cihazlariKaldir(db, cihazlar)
}
