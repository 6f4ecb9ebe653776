import { z } from 'zod'
import { altiHaneliKod, bytesB64, metin } from './alanlar'

// A shop's keys on their way: always sealed to a device or under the recovery phrase, never open.

/** A device's X25519 public key. */
const cihazAcikAnahtari = bytesB64(32)

/** The salt of the key derived from the recovery phrase. */
export const RecoverySaltField = bytesB64(16)

/** A shop's data key under the recovery key. */
export const RecoveryWrappedField = bytesB64(75)

/** A shop's data key sealed to one device. */
export const WrappedKeyField = bytesB64(80)

const anahtarSurumu = z.number().int().min(1)
const yeniSurum = z.number().int().min(2)

const kurtarma = { recoveryWrapped: RecoveryWrappedField, recoverySalt: RecoverySaltField }

const anahtarIzinleri = z
  .array(z.object({ keyVersion: anahtarSurumu, wrappedKey: WrappedKeyField }))
  .min(1)
  .max(100)

export const RegisterDeviceBody = z.object({
  publicKey: cihazAcikAnahtari,
  platform: z.enum(['ios', 'android', 'web']),
  label: metin(1, 80).optional(),
})
export type RegisterDeviceBody = z.infer<typeof RegisterDeviceBody>

export const SetupEncryptionBody = z.object({
  deviceId: z.guid(),
  ...kurtarma,
  wrappedKey: WrappedKeyField,
})
export type SetupEncryptionBody = z.infer<typeof SetupEncryptionBody>

export const DeviceCodeBody = z.object({ action: z.enum(['approve', 'revoke', 'reset']) })
export type DeviceCodeBody = z.infer<typeof DeviceCodeBody>

export const ApproveDeviceBody = z.object({
  grants: anahtarIzinleri,
  challengeId: z.guid(),
  code: altiHaneliKod,
})
export type ApproveDeviceBody = z.infer<typeof ApproveDeviceBody>

export const RevokeDeviceBody = z.object({
  challengeId: z.guid().optional(),
  code: altiHaneliKod.optional(),
})
export type RevokeDeviceBody = z.infer<typeof RevokeDeviceBody>

export const RotateKeyBody = z.object({
  newVersion: yeniSurum,
  ...kurtarma,
  grants: z
    .array(z.object({ deviceId: z.guid(), wrappedKey: WrappedKeyField }))
    .min(1)
    .max(200),
})
export type RotateKeyBody = z.infer<typeof RotateKeyBody>

export const ResetKeyBody = z.object({
  deviceId: z.guid(),
  newVersion: yeniSurum,
  ...kurtarma,
  wrappedKey: WrappedKeyField,
  challengeId: z.guid(),
  code: altiHaneliKod,
  // Typed by hand: after a reset nobody can read the old records.
  confirm: z.literal('SIFIRLA'),
})
export type ResetKeyBody = z.infer<typeof ResetKeyBody>

export const RenewRecoveryBody = z.object({
  items: z
    .array(z.object({ keyVersion: anahtarSurumu, ...kurtarma }))
    .min(1)
    .max(100),
})
export type RenewRecoveryBody = z.infer<typeof RenewRecoveryBody>

export const RestoreDeviceBody = z.object({ deviceId: z.guid(), grants: anahtarIzinleri })
export type RestoreDeviceBody = z.infer<typeof RestoreDeviceBody>
