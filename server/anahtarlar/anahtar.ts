import {
  RenewRecoveryBody,
  ResetKeyBody,
  RestoreDeviceBody,
  RotateKeyBody,
  SetupEncryptionBody,
} from '@/contract'
import type {
  AnahtarSurumleri,
  KurtarmaAnahtarlari,
  KurtarmaKontrolu,
  KurtarmaSonucu,
} from '@/domain'
import { bildir } from '../bildirim'
import { cakisma, yetkisiz } from '../hata'
import type { Veritabani } from '../veritabani'
import type { IsletmeIstegi, Yollar } from '../yollar'
import { GUN, iso } from '../zaman'
import {
  anahtarDegisti,
  anahtarlariVer,
  bekleyenCihazim,
  type Cihaz,
  cihazlariKaldir,
  kaldirilmis,
  kendiCihazi,
  yetkiliCihazlar,
} from './cihaz'
import { cihazKoduDogrula } from './cihazKodu'
import { gecerliSurumler, siradakiSurum, surumEkle, surumler } from './surum'

/**
 * The life of a shop's key: made under a recovery phrase, put under new words, renewed for records to
 * come, brought to a new phone by the phrase, and given up when the phrase is lost too. Every key
 * arrives sealed, so the server checks who may do what and that no version is left out.
 */

const KONTROL_MS = 30 * GUN

export function anahtarYollari(yol: Yollar): void {
  yol.isletme(
    'GET',
    '/keys',
    {},
    ({ db, isletmeId }): AnahtarSurumleri => ({
      versions: surumler(db, isletmeId).map(({ keyVersion, active, createdAt, lostAt }) => ({
        keyVersion,
        active,
        createdAt,
        lostAt,
      })),
    }),
  )

  yol.isletme('POST', '/encryption/setup', { sahip: true, govde: SetupEncryptionBody }, (istek) => {
    const { db, simdi, isletmeId, govde } = istek
    const yeni = { keyVersion: 1, ...govde }
    if (zatenBasladi(db, kendiCihazi(istek, govde.deviceId), yeni)) return
    if (siradakiSurum(db, isletmeId) > 1) {
      throw cakisma('sifreleme_kurulu', 'Bu işletmede şifreleme zaten kurulu.')
    }
    anahtarBaslat(db, bekleyenCihazim(istek, govde.deviceId), yeni, simdi)
  })
  yol.isletme('POST', '/keys/rotate', { sahip: true, govde: RotateKeyBody }, (istek) => {
    const { db, simdi, isletmeId, govde } = istek
    yetkiliTelefonuOlmali(istek)
    const yetkililer = yetkiliCihazlar(db, isletmeId)
    const alanlar = new Map(govde.grants.map(({ deviceId, wrappedKey }) => [deviceId, wrappedKey]))
    const ayniCihazlar =
      alanlar.size === yetkililer.length && yetkililer.every(({ id }) => alanlar.has(id))
    // Words renewed meanwhile have another salt. Keys under two cards would open with neither.
    const ayniIfade = govde.recoverySalt === surumler(db, isletmeId).at(-1)?.recoverySalt
    if (govde.newVersion !== siradakiSurum(db, isletmeId) || !ayniCihazlar || !ayniIfade) {
      throw anahtarDegisti()
    }
    surumEkle(db, isletmeId, { keyVersion: govde.newVersion, ...govde }, simdi)
    for (const [deviceId, wrappedKey] of alanlar) {
      db.ekle('device_grants', { deviceId, keyVersion: govde.newVersion, wrappedKey })
    }
  })
  yol.isletme('POST', '/keys/reset', { sahip: true, govde: ResetKeyBody }, sifirla)

  kurtarmaYollari(yol)
}

function kurtarmaYollari(yol: Yollar): void {
  yol.isletme('PUT', '/recovery', { sahip: true, govde: RenewRecoveryBody }, (istek) => {
    const { db, simdi, isletmeId, govde } = istek
    yetkiliTelefonuOlmali(istek)
    // A version left under the old words could never be opened again by the new ones.
    const verilen = new Set(govde.items.map(({ keyVersion }) => keyVersion))
    if (gecerliSurumler(db, isletmeId).some((surum) => !verilen.has(surum))) throw anahtarDegisti()
    for (const { keyVersion, recoveryWrapped, recoverySalt } of govde.items) {
      db.yaz(
        `UPDATE key_versions SET recoveryWrapped = ?, recoverySalt = ?
         WHERE shopId = ? AND keyVersion = ?`,
        recoveryWrapped,
        recoverySalt,
        isletmeId,
        keyVersion,
      )
    }
    kontrolErtele(db, isletmeId, simdi)
  })

  // Versions that a reset gave up are under words that nobody has any more.
  yol.isletme(
    'POST',
    '/recovery/fetch',
    { sahip: true },
    ({ db, isletmeId }): KurtarmaAnahtarlari => ({
      items: surumler(db, isletmeId)
        .filter(({ lostAt }) => !lostAt)
        .map(({ keyVersion, recoverySalt, recoveryWrapped, active }) => ({
          keyVersion,
          recoverySalt,
          recoveryWrapped,
          active,
        })),
    }),
  )
  yol.isletme(
    'POST',
    '/recovery/checked',
    { sahip: true },
    ({ db, simdi, isletmeId }): KurtarmaKontrolu => ({
      nextCheckAt: kontrolErtele(db, isletmeId, simdi),
    }),
  )
  yol.isletme(
    'POST',
    '/recovery/restore',
    { sahip: true, govde: RestoreDeviceBody },
    (istek): KurtarmaSonucu => {
      const { db, isletmeId, kullaniciId, govde } = istek
      const cihaz = bekleyenCihazim(istek, govde.deviceId)
      const eskiler = yetkiliCihazlar(db, isletmeId).filter(({ userId }) => userId === kullaniciId)
      anahtarlariVer(db, cihaz, govde.grants)
      return { revokedDevices: cihazlariKaldir(db, eskiler) }
    },
  )
}

function yetkiliTelefonuOlmali({ db, isletmeId, kullaniciId }: IsletmeIstegi<unknown>): void {
  if (!yetkiliCihazlar(db, isletmeId).some(({ userId }) => userId === kullaniciId)) {
    throw yetkisiz('Bu işlem yalnız yetkili bir telefondan yapılır.')
  }
}

/** The last way out. What was sealed until now is lost with the old keys. */
function sifirla(istek: IsletmeIstegi<ResetKeyBody>): void {
  const { db, simdi, isletmeId, kullaniciId, govde } = istek
  const cihaz = kendiCihazi(istek, govde.deviceId)
  if (cihaz.status === 'revoked') throw kaldirilmis()
  if (govde.newVersion !== siradakiSurum(db, isletmeId)) throw anahtarDegisti()
  const birGunOnce = iso(simdi - GUN)
  if (surumler(db, isletmeId).some(({ lostAt }) => lostAt && lostAt > birGunOnce)) {
    throw cakisma('bugun_sifirlandi', 'Kasa anahtarı günde bir kez sıfırlanır. Yarın deneyin.')
  }
  cihazKoduDogrula(istek, cihaz.id, 'reset', govde)
  db.yaz(
    'UPDATE key_versions SET lostAt = ? WHERE shopId = ? AND lostAt IS NULL',
    iso(simdi),
    isletmeId,
  )
  anahtarBaslat(db, cihaz, { keyVersion: govde.newVersion, ...govde }, simdi)
  const yetkililer = yetkiliCihazlar(db, isletmeId)
  const kime = ({ userId }: { userId: string }) =>
    userId !== kullaniciId && yetkililer.some((digeri) => digeri.userId === userId)
  bildir(db, { shop: isletmeId, kind: 'key.reset', kime }, simdi)
}

type YeniAnahtar = Omit<SetupEncryptionBody, 'deviceId'> & { keyVersion: number }

/** Starts a key under new words. One phone holds it at first and can hand it on. */
export function anahtarBaslat(
  db: Veritabani,
  cihaz: Cihaz,
  anahtar: YeniAnahtar,
  simdi: number,
): void {
  surumEkle(db, cihaz.shopId, anahtar, simdi)
  anahtarlariVer(db, cihaz, [anahtar])
  db.yaz('UPDATE shops SET encryptionReady = 1 WHERE id = ?', cihaz.shopId)
  kontrolErtele(db, cihaz.shopId, simdi)
}

/** The phone may send the same key again, since it can't know that only the reply was lost. */
function zatenBasladi(db: Veritabani, cihaz: Cihaz, anahtar: YeniAnahtar): boolean {
  return Boolean(
    db.tek(
      `SELECT 1 FROM key_versions JOIN device_grants USING (keyVersion)
       WHERE shopId = ? AND keyVersion = ? AND recoveryWrapped = ? AND recoverySalt = ?
         AND deviceId = ? AND wrappedKey = ?`,
      cihaz.shopId,
      anahtar.keyVersion,
      anahtar.recoveryWrapped,
      anahtar.recoverySalt,
      cihaz.id,
      anahtar.wrappedKey,
    ),
  )
}

/** Says when the owner is next asked to try the words on their card. */
function kontrolErtele(db: Veritabani, shopId: string, simdi: number): string {
  const sonraki = iso(simdi + KONTROL_MS)
  db.yaz('UPDATE shops SET recoveryNextCheckAt = ? WHERE id = ?', sonraki, shopId)
  return sonraki
}
