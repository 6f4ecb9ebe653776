import type { DeviceCodeBody, RevokeDeviceBody } from '@/contract'
import { formatTrMobile, type GidenCihazKodu } from '@/domain'
import { SunucuHatasi } from '../hata'
import { kullaniciOku } from '../hesap'
import { kodDogrula, kodGonder } from '../hesap/kod'
import type { IsletmeIstegi } from '../yollar'

/** A code confirms one action on one device, and only for the owner who asked for it. */

type Islem = DeviceCodeBody['action']

export function cihazKoduGonder(
  istek: IsletmeIstegi<unknown>,
  deviceId: string,
  islem: Islem,
): GidenCihazKodu {
  const { db, simdi } = istek
  const kime = kodAlicisi(istek, deviceId, islem)
  // Only the newest code counts.
  db.yaz('DELETE FROM codes WHERE purpose = ?', kime.amac)
  const { challengeId } = kodGonder(db, { ...kime, isteyen: istek.kullaniciId }, simdi)
  const channel = kime.alici.includes('@') ? 'eposta' : 'sms'
  return { channel, to: formatTrMobile(kime.alici), challengeId }
}

export function cihazKoduDogrula(
  istek: IsletmeIstegi<unknown>,
  deviceId: string,
  islem: Islem,
  { challengeId, code }: RevokeDeviceBody,
): void {
  if (!challengeId || !code) {
    throw new SunucuHatasi(400, 'kod_gerekli', 'Bu işlem için size gönderilen kodu girin.')
  }
  const kime = kodAlicisi(istek, deviceId, islem)
  kodDogrula(istek.db, { ...kime, challengeId, code }, istek.simdi)
}

function kodAlicisi(
  { db, isletmeId, kullaniciId }: IsletmeIstegi<unknown>,
  deviceId: string,
  islem: Islem,
) {
  const { phone, email } = kullaniciOku(db, kullaniciId)
  const alici = phone ?? email
  if (!alici) throw new Error(`Nothing to reach the account by: ${kullaniciId}`)
  return { amac: ['cihaz', islem, isletmeId, deviceId, kullaniciId].join(':'), alici }
}
