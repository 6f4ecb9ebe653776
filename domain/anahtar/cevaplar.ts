import type { Gelen } from '../temel/gelen'

// What the server tells of a shop's keys and of the phones that hold them. Keys are always sealed.

export interface KayitliCihaz {
  id: string
  label: string | null
  platform: Gelen<'ios' | 'android' | 'web'>
  status: Gelen<'approved' | 'pending' | 'revoked'>
  /** It belongs to the signed-in user. */
  mine: boolean
  /** An approved device that lacks a current key version. */
  missingKey: boolean
  missingVersions: number[]
  publicKey: string
  createdAt: string
}

export interface CihazListesi {
  devices: KayitliCihaz[]
}

export interface AnahtarSurumu {
  keyVersion: number
  /** New records are sealed under this one. */
  active: boolean
  createdAt: string
  /** Set once the version was given up in a key reset. */
  lostAt: string | null
}

export interface AnahtarSurumleri {
  versions: AnahtarSurumu[]
}

/** The key versions that were sealed to one device. */
export interface VerilenAnahtarlar {
  grants: { keyVersion: number; wrappedKey: string }[]
}

/** A key version as only the recovery words open it. */
export interface KurtarmaAnahtari {
  keyVersion: number
  recoverySalt: string
  recoveryWrapped: string
  active: boolean
}

export interface KurtarmaAnahtarlari {
  items: KurtarmaAnahtari[]
}

export interface KurtarmaSonucu {
  /** How many of the owner's other phones were shut out. */
  revokedDevices: number
}

export interface KurtarmaKontrolu {
  nextCheckAt: string
}

/** A code on its way to the owner, which confirms one action on one device. */
export interface GidenCihazKodu {
  /** "sms", or another for an e-mail. */
  channel: string
  to: string
  challengeId: string
}

/** The recovery words of a demonstration shop, which are no secret. */
export interface OrnekKelimeleri {
  words: string[]
}
