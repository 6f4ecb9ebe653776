import { beforeEach, describe, expect, it } from 'vitest'
import { anahtarAkisi, b64 } from '@/crypto'
import { gidenler, sonKod } from '../giden'
import { uyeEkle } from '../isletme'
import { sunucuDene } from '../sinama'
import { DAKIKA, GUN } from '../zaman'
import { isiYap } from '../zamanliIsler'
import { dosyalariBagla, muhurluDosya, sifrelemeKur, telefonKur } from '.'

type Kisi = ReturnType<ReturnType<typeof sunucuDene>['kisi']>

let sunucu: ReturnType<typeof sunucuDene>
let sahip: Kisi
let personel: Kisi
let shopId: string
beforeEach(() => {
  sunucu = sunucuDene()
  sahip = sunucu.kisi('+905321112233')
  personel = sunucu.kisi('+905334445566')
  shopId = sunucu.isletme({ sahipId: sahip.id })
  const uye = { shopId, userId: personel.id, role: 'staff', canReport: false } as const
  uyeEkle(sunucu.db, uye, sunucu.simdi())
})

// The server opens nothing, so bytes of the right length that are told apart will do.
let sira = 0
const muhur = (boy: number) => Buffer.alloc(boy, ++sira).toString('base64')
const kurtarma = () => ({ recoveryWrapped: muhur(75), recoverySalt: muhur(16) })
const anahtarlar = (...surumler: number[]) =>
  surumler.map((keyVersion) => ({ keyVersion, wrappedKey: muhur(80) }))

const iste = (kisi: Kisi, yol: string, govde: object = {}) =>
  kisi.iste('POST', `/shops/${shopId}/${yol}`, govde)
const oku = async (kisi: Kisi, yol: string) =>
  (await kisi.iste('GET', `/shops/${shopId}/${yol}`)).govde

async function telefonEkle(kisi: Kisi): Promise<string> {
  const cihaz = { publicKey: muhur(32), platform: 'android', label: 'Android' }
  return (await iste(kisi, 'devices', cihaz)).govde.id
}

async function kod(deviceId: string, action: string) {
  const { challengeId } = (await iste(sahip, `devices/${deviceId}/code`, { action })).govde
  return { challengeId, code: sonKod(sunucu.db, sahip.phone) }
}

/** Sets encryption up from the owner's first phone. */
async function kur() {
  const deviceId = await telefonEkle(sahip)
  const govde = { deviceId, ...kurtarma(), wrappedKey: muhur(80) }
  expect((await iste(sahip, 'encryption/setup', govde)).durum).toBe(204)
  return govde
}

async function personelTelefonu(...surumler: number[]) {
  const id = await telefonEkle(personel)
  const grants = anahtarlar(...surumler)
  const onay = { grants, ...(await kod(id, 'approve')) }
  expect((await iste(sahip, `devices/${id}/approve`, onay)).durum).toBe(204)
  return { id, grants }
}

const kurtarmaTuzu = async () =>
  (await iste(sahip, 'recovery/fetch')).govde.items.at(-1).recoverySalt

async function dondur(newVersion: number, cihazlar: string[], recoverySalt?: string) {
  return iste(sahip, 'keys/rotate', {
    newVersion,
    recoveryWrapped: muhur(75),
    recoverySalt: recoverySalt ?? (await kurtarmaTuzu()),
    grants: cihazlar.map((deviceId) => ({ deviceId, wrappedKey: muhur(80) })),
  })
}

const elindeki = async (kisi: Kisi, deviceId: string) =>
  (await oku(kisi, `devices/${deviceId}/grants`)).grants.map(
    ({ keyVersion }: { keyVersion: number }) => keyVersion,
  )

const haberler = async (kisi: Kisi) =>
  (await oku(kisi, 'notifications')).notifications.map(({ kind }: { kind: string }) => kind)

describe("a shop's key", () => {
  it('is set up once, also when the reply was lost', async () => {
    const govde = await kur()
    expect((await iste(sahip, 'encryption/setup', govde)).durum).toBe(204)
    const ikinci = { ...govde, deviceId: await telefonEkle(sahip) }
    expect((await iste(sahip, 'encryption/setup', ikinci)).durum).toBe(409)

    expect((await sahip.iste('GET', `/shops/${shopId}`)).govde).toMatchObject({
      encryptionReady: true,
      recoveryNextCheckAt: new Date(sunucu.simdi() + 30 * GUN).toISOString(),
    })
    expect((await oku(sahip, 'keys')).versions).toMatchObject([{ keyVersion: 1, active: true }])
    const { grants } = await oku(sahip, `devices/${govde.deviceId}/grants`)
    expect(grants).toEqual([{ keyVersion: 1, wrappedKey: govde.wrappedKey }])
  })

  it('shuts a stolen phone out, whoever asks for codes in the meantime', async () => {
    await kur()
    const { id } = await personelTelefonu(1)
    for (let kez = 0; kez < 6; kez++) {
      await sunucu.misafir('POST', '/auth/otp', { phone: sahip.phone })
      await personel.iste('POST', '/me/phone', { phone: sahip.phone })
    }
    expect((await iste(sahip, `devices/${id}/revoke`, await kod(id, 'revoke'))).durum).toBe(204)
  })

  it('reaches a second phone by code, and both when it is rotated', async () => {
    const { deviceId } = await kur()
    const bekleyen = await telefonEkle(personel)
    expect((await oku(sahip, 'devices')).devices[0]).toMatchObject({
      id: bekleyen,
      status: 'pending',
      mine: false,
      missingKey: false,
      missingVersions: [1],
    })
    expect(await elindeki(personel, bekleyen)).toEqual([])
    await iste(sahip, `devices/${bekleyen}/revoke`)

    const { id, grants } = await personelTelefonu(1)
    expect(await oku(personel, `devices/${id}/grants`)).toEqual({ grants })
    expect((await dondur(2, [deviceId, id])).durum).toBe(204)
    expect(await elindeki(personel, id)).toEqual([1, 2])
    expect((await oku(sahip, 'keys')).versions).toMatchObject([
      { keyVersion: 1, active: false, lostAt: null },
      { keyVersion: 2, active: true, lostAt: null },
    ])
    expect((await oku(personel, 'devices')).devices).toMatchObject([
      { id, status: 'approved', mine: true, missingVersions: [] },
      { id: bekleyen, status: 'revoked' },
    ])

    const cikan = await sahip.iste('DELETE', `/shops/${shopId}/members/${personel.id}`)
    expect(cikan.govde).toEqual({ devicesRevoked: 1 })
  })

  it('comes to a new phone by the phrase, which shuts out the old one', async () => {
    const { deviceId: eski } = await kur()
    const { id: calisanin } = await personelTelefonu(1)
    await sahip.iste('PUT', '/me/push-token', { token: 'yeni-telefon', platform: 'ios' })
    const deviceId = await telefonEkle(sahip)
    // It isn't warned of itself.
    expect(gidenler(sunucu.db).filter(({ channel }) => channel === 'push')).toEqual([])
    const { govde } = await iste(sahip, 'recovery/restore', { deviceId, grants: anahtarlar(1) })
    expect(govde).toEqual({ revokedDevices: 1 })
    expect(await elindeki(sahip, eski)).toEqual([])
    // Of the staff's phone and the owner's new one, but not of the one that set encryption up.
    expect(await haberler(sahip)).toEqual(['device.pending', 'device.pending', 'shop.verified'])
    expect(await elindeki(personel, calisanin)).toEqual([1])

    const onay = await kod(calisanin, 'revoke')
    expect((await iste(sahip, `devices/${calisanin}/revoke`, onay)).durum).toBe(204)
    expect(await elindeki(personel, calisanin)).toEqual([])
    expect((await dondur(2, [deviceId])).durum).toBe(204)
  })

  it('goes under new words with all its versions', async () => {
    await dondur(2, [(await kur()).deviceId])
    const items = [1, 2].map((keyVersion) => ({ keyVersion, ...kurtarma() }))
    sunucu.ilerlet(DAKIKA)
    expect((await sahip.iste('PUT', `/shops/${shopId}/recovery`, { items })).durum).toBe(204)
    expect((await iste(sahip, 'recovery/fetch')).govde.items).toEqual([
      { ...items[0], active: false },
      { ...items[1], active: true },
    ])
    const { nextCheckAt } = (await iste(sahip, 'recovery/checked')).govde
    const { recoveryNextCheckAt } = (await sahip.iste('GET', `/shops/${shopId}`)).govde
    expect([nextCheckAt, recoveryNextCheckAt]).toEqual(
      Array(2).fill(new Date(sunucu.simdi() + 30 * GUN).toISOString()),
    )
  })

  it('is given up in a reset, once a day, and old phones keep the old key for 30 days', async () => {
    await kur()
    const { id: calisanin } = await personelTelefonu(1)
    const sifirla = async (newVersion: number) => {
      const deviceId = await telefonEkle(sahip)
      const yeni = { deviceId, newVersion, ...kurtarma(), wrappedKey: muhur(80) }
      const govde = { ...yeni, ...(await kod(deviceId, 'reset')), confirm: 'SIFIRLA' }
      return { govde, durum: (await iste(sahip, 'keys/reset', govde)).durum }
    }
    const { durum, govde } = await sifirla(2)
    expect(durum).toBe(204)
    expect((await iste(sahip, 'keys/reset', govde)).durum).toBe(409)
    expect((await sifirla(3)).durum).toBe(409)

    const { recoverySalt, recoveryWrapped } = govde
    expect((await iste(sahip, 'recovery/fetch')).govde.items).toEqual([
      { keyVersion: 2, active: true, recoverySalt, recoveryWrapped },
    ])
    const { devices } = await oku(personel, 'devices')
    expect(devices).toMatchObject([{ status: 'approved', missingKey: true, missingVersions: [2] }])
    expect(await haberler(personel)).toEqual(['key.reset', 'device.approved'])

    sunucu.ilerlet(30 * GUN - 1)
    const sonra = { ...personel, iste: sunucu.kisi(personel.phone).iste }
    expect(await elindeki(sonra, calisanin)).toEqual([1])
    sunucu.ilerlet(1)
    expect(await elindeki(sonra, calisanin)).toEqual([])
  })
})

describe('refuses', () => {
  let ilk: string
  let calisanin: string
  beforeEach(async () => {
    ilk = (await kur()).deviceId
    await dondur(2, [ilk])
    calisanin = await telefonEkle(personel)
  })

  const onayla = async (onay: object, ...surumler: number[]) =>
    iste(sahip, `devices/${calisanin}/approve`, { grants: anahtarlar(...surumler), ...onay })
  const items = (...surumler: number[]) =>
    surumler.map((keyVersion) => ({ keyVersion, ...kurtarma() }))

  it.each([
    [
      'a wrong code',
      'kod_yanlis',
      async () => {
        const dogru = await kod(calisanin, 'approve')
        const code = String((Number(dogru.code) + 1) % 1_000_000).padStart(6, '0')
        return onayla({ ...dogru, code }, 1, 2)
      },
    ],
    ["another device's code", 'kod_gecersiz', async () => onayla(await kod(ilk, 'approve'), 1, 2)],
    [
      "another action's code",
      'kod_gecersiz',
      async () => onayla(await kod(calisanin, 'revoke'), 1, 2),
    ],
    [
      'a code that a newer one replaced',
      'kod_gecersiz',
      async () => {
        const eski = await kod(calisanin, 'approve')
        await kod(calisanin, 'approve')
        return onayla(eski, 1, 2)
      },
    ],
    [
      'an approval without every version',
      'anahtar_degisti',
      async () => onayla(await kod(calisanin, 'approve'), 2),
    ],
    [
      'an approval with a version that is none',
      'anahtar_degisti',
      async () => onayla(await kod(calisanin, 'approve'), 1, 2, 3),
    ],
    [
      'new words for some versions only',
      'anahtar_degisti',
      () => sahip.iste('PUT', `/shops/${shopId}/recovery`, { items: items(2) }),
    ],
    ['the second of two rotations', 'anahtar_degisti', () => dondur(2, [ilk])],
    ['a rotation to an unapproved phone', 'anahtar_degisti', () => dondur(3, [ilk, calisanin])],
    ['a rotation under earlier words', 'anahtar_degisti', () => dondur(3, [ilk], muhur(16))],
    [
      'to revoke an approved phone without a code',
      'kod_gerekli',
      () => iste(sahip, `devices/${ilk}/revoke`),
    ],
    [
      'to revoke the last approved phone',
      'son_cihaz',
      async () => iste(sahip, `devices/${ilk}/revoke`, await kod(ilk, 'revoke')),
    ],
    [
      "to restore someone else's phone",
      'bulunamadi',
      () => iste(sahip, 'recovery/restore', { deviceId: calisanin, grants: anahtarlar(1, 2) }),
    ],
    [
      "someone else's grants",
      'bulunamadi',
      () => sahip.iste('GET', `/shops/${shopId}/devices/${calisanin}/grants`),
    ],
    ['the words of a real shop', 'yetki_yok', () => iste(sahip, 'demo/acilis')],
    ['staff', 'yetki_yok', () => iste(personel, 'recovery/fetch')],
  ])('%s', async (_, beklenen, dene) => {
    const once = [await oku(sahip, 'devices'), (await iste(sahip, 'recovery/fetch')).govde]
    expect((await dene()).govde.error?.code).toBe(beklenen)
    const sonra = [await oku(sahip, 'devices'), (await iste(sahip, 'recovery/fetch')).govde]
    expect(sonra).toEqual(once)
  })
})

it('opens a demonstration shop with the words that the server holds', async () => {
  sunucu.isletme({ sahipId: sahip.id, demo: true })
  const sahibi = { isletmeId: shopId, kullaniciId: sahip.id }
  const { telefon: onaylayan } = sifrelemeKur(sunucu.db, sahibi, sunucu.simdi())
  const telefon = telefonKur(sunucu.db, { ...sahibi, onaylayan }, sunucu.simdi())
  expect(telefon.ad).toBe(`vr.cihaz.${sahip.id}.${shopId}`)
  const { deviceId, publicKey, privateKey } = JSON.parse(telefon.deger)
  const { grants } = await oku(sahip, `devices/${deviceId}/grants`)
  const cift = { publicKey: b64.dec(publicKey), privateKey: b64.dec(privateKey) }

  const { words } = (await iste(sahip, 'demo/acilis')).govde
  const { items } = (await iste(sahip, 'recovery/fetch')).govde
  const sdkler = anahtarAkisi.unlockWithPhrase(shopId, words, items)
  expect(anahtarAkisi.openGrants(cift, grants)).toEqual(sdkler)

  const yeni = await telefonEkle(sahip)
  const onay = { deviceId: yeni, grants: anahtarlar(1) }
  expect((await iste(sahip, 'demo/onay', onay)).durum).toBe(204)
  const { devices } = await oku(sahip, 'devices')
  expect(devices.map(({ status }: { status: string }) => status)).toEqual(Array(3).fill('approved'))
}, 30_000)

it('keeps sealed files as they came for the one record that names them, and nothing unsealed', async () => {
  const dosya = new Uint8Array(200).fill(7)
  expect((await iste(sahip, 'files', dosya)).durum).toBe(400)
  dosya[0] = 1
  const { id } = (await iste(personel, 'files', dosya)).govde
  const { id: sahipsiz } = (await iste(personel, 'files', dosya)).govde
  const bagla =
    (recordId: string, ...dosyalar: string[]) =>
    () =>
      dosyalariBagla(sunucu.db, { shopId, recordId }, dosyalar)
  bagla('kayıt', id)()
  expect(bagla('başka kayıt', id)).toThrow('bulunamadı')

  sunucu.ilerlet(2 * GUN)
  isiYap(sunucu.db, 'files.unnamed', sunucu.simdi())
  expect(muhurluDosya(sunucu.db, { id, recordId: 'kayıt' }).bayt).toEqual(dosya)
  expect(() => muhurluDosya(sunucu.db, { id, recordId: 'başka kayıt' })).toThrow('artık yok')
  expect(bagla('kayıt', sahipsiz)).toThrow('bulunamadı')
})
