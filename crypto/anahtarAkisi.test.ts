import { createHash } from 'node:crypto'
import { beforeEach, expect, it } from 'vitest'
import { createKeyflow, fingerprint, type KeyMap, wipeAll } from './anahtarAkisi'
import { b64 } from './bicim'
import { createCrypto } from './kripto'
import { recoveryErrorText } from './kurtarmaMetni'
import { hazirla, type Sodium, sodium } from './sodyum'

await hazirla()

let turetme = 0
const acilanlar: Uint8Array[] = []

/** Derives cheaply, counts the derivations and remembers what was opened. */
const izlenen: Sodium = {
  ...sodium,
  crypto_pwhash(uzunluk, parola, tuz, _islem, _bellek, algoritma) {
    turetme += 1
    return sodium.crypto_pwhash(uzunluk, parola, tuz, 1, 8192, algoritma)
  },
  crypto_aead_xchacha20poly1305_ietf_decrypt(...hepsi) {
    const acilan = sodium.crypto_aead_xchacha20poly1305_ietf_decrypt(...hepsi)
    acilanlar.push(acilan)
    return acilan
  },
}

const akis = createKeyflow(izlenen)
const crypto = createCrypto(izlenen)
const isletme = 'isletme-1'
const kelimeler = akis.newPhrase()

function cihazYap(id: string) {
  const anahtarlar = crypto.deviceKeyPair()
  return { id, anahtarlar, publicKey: b64.enc(anahtarlar.publicKey) }
}

const telefon = cihazYap('telefon')
const tablet = cihazYap('tablet')

/** The recovery item and the grant that the server keeps after a setup. */
function kur() {
  const { deviceId, wrappedKey, ...kurtarma } = akis.setup(
    isletme,
    telefon.id,
    telefon.publicKey,
    kelimeler,
  )
  expect(deviceId).toBe(telefon.id)
  return {
    item: { keyVersion: 1, active: true, ...kurtarma },
    grant: { keyVersion: 1, wrappedKey },
  }
}

function haritasi(surumler: number[]): KeyMap {
  return new Map(surumler.map((surum) => [surum, new Uint8Array(32).fill(surum)]))
}

beforeEach(() => {
  turetme = 0
  acilanlar.length = 0
})

it('carries a shop from its first key through rotation, new words and a reset', () => {
  const { item, grant } = kur()
  const ilk = akis.openGrants(telefon.anahtarlar, [grant])
  expect(akis.unlockWithPhrase(isletme, kelimeler, [item])).toEqual(ilk)

  turetme = 0
  const cihazlar = [telefon, tablet]
  const { newVersion, grants, ...yeni } = akis.rotate(
    isletme,
    kelimeler,
    [item],
    cihazlar,
    'tablet',
  )
  expect(newVersion).toBe(2)
  expect(turetme).toBe(1)
  expect(grants.map(({ deviceId }) => deviceId)).toEqual(['telefon', 'tablet'])

  const itemler = [item, { keyVersion: newVersion, ...yeni }]
  turetme = 0
  const hepsi = akis.unlockWithPhrase(isletme, kelimeler, itemler)
  expect(turetme).toBe(1)
  const tabletin = akis.openGrants(tablet.anahtarlar, [
    ...akis.grantsFor(ilk, tablet.publicKey),
    { keyVersion: 2, wrappedKey: grants[1]?.wrappedKey ?? '' },
  ])
  expect(tabletin).toEqual(hepsi)

  const yeniKelimeler = akis.newPhrase()
  const yenilenen = akis.renew(isletme, hepsi, yeniKelimeler).items
  expect(new Set(yenilenen.map(({ recoverySalt }) => recoverySalt)).size).toBe(1)
  expect(akis.unlockWithPhrase(isletme, yeniKelimeler, yenilenen)).toEqual(hepsi)
  expect(() => akis.unlockWithPhrase(isletme, kelimeler, yenilenen)).toThrow('wrong_phrase')

  const sifirlanan = akis.reset(isletme, 3, telefon.id, telefon.publicKey, kelimeler)
  expect(sifirlanan).toMatchObject({ deviceId: telefon.id, newVersion: 3 })
  const ucuncu = [{ keyVersion: 3, ...sifirlanan }]
  expect(akis.unlockWithPhrase(isletme, kelimeler, ucuncu)).toEqual(
    akis.openGrants(telefon.anahtarlar, ucuncu),
  )
})

it('finds mistyped words before anything slow', () => {
  const yanlis = kelimeler.with(3, 'yok')
  expect(() => akis.checkPhrase(yanlis)).toThrow('unknown_word')
  expect(() => akis.unlockWithPhrase(isletme, yanlis, [])).toThrow('unknown_word')
  expect(() => akis.unlockWithPhrase(isletme, kelimeler, [])).toThrow('no_material')
  expect(turetme).toBe(0)
})

it('refuses to rotate from a phone that is not listed, whatever the words', () => {
  const { item } = kur()
  expect(() => akis.rotate(isletme, [], [item], [tablet], 'telefon')).toThrow('device_not_listed')
  expect(() => akis.rotate(isletme, kelimeler, [], [telefon], 'telefon')).toThrow('no_material')
  const baska = akis.newPhrase()
  expect(() => akis.rotate(isletme, baska, [item], [telefon], 'telefon')).toThrow('wrong_phrase')
})

it('rotates from the last key when none is marked active', () => {
  const [ilk, son] = akis.renew(isletme, haritasi([1, 2]), kelimeler).items
  if (!ilk || !son) throw new Error('Two keys were wrapped')
  const baskasinin = { ...ilk, recoveryWrapped: b64.enc(new Uint8Array(75)) }
  const { newVersion } = akis.rotate(isletme, kelimeler, [baskasinin, son], [telefon], 'telefon')
  expect(newVersion).toBe(3)
})

it('wipes the keys it opened when a later one is not what it claims to be', () => {
  const [ilk, ikinci] = akis.renew(isletme, haritasi([1, 2]), kelimeler).items
  if (!ilk || !ikinci) throw new Error('Two keys were wrapped')
  const yanlisSurum = { ...ikinci, keyVersion: 3 }
  expect(() => akis.unlockWithPhrase(isletme, kelimeler, [ilk, yanlisSurum])).toThrow('format')
  expect(acilanlar).toHaveLength(2)
  expect(acilanlar.every((anahtar) => anahtar.every((bayt) => bayt === 0))).toBe(true)
})

it('names the key versions that the grants lack', () => {
  const grants = akis.grantsFor(haritasi([3, 1]), telefon.publicKey)
  expect(grants.map(({ keyVersion }) => keyVersion)).toEqual([1, 3])
  expect(() => akis.openGrants(telefon.anahtarlar, grants, [1, 2, 3])).toThrow(
    expect.objectContaining({ code: 'missing_versions', versions: [2] }),
  )
  expect(() => akis.openGrants(tablet.anahtarlar, grants)).toThrow('decrypt')
})

it('shows a fingerprint of six pairs', () => {
  const ozet = createHash('sha256').update(telefon.anahtarlar.publicKey).digest('hex')
  const izi = fingerprint(telefon.publicKey)
  expect(izi).toMatch(/^([0-9A-F]{2} ){5}[0-9A-F]{2}$/)
  expect(izi.replaceAll(' ', '').toLowerCase()).toBe(ozet.slice(0, 12))
})

it('zero-fills a key map and empties it', () => {
  const harita = haritasi([1])
  const anahtar = harita.get(1)
  wipeAll(harita)
  expect(harita.size).toBe(0)
  expect(anahtar).toEqual(new Uint8Array(32))
})

it('tells the user which word is wrong, and nothing about other errors', () => {
  const metin = (is: () => unknown) => {
    try {
      is()
    } catch (hata) {
      return recoveryErrorText(hata, 'telefon')
    }
  }
  expect(metin(() => akis.checkPhrase(kelimeler.with(0, 'yok')))).toBe(
    '1. kelime listede yok. Kartınızdaki yazımı kontrol edin.',
  )
  expect(metin(() => akis.openGrants(telefon.anahtarlar, [], [1]))).toMatch(
    /^Bu telefonda .* bu telefona /,
  )
  expect(metin(() => b64.dec('?'))).toBeNull()
})
