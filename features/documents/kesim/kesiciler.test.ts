import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import {
  bosTaslak,
  type ImeiLookup,
  type IslemYonu,
  imeiUygula,
  kisiFormu,
  kontrolSonucu,
  type StokKaydi,
  type Taslak,
  type TradeDoc,
} from '@/domain'
import type { Anahtarlik } from '@/features/keys'
import { ApiHatasi, type Istemci } from '@/session'
import { belgeTuru } from '../belge/belgeTuru'
import { TAKAS } from '../takas/takasTuru'
import { topluTuru } from '../toplu/topluTuru'
import { type KesimDenemesi, kesici } from './kesici'

vi.mock('@/features/keys', () => ({
  baytOku: async () => new Uint8Array(),
  sifreliYukle: (api: Istemci) => api.yukle('/files', new Uint8Array()),
  belgeMuhurle: (_a: unknown, _i: unknown, _s: unknown, { payload }: { payload: object }) => ({
    docEnc: JSON.stringify(payload),
  }),
  belgeAc: (_a: unknown, _i: unknown, _s: unknown, sifreli: string) => JSON.parse(sifreli),
  topluSifreliYukle: (api: Istemci) => api.yukle('/files', new Uint8Array()),
  topluMuhurle: (_a: unknown, _i: unknown, _t: unknown, icerik: object) => JSON.stringify(icerik),
  topluAc: (_a: unknown, _i: unknown, _t: unknown, sifreli: string) => JSON.parse(sifreli),
}))
vi.mock('@/features/checks', () => ({}))
vi.mock('../adimlar/foto', () => ({}))
vi.mock('../pdf/belgePdf', () => ({}))
vi.mock('@/features/devices', () => ({
  stoguOku: ({ api }: { api: Istemci }) => api.get('/documents/stock'),
}))
vi.mock('@/features/records', () => ({
  aralikli: async <Oge, Cevap>(ogeler: Oge[], is: (oge: Oge) => Cevap) => ogeler.map(is),
}))

const AN = Date.parse('2026-03-17T12:00:00+03:00')

beforeEach(() => void vi.useFakeTimers({ now: AN }))
afterEach(() => void vi.useRealTimers())

const KISI = {
  fullName: 'Ayşe Kaya',
  tcNo: '11111111111',
  birthDate: '1990-03-05',
  phone: '+905321234567',
  address: 'Çınar Mah. 3. Sok. No 5, Nilüfer',
  guardian: null,
}

const SORGU = { tac: null, resultHidden: false, matched: false } as const

function alim(lookupId: string, tur: IslemYonu = 'purchase'): Taslak {
  const lookup: ImeiLookup = { ...SORGU, lookupId }
  const edevlet = { result: 'import_registered', checkedAt: new Date(AN).toISOString() } as const
  const cihaz = { imei1: '356938035643809', imei2: null, lookup }
  const kontrol = kontrolSonucu(cihaz, null, { edevlet, not: null, onaylanan: 0 })
  return {
    ...imeiUygula(bosTaslak(tur), kontrol, AN),
    kisi: kisiFormu(KISI),
    fiyat: '15.000',
    fotolar: ['foto', null, null, null],
    imza: 'imza',
  }
}

/** Keeps what it hears. The line breaks at a request, on the way there or back, until it is mended. */
function sunucu() {
  const belgeler: TradeDoc[] = []
  const stok: StokKaydi[] = []
  const dosyalar = new Set<string>()
  let yuklenen = 0
  const kanal = {
    saglam: Number.POSITIVE_INFINITY,
    kayip: 'gidis',
    supurulecek: false,
    eskiSorgu: '',
    sonGovde: '',
  }
  async function istek(is: () => unknown) {
    kanal.saglam -= 1
    const kopuk = kanal.saglam < 0
    const cevap = kanal.saglam >= (kanal.kayip === 'gidis' ? 0 : -1) ? is() : undefined
    if (kopuk) throw new ApiHatasi(0, 'ag_hatasi', 'Sunucuya ulaşılamadı.')
    return cevap
  }
  function kes({ lookupId, priceTry, docEnc: encPayload, imeiBidx }: Record<string, string>) {
    if (belgeler.some((belge) => belge.lookupId === lookupId)) {
      throw new ApiHatasi(409, 'imei_sorgusu_kullanildi', 'Bu sorguyla belge düzenlenmiş.')
    }
    const id = `belge-${belgeler.length + 1}`
    const belge = { id, lookupId, priceTry, encPayload, imeiBidx, status: 'issued' }
    belgeler.unshift(belge as unknown as TradeDoc)
    return { docId: id }
  }
  function takasKes({ purchase, sale }: Record<string, Record<string, string>>) {
    const [alis, satis] = [kes(purchase ?? {}), kes(sale ?? {})]
    const swap = { purchaseDocId: alis.docId, saleDocId: satis.docId }
    for (const belge of belgeler) Object.assign(belge, { swap })
    return { purchase: alis, sale: satis }
  }
  function topluKes({ batchId: id, batchEnc: encPayload, lines }: Record<string, string>) {
    belgeler.unshift({ id, encPayload, totalTry: '30000.00' } as unknown as TradeDoc)
    return { lines }
  }
  let sorgu = 0
  const sorgula = () => ({ ...SORGU, lookupId: `yeni-${++sorgu}` })
  const kesimler = {
    documents: kes,
    swaps: takasKes,
    'document-batches': topluKes,
    'imei-lookups': sorgula,
  }
  function bul(yol: string) {
    if (yol.endsWith('/stock')) return stok
    const belge = belgeler.find(({ id }) => yol.endsWith(`/${id}`))
    if (!belge) throw new ApiHatasi(404, 'bulunamadi', 'Bu belge işletmenizde yok.')
    return belge
  }
  const api = {
    yukle: () =>
      istek(() => {
        const id = `dosya-${++yuklenen}`
        dosyalar.add(id)
        return { id }
      }),
    post: (yol: string, govde: never) =>
      istek(() => {
        if (kanal.supurulecek) dosyalar.clear()
        kanal.supurulecek = false
        kanal.sonGovde = JSON.stringify(govde)
        if (kanal.eskiSorgu && kanal.sonGovde.includes(`"lookupId":"${kanal.eskiSorgu}"`)) {
          throw new ApiHatasi(409, 'imei_sorgusu_eski', 'Sorgu 30 dakikadan eski.')
        }
        const adlar = kanal.sonGovde.match(/dosya-\d+/g) ?? []
        if (!adlar.every((ad) => dosyalar.has(ad))) {
          throw new ApiHatasi(409, 'dosya_yok', 'Yüklenen dosyalardan biri bulunamadı.')
        }
        return kesimler[yol.split('/').at(-1) as keyof typeof kesimler](govde)
      }),
    get: (yol: string) => istek(() => (yol.includes('?') ? { documents: belgeler } : bul(yol))),
  } as unknown as Istemci
  const anahtarlik = { surum: 1, imeiIndeks: () => 'a1' } as unknown as Anahtarlik
  return {
    belgeler,
    stok,
    kanal,
    api,
    kullaniciId: 'ben',
    isletmeId: 'dukkan',
    anahtarla: async <Sonuc>(is: (anahtarlik: Anahtarlik) => Sonuc) => {
      await istek(() => null)
      return is(anahtarlik)
    },
  }
}

type Sunucu = ReturnType<typeof sunucu>

const ORTAK = { bugun: '2026-03-17', usdTry: '40', legal: {}, staffName: null }
const izleyici = { asama: () => {}, gonderilecek: async () => {}, yaz: () => {} }

const belgeKesici = (denemeler?: readonly KesimDenemesi[]) =>
  kesici(belgeTuru('purchase'), denemeler)

/** One press of the button; gives nothing when the line was cut. */
async function bas<Kesilen>(kesim: Promise<Kesilen>): Promise<Kesilen | undefined> {
  const sonuc = kesim.catch((hata) => {
    if (!(hata instanceof ApiHatasi && hata.agHatasi)) throw hata
    return undefined
  })
  await vi.runAllTimersAsync()
  return sonuc
}

const dene = (kesen: ReturnType<typeof belgeKesici>, dukkan: Sunucu, taslak: Taslak) =>
  bas(kesen.kes(dukkan, { form: { taslak }, ...ORTAK }, izleyici))

it.each([
  { kayip: 'gidis', sonra: 'the same form' },
  { kayip: 'donus', sonra: 'the same form' },
  { kayip: 'donus', sonra: 'the record that waited' },
  { kayip: 'donus', sonra: 'a record that knows of no attempt' },
])(
  'makes one document wherever the line breaks ($kayip), from $sonra',
  async ({ kayip, sonra }) => {
    for (let kopan = 0, bitti = false; !bitti; kopan++) {
      const dukkan = sunucu()
      const taslak = alim('sorgu-1')
      let kesen = belgeKesici()
      Object.assign(dukkan.kanal, { kayip, saglam: kopan })
      bitti = (await dene(kesen, dukkan, taslak)) !== undefined

      dukkan.kanal.saglam = Number.POSITIVE_INFINITY
      const bilinen: readonly KesimDenemesi[] = sonra.startsWith('the') ? kesen.denemeler() : []
      if (sonra !== 'the same form') kesen = belgeKesici(bilinen)
      const kesilen = await dene(kesen, dukkan, taslak)
      expect(kesilen).toMatchObject({ id: 'belge-1', priceTry: '15000.00', eskiHali: false })
      expect(dukkan.belgeler).toHaveLength(1)
      if (bitti) expect(kopan).toBeGreaterThan(3)
    }
  },
)

it('tells what an earlier attempt has made of a draft that changed since', async () => {
  const dukkan = sunucu()
  const kesen = belgeKesici()
  // Keys, stock, two files, and the document, whose answer is lost.
  Object.assign(dukkan.kanal, { kayip: 'donus', saglam: 4 })
  expect(await dene(kesen, dukkan, alim('sorgu-1'))).toBeUndefined()
  expect(dukkan.belgeler).toHaveLength(1)

  dukkan.kanal.saglam = Number.POSITIVE_INFINITY
  const degisen = { ...alim('sorgu-2'), fiyat: '14.000' }
  const kesilen = await dene(kesen, dukkan, degisen)
  expect(kesilen).toMatchObject({ id: 'belge-1', priceTry: '15000.00', eskiHali: true })
  expect(dukkan.belgeler).toHaveLength(1)
})

it('knows a phone that the shop has, also by its other number', async () => {
  const dukkan = sunucu()
  const kayit = { imei1: '353003110000012', imei2: '356938035643809' }
  dukkan.stok.push({ s: { imeiBidx: 'elle' }, c: kayit } as StokKaydi)
  await dene(belgeKesici(), dukkan, alim('sorgu-1'))
  expect(dukkan.belgeler).toMatchObject([{ imeiBidx: 'elle' }])
})

type Form = (dukkan: Sunucu) => Promise<unknown>

function takas(): Form {
  const kesen = kesici(TAKAS)
  const form = { alim: alim('sorgu-1'), satis: alim('sorgu-2', 'sale') }
  return (dukkan) => kesen.kes(dukkan, { form, ...ORTAK }, izleyici)
}

const topluForm = (tur: IslemYonu, sorgular: readonly string[]) => ({
  batchId: 'toplu',
  toplu: { tur, ortak: alim('', tur), satirlar: sorgular.map((id) => ({ id, t: alim(id, tur) })) },
})

function toplu(): Form {
  const kesen = kesici(topluTuru('purchase'))
  const form = topluForm('purchase', ['sorgu-1', 'sorgu-2'])
  return (dukkan) => kesen.kes(dukkan, { form, ...ORTAK }, izleyici)
}

it.each([
  { ad: 'trade-in', yeniForm: takas, kayip: 'gidis', belgeler: ['belge-2', 'belge-1'] },
  { ad: 'trade-in', yeniForm: takas, kayip: 'donus', belgeler: ['belge-2', 'belge-1'] },
  { ad: 'batch', yeniForm: toplu, kayip: 'gidis', belgeler: ['toplu'] },
  { ad: 'batch', yeniForm: toplu, kayip: 'donus', belgeler: ['toplu'] },
])('makes one $ad wherever the line breaks ($kayip)', async ({ yeniForm, kayip, belgeler }) => {
  for (let kopan = 0, bitti = false; !bitti; kopan++) {
    const dukkan = sunucu()
    const kes = yeniForm()
    Object.assign(dukkan.kanal, { kayip, saglam: kopan })
    bitti = (await bas(kes(dukkan))) !== undefined

    dukkan.kanal.saglam = Number.POSITIVE_INFINITY
    expect(await bas(kes(dukkan))).toMatchObject({ eskiHali: false })
    expect(dukkan.belgeler.map(({ id }) => id)).toEqual(belgeler)
    if (bitti) expect(kopan).toBeGreaterThan(3)
  }
})

it('sells a phone from stock also where its number was typed', async () => {
  const dukkan = sunucu()
  const [s, c] = [{ id: 'eldeki', imeiBidx: 'b2' }, { imei1: '356938035643809' }]
  dukkan.stok.push({ s, c } as StokKaydi)
  const satis = { taslak: alim('sorgu-4', 'sale') }
  const takas = { alim: alim('sorgu-2'), satis: alim('sorgu-3', 'sale') }
  const toplu = topluForm('sale', ['sorgu-1'])
  for (const kesim of [
    () => kesici(belgeTuru('sale')).kes(dukkan, { form: satis, ...ORTAK }, izleyici),
    () => kesici(topluTuru('sale')).kes(dukkan, { form: toplu, ...ORTAK }, izleyici),
    () => kesici(TAKAS).kes(dukkan, { form: takas, ...ORTAK }, izleyici),
  ]) {
    await bas<unknown>(kesim())
    expect(dukkan.kanal.sonGovde.match(/"deviceId":"eldeki"/g)).toHaveLength(1)
  }
})

function belge(): Form {
  const kesen = belgeKesici()
  const form = { taslak: alim('sorgu-1') }
  return (dukkan) => kesen.kes(dukkan, { form, ...ORTAK }, izleyici)
}

it('looks a batch’s phones up again that took too long, and sends no photo twice', async () => {
  const dukkan = sunucu()
  const yukle = vi.spyOn(dukkan.api, 'yukle')
  const form = topluForm('purchase', ['sorgu-1', 'sorgu-2'])
  dukkan.kanal.eskiSorgu = 'sorgu-1'
  const kesim = kesici(topluTuru('purchase')).kes(dukkan, { form, ...ORTAK }, izleyici)
  expect(await bas(kesim)).toMatchObject({ deviceCount: 2 })
  // The signature, and a photo of each phone.
  expect(yukle).toHaveBeenCalledTimes(3)
  expect(dukkan.kanal.sonGovde).toMatch(/"lookupId":"yeni-1".*"lookupId":"yeni-2"/)
  // Whoever opens them later has to know under which lookup they were sealed.
  expect(dukkan.kanal.sonGovde).toMatch(/sorgu-1.*sorgu-2/)
})

it.each([
  { ad: 'document', yeniForm: belge },
  { ad: 'trade-in', yeniForm: takas },
  { ad: 'batch', yeniForm: toplu },
])('stores the files of a $ad anew once the server has dropped them', async ({ yeniForm }) => {
  const dukkan = sunucu()
  const kes = yeniForm()
  dukkan.kanal.supurulecek = true
  expect(await bas(kes(dukkan).catch(({ kod }) => kod))).toBe('dosya_yok')
  expect(await bas(kes(dukkan))).toMatchObject({ eskiHali: false })
})
