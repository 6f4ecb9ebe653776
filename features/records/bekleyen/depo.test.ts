import { beforeEach, describe, expect, it, vi } from 'vitest'
import { b64, bekleyenAc, bekleyenMuhurle, hazirla, sodium } from '@/crypto'
import {
  bosTaslak,
  devamNoktasi,
  fotoEki,
  KIMLIK_EKI,
  saatiDuy,
  suAn,
  taslakAyir,
  taslakBirlestir,
} from '@/domain'
import * as guvenliDepo from '@/platform/guvenliDepo'
import { gizli } from '@/session'
import {
  type BekleyenKayit,
  type BekleyenOzet,
  bekleyenListe,
  bekleyenOku,
  bekleyenSil,
  bekleyenYaz,
  eskiBekleyenleriSil,
} from './depo'
import { disk } from './sinamaDiski'

vi.mock('@/platform/dosya', () => import('./sinamaDiski'))
await hazirla()

const BEN = 'ben'
const DUKKAN = 'dukkan'
const ID = '0b8f5a52-7c1e-4a7e-9a39-1f2d3c4b5a69'
const SIMDI = Date.parse('2026-03-17T12:00:00+03:00')
const GUN = 86_400_000
const HAFTA = 7 * GUN

type Kayit = Omit<BekleyenKayit<object>, 'sunucuSaati'>

const ozet = (fark: Partial<BekleyenOzet> = {}): BekleyenOzet => ({
  id: ID,
  tur: 'servis',
  alt: null,
  etiket: 'iPhone 13',
  zaman: SIMDI,
  ...fark,
})
const kayit = (not: string, ekler: Record<string, number[]> = {}): Kayit => ({
  ozet: ozet(),
  veri: { not },
  ekler: Object.fromEntries(Object.entries(ekler).map(([ad, e]) => [ad, new Uint8Array(e)])),
})
const okunacak = (ekler: Record<string, Uint8Array>) =>
  Object.fromEntries(Object.entries(ekler).map(([ad, bayt]) => [ad, { oku: async () => bayt }]))
/** With its time by the phone's own clock. */
async function telefonSaatiyleYaz(zaman: number) {
  await yaz(kayit(''))
  const anahtar = b64.dec((await gizli.oku(`vr.bekleyen.${BEN}.${DUKKAN}`, true)) ?? '')
  const govde = new TextEncoder().encode(
    JSON.stringify({ ozet: ozet({ zaman }), veri: {}, ekler: [] }),
  )
  const aad = `vr-bekleyen|v1|${BEN}|${DUKKAN}|${ID}|kayit`
  disk.dosyalar.set(yer('kayit.bin'), bekleyenMuhurle(sodium, anahtar, aad, govde))
}
const yaz = ({ ozet, veri, ekler }: Kayit, kim = BEN) =>
  bekleyenYaz(kim, DUKKAN, ozet, veri, okunacak(ekler))
async function oku(kim = BEN, id = ID) {
  const { sunucuSaati: _, ...okunan } = (await bekleyenOku<object>(kim, DUKKAN, id)) ?? {}
  return 'veri' in okunan ? okunan : null
}
const etiketler = async (kim = BEN) =>
  (await bekleyenListe(kim, DUKKAN)).map(({ etiket }) => etiket)

const yer = (dosya: string, id = ID) => `bekleyen/${DUKKAN}/${id}.${dosya}`
const yerler = () => [...disk.dosyalar.keys()].sort()
const kaydinYerleri = ({ ekler }: Kayit) =>
  [yer('kayit.bin'), ...Object.keys(ekler).map((ad) => yer(`ek-${ad}.bin`))].sort()

beforeEach(() => {
  disk.dosyalar.clear()
  disk.zaman = SIMDI
  saatOl(SIMDI)
})

/** The phone's clock tells this, and the server, if it is heard, the right time. */
function saatOl(telefonda: number, sunucuda: number | null = telefonda) {
  vi.useFakeTimers({ toFake: ['Date'], now: telefonda })
  if (sunucuda !== null) saatiDuy(sunucuda, telefonda, telefonda)
}

it('keeps a document with its pictures until it is issued', async () => {
  const foto = 'file:///on.jpg'
  const kimlik = 'file:///kimlik.jpg'
  const bos = bosTaslak('purchase')
  const taslak = { ...bos, fiyat: '15.000', fotolar: [foto, null, foto, null], kimlikFoto: kimlik }

  const ayri = taslakAyir(taslak)
  const baytlar = Object.keys(ayri.dosyalar).map(
    (ad, sira) => [ad, new Uint8Array([sira])] as const,
  )
  const belge = { taslak: ayri.taslak }
  const belgeOzeti = ozet({ tur: 'belge', alt: 'purchase' })
  await bekleyenYaz(BEN, DUKKAN, belgeOzeti, belge, okunacak(Object.fromEntries(baytlar)))
  expect(yerler()).toEqual(
    ['ek-foto0.bin', 'ek-foto2.bin', 'ek-kimlik.bin', 'kayit.bin'].map((ad) => yer(ad)),
  )

  expect(await bekleyenListe(BEN, DUKKAN)).toEqual([belgeOzeti])
  const okunan = await bekleyenOku<typeof belge>(BEN, DUKKAN, ID)
  expect(Object.keys(okunan?.ekler ?? {})).toEqual([fotoEki(0), fotoEki(2), KIMLIK_EKI])
  expect(okunan?.ekler[KIMLIK_EKI]).toEqual(new Uint8Array([2]))
  const birlesik = okunan && taslakBirlestir(okunan.veri.taslak, ayri.dosyalar)
  expect(birlesik).toEqual(taslak)
  expect(birlesik && devamNoktasi(birlesik, SIMDI).adim).toBe(2)

  await bekleyenSil(BEN, DUKKAN, ID)
  expect(await oku()).toBeNull()
  expect(yerler()).toEqual([])
})

it('reads again only those pictures whose names may stand for another one', async () => {
  const okunanlar: string[] = []
  const ek = (ad: string, degismez = false) => ({
    degismez,
    oku: async () => {
      okunanlar.push(ad)
      return new Uint8Array([okunanlar.length])
    },
  })
  const kaydet = (ekler: Record<string, ReturnType<typeof ek>>) =>
    bekleyenYaz(BEN, DUKKAN, ozet(), {}, ekler)
  await kaydet({ foto0: ek('foto0'), a1: ek('a1', true), b2: ek('b2', true) })
  await kaydet({ foto0: ek('foto0'), b2: ek('b2', true), c3: ek('c3', true) })
  expect(okunanlar).toEqual(['foto0', 'a1', 'b2', 'foto0', 'c3'])
  const ekler = { foto0: [4], b2: [3], c3: [5] }
  expect((await oku())?.ekler).toEqual(kayit('', ekler).ekler)
  expect(yerler()).toEqual(kaydinYerleri(kayit('', ekler)))
})

it('writes the sealed format that stored records have', async () => {
  await yaz(kayit('a', { foto0: [7] }))
  const anahtar = b64.dec((await gizli.oku(`vr.bekleyen.${BEN}.${DUKKAN}`, true)) ?? '')
  const ac = (parca: string, dosya = parca) => {
    const muhurlu = disk.dosyalar.get(yer(`${dosya}.bin`)) ?? new Uint8Array()
    return bekleyenAc(sodium, anahtar, `vr-bekleyen|v1|${BEN}|${DUKKAN}|${ID}|${parca}`, muhurlu)
  }
  const govde = { ozet: ozet(), veri: { not: 'a' }, ekler: ['foto0'], sunucuSaati: true }
  expect(new TextDecoder().decode(ac('kayit'))).toBe(JSON.stringify(govde))
  expect(ac('ek-foto0')).toEqual(new Uint8Array([7]))
  expect(() => ac('ek-foto1', 'ek-foto0')).toThrow()

  const [bicim, ...gerisi] = bekleyenMuhurle(sodium, anahtar, 'a', new Uint8Array())
  expect([bicim, gerisi.length]).toEqual([1, 40])
  for (const bozuk of [gerisi, [2, ...gerisi]]) {
    const muhurlu = new Uint8Array(bozuk)
    expect(() => bekleyenAc(sodium, anahtar, 'a', muhurlu)).toThrow('bekleyen_bicim')
  }
})

describe('wherever the phone fails', () => {
  const ESKI = kayit('eski', { foto0: [1], foto2: [2] })
  const YENI = kayit('yeni', { foto0: [3], kimlik: [4] })
  const SON = kayit('son', { foto0: [5] })

  /** Does it again and again, each time with the next step failing, until it gets through. */
  async function herAdimda(
    kapanir: boolean,
    hazirla: () => unknown,
    is: () => Promise<unknown>,
    sonra: (oldu: boolean) => Promise<unknown>,
  ) {
    for (let adim = 1, bozuldu = true; bozuldu; adim++) {
      await hazirla()
      disk.boz(adim, kapanir)
      const oldu = await is().then(
        () => true,
        () => false,
      )
      bozuldu = disk.onar()
      await sonra(oldu)
    }
  }

  const ISLER: [string, Kayit | null, Kayit | null][] = [
    ['a first save', null, YENI],
    ['a second save', ESKI, YENI],
    ['a deletion', ESKI, null],
  ]

  describe.each(ISLER)('%s', (_, once, sonra) => {
    const hazirla = async () => {
      disk.dosyalar.clear()
      if (once) await yaz(once)
    }
    const is = () => (sonra ? yaz(sonra) : bekleyenSil(BEN, DUKKAN, ID))

    it('happens, or fails and changes nothing', async () => {
      await herAdimda(false, hazirla, is, async (oldu) => {
        const kalan = oldu ? sonra : once
        // What a failed save laid down would go on filling a full disk.
        if (!oldu) expect(yerler()).toEqual(once ? kaydinYerleri(once) : [])
        expect(await oku()).toEqual(kalan)
        await bekleyenListe(BEN, DUKKAN)
        expect(yerler()).toEqual(kalan ? kaydinYerleri(kalan) : [])
      })
    })

    it('is whole or not at all when the app is killed, also while it recovers', async () => {
      await herAdimda(true, hazirla, is, async () => {
        const kalan = new Map(disk.dosyalar)
        const geriAl = () => {
          disk.dosyalar.clear()
          for (const [ad, bayt] of kalan) disk.dosyalar.set(ad, bayt)
        }
        const ilk = await oku()
        expect([once, sonra]).toContainEqual(ilk)
        for (const [simdi, olur] of [
          [() => yaz(SON), SON],
          [() => bekleyenSil(BEN, DUKKAN, ID), null],
        ] as const) {
          await herAdimda(true, geriAl, simdi, async () =>
            expect([ilk, olur]).toContainEqual(await oku()),
          )
        }
        await herAdimda(
          true,
          geriAl,
          () => bekleyenListe(BEN, DUKKAN),
          async () => expect(await oku()).toEqual(ilk),
        )
        expect(yerler()).toEqual(ilk ? kaydinYerleri(ilk) : [])
      })
    })
  })

  it('loses no record that it can’t read', async () => {
    await yaz(ESKI)
    const okumalar = [() => oku(), () => bekleyenListe(BEN, DUKKAN)]
    for (const is of okumalar) {
      await herAdimda(
        false,
        () => {},
        is,
        async () => expect(await oku()).toEqual(ESKI),
      )
    }
  })
})

describe('a listing', () => {
  it('shows all other records where one can’t be read', async () => {
    const digeri = ozet({ id: ID.replace('0', '1'), etiket: 'Galaxy A54' })
    await yaz(kayit(''))
    await yaz({ ...kayit(''), ozet: digeri })
    disk.boz(3)
    expect(await etiketler()).toEqual(['Galaxy A54'])
    expect(await etiketler()).toEqual(['iPhone 13', 'Galaxy A54'])
  })

  it('names the oldest first, and ends what is a week away', async () => {
    const zamanlar = [0, HAFTA, HAFTA + 1, -HAFTA, -HAFTA - 1]
    for (const [sira, fark] of zamanlar.entries()) {
      const id = ID.replace(/^./, String(sira))
      await yaz({ ...kayit(''), ozet: ozet({ id, etiket: `${fark}`, zaman: SIMDI + fark }) })
    }
    // What lies ahead was noted by a clock that was wrong.
    expect(await etiketler()).toEqual([`${-HAFTA}`, '0', `${HAFTA}`, `${HAFTA + 1}`])
    expect(disk.dosyalar.size).toBe(4)
  })

  const PIL_BITTI = Date.parse('2015-01-01T00:00:00Z')
  const ILERI = SIMDI + 8 * GUN

  it.each<[string, kayitta: number, acilista: number, boolean]>([
    ['the battery had run empty', SIMDI, PIL_BITTI, false],
    ['the clock is eight days ahead', SIMDI, ILERI, false],
    ['the clock was ahead all the time', ILERI, ILERI, false],
    ['the clock was ahead all the time, and the record has its time', ILERI, ILERI, true],
    ['the clock is ahead by now, and the record has its time', SIMDI, ILERI, true],
  ])('loses nothing where %s', async (_, kayitta, acilista, eski) => {
    saatOl(kayitta, SIMDI)
    if (eski) await telefonSaatiyleYaz(kayitta)
    else await yaz({ ...kayit(''), ozet: ozet({ zaman: suAn() }) })
    // Hours later the app starts, and the server isn't heard at first.
    saatOl(acilista + GUN / 4, null)
    await eskiBekleyenleriSil()
    saatOl(acilista + GUN / 4, SIMDI + GUN / 4)
    // The server tells whole seconds.
    const zaman = expect.closeTo(SIMDI, -4)
    expect(await bekleyenListe(BEN, DUKKAN)).toEqual([{ ...ozet(), zaman }])
    saatOl(acilista + 3 * HAFTA, SIMDI + 3 * HAFTA)
    expect(await etiketler()).toEqual([])
  })

  it('leaves a save alone that goes on meanwhile', async () => {
    const [, liste] = await Promise.all([yaz(kayit('', { foto0: [1] })), etiketler(), etiketler()])
    expect(liste).toEqual(['iPhone 13'])
    expect(await oku()).toEqual(kayit('', { foto0: [1] }))
  })
})

describe('a damaged record', () => {
  const boz = (dosya: string) => {
    const bayt = disk.dosyalar.get(yer(dosya))
    bayt?.set([~(bayt[30] ?? 0)], 30)
  }

  it.each([
    ['damaged', () => boz('ek-foto1.bin')],
    ['gone', () => disk.dosyalar.delete(yer('ek-foto1.bin'))],
  ])('ends once it is read, when a picture is %s', async (_, olur) => {
    await yaz(kayit('', { foto0: [1], foto1: [2] }))
    olur()
    expect(await etiketler()).toEqual(['iPhone 13'])
    expect(await oku()).toBeNull()
    expect(yerler()).toEqual([])
  })

  it('is listed as one where its body doesn’t open, until it is deleted or too old', async () => {
    await yaz(kayit('', { foto0: [1] }))
    const govde = disk.dosyalar.get(yer('kayit.bin'))
    const baska = ID.replace('0', '1')
    if (govde) disk.dosyalar.set(yer('kayit.bin', baska), govde)
    const bozuk = { id: baska, tur: 'bozuk', alt: null, etiket: '', zaman: SIMDI }
    expect(await bekleyenListe(BEN, DUKKAN)).toEqual(expect.arrayContaining([ozet(), bozuk]))
    expect(await oku(BEN, baska)).toBeNull()
    await bekleyenSil(BEN, DUKKAN, baska)
    boz('kayit.bin')
    expect(await bekleyenListe(BEN, DUKKAN)).toEqual([{ ...bozuk, id: ID }])
    disk.zaman = SIMDI - HAFTA - 1
    expect(await etiketler()).toEqual([])
    expect(yerler()).toEqual([])
  })
})

it('keeps what another user of the shop has waiting, for a week', async () => {
  await yaz(kayit('benim'))
  expect([await oku('o'), await etiketler('o')]).toEqual([null, []])
  await gizli.yaz(`vr.bekleyen.o.${DUKKAN}`, b64.enc(new Uint8Array(32)), true)
  expect([await oku('o'), await etiketler('o')]).toEqual([null, []])
  expect(await oku()).toEqual(kayit('benim'))
  saatOl(SIMDI + HAFTA + 1)
  await etiketler('o')
  expect(yerler()).toEqual([])
})

it('ends after a week also where nobody lists the shop any more', async () => {
  await yaz(kayit('ayrılanın', { foto0: [1] }))
  saatOl(SIMDI + HAFTA)
  await eskiBekleyenleriSil()
  expect(disk.dosyalar.size).toBe(2)
  saatOl(SIMDI + HAFTA + 1)
  await eskiBekleyenleriSil()
  expect(disk.dosyalar.size).toBe(0)
})

it('lists what another version has kept, with all its files', async () => {
  const yabanci = { ...ozet(), tur: 'emanet', alt: 'kiralik', etiket: undefined, zaman: 'dün' }
  await bekleyenYaz(BEN, DUKKAN, yabanci as unknown as BekleyenOzet, {}, okunacak({}))
  disk.dosyalar.set(yer('ses.bin'), new Uint8Array(1))
  expect(await bekleyenListe(BEN, DUKKAN)).toEqual([{ ...yabanci, etiket: '', zaman: SIMDI }])
  expect(disk.dosyalar.size).toBe(2)
})

it('puts a new key in the place of a damaged one, which costs only what lay under it', async () => {
  const eski = ID.replace('0', '1')
  await yaz({ ...kayit('eski'), ozet: ozet({ id: eski }) }, 'bozulan')
  await yaz(kayit('benim'))
  for (const anahtar of ['!', b64.enc(new Uint8Array(31))]) {
    await gizli.yaz(`vr.bekleyen.bozulan.${DUKKAN}`, anahtar, true)
    expect(await etiketler()).toHaveLength(2)
    const yeni = ID.replace('0', '2')
    await yaz({ ...kayit('yeni'), ozet: ozet({ id: yeni }) }, 'bozulan')
    expect((await oku('bozulan', yeni))?.veri).toEqual({ not: 'yeni' })
    await bekleyenSil(BEN, DUKKAN, yeni)
  }
  expect(await oku()).toEqual(kayit('benim'))
})

it('neither deletes nor shows what may be a colleague’s while the index of keys is damaged', async () => {
  await yaz(kayit('onun'), 'meslektas')
  const dizin = await guvenliDepo.oku('vr.dizin')
  await guvenliDepo.yaz('vr.dizin', '{bozuk')
  expect(await etiketler()).toEqual([])
  expect((await oku('meslektas'))?.veri).toEqual({ not: 'onun' })
  await guvenliDepo.yaz('vr.dizin', dizin ?? '')
})

it.each(['../baska/kayit', 'a\\b', `${ID}.kayit`])('finds nothing under the id %s', async (id) => {
  disk.dosyalar.set(yer('kayit.bin', id), new Uint8Array(50))
  expect(await oku(BEN, id)).toBeNull()
  await bekleyenSil(BEN, DUKKAN, id)
  expect(disk.dosyalar.size).toBe(1)
})
