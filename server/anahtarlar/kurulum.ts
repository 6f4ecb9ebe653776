import {
  anahtarAkisi,
  b64,
  createCrypto,
  type Grant,
  hazirla,
  type KeyMap,
  wipeAll,
} from '@/crypto'
import type { Veritabani } from '../veritabani'
import { anahtarBaslat } from './anahtar'
import { anahtarlariVer, type Cihaz, cihazKaydet } from './cihaz'
import { ornekKelimeleriYaz } from './ornekIsletme'

/**
 * Shops whose encryption is on, for the demonstration shop, the journeys and the tests. Everything is
 * sealed as phones do it, so an app that is given one of these phones opens the shop's records.
 */

// States are set up without waiting, so the library has to be there before.
await hazirla()

const kripto = createCrypto()

/** What the phone keeps, as its secret store holds it: the strict class, and named in the index. */
export interface TelefonKaydi {
  ad: string
  deger: string
}

interface TelefonSahibi {
  isletmeId: string
  kullaniciId: string
}

interface KurulanSifreleme extends TelefonSahibi {
  /** Twelve words with a right checksum. Left out: new ones. */
  kelimeler?: readonly string[]
}

/** Switches a shop's encryption on from a phone of its owner. Deriving the key takes a second. */
export function sifrelemeKur(
  db: Veritabani,
  { kelimeler = anahtarAkisi.newPhrase(), ...sahip }: KurulanSifreleme,
  simdi: number,
): { kelimeler: readonly string[]; telefon: TelefonKaydi } {
  const { cihaz, telefon } = telefonYap(db, sahip, simdi)
  const { id, shopId, publicKey } = cihaz
  const anahtar = anahtarAkisi.setup(shopId, id, publicKey, kelimeler)
  anahtarBaslat(db, cihaz, { keyVersion: 1, ...anahtar }, simdi)
  ornekKelimeleriYaz(db, shopId, kelimeler)
  return { kelimeler, telefon }
}

/** Adds a phone of any member, approved from one that already holds the shop's keys. */
export function telefonKur(
  db: Veritabani,
  { onaylayan, ...sahip }: TelefonSahibi & { onaylayan: TelefonKaydi },
  simdi: number,
): TelefonKaydi {
  const { cihaz, telefon } = telefonYap(db, sahip, simdi)
  const anahtarlar = anahtarlariAc(db, onaylayan)
  anahtarlariVer(db, cihaz, anahtarAkisi.grantsFor(anahtarlar, cihaz.publicKey))
  wipeAll(anahtarlar)
  return telefon
}

/** The shop's keys by version as the phone opens them, to seal demonstration records with. */
export function anahtarlariAc(db: Veritabani, { deger }: TelefonKaydi): KeyMap {
  const { deviceId, publicKey, privateKey } = JSON.parse(deger)
  const verilenler = db.hepsi<Grant>('SELECT * FROM device_grants WHERE deviceId = ?', deviceId)
  const cift = { publicKey: b64.dec(publicKey), privateKey: b64.dec(privateKey) }
  return anahtarAkisi.openGrants(cift, verilenler)
}

function telefonYap(
  db: Veritabani,
  { isletmeId, kullaniciId }: TelefonSahibi,
  simdi: number,
): { cihaz: Cihaz; telefon: TelefonKaydi } {
  const cift = kripto.deviceKeyPair()
  const publicKey = b64.enc(cift.publicKey)
  const cihaz = cihazKaydet(
    db,
    { shopId: isletmeId, userId: kullaniciId, publicKey, platform: 'android', label: 'Android' },
    simdi,
  )
  const kayit = { deviceId: cihaz.id, publicKey, privateKey: b64.enc(cift.privateKey) }
  const ad = `vr.cihaz.${kullaniciId}.${isletmeId}`
  return { cihaz, telefon: { ad, deger: JSON.stringify(kayit) } }
}
