import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import {
  bosTaslak,
  type ImeiLookup,
  imeiUygula,
  kisiFormu,
  kontrolSonucu,
  type Taslak,
  type TradeDoc,
} from '@/domain'
import type { Anahtarlik } from '@/features/keys'
import { ApiHatasi, type Istemci } from '@/session'
import { belgeKesici } from './belgeKesici'
import type { Deneme } from './denemeyiBul'

vi.mock('@/features/keys', () => ({
  baytOku: async () => new Uint8Array(),
  sifreliYukle: (api: Istemci) => api.yukle('/files', new Uint8Array()),
  belgeMuhurle: (_a: unknown, _i: unknown, _s: unknown, { payload }: { payload: object }) => ({
    docEnc: JSON.stringify(payload),
  }),
  belgeAc: (_a: unknown, _i: unknown, _s: unknown, sifreli: string) => JSON.parse(sifreli),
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

function alim(lookupId: string): Taslak {
  const lookup: ImeiLookup = { lookupId, tac: null, resultHidden: false, matched: false }
  const edevlet = { result: 'import_registered', checkedAt: new Date(AN).toISOString() } as const
  const cihaz = { imei1: '356938035643809', imei2: null, lookup }
  const kontrol = kontrolSonucu(cihaz, null, { edevlet, not: null, onaylanan: 0 })
  return {
    ...imeiUygula(bosTaslak('purchase'), kontrol, AN),
    kisi: kisiFormu(KISI),
    fiyat: '15.000',
    fotolar: ['foto', null, null, null],
    imza: 'imza',
  }
}

/** Keeps what it hears. The line breaks at a request, on the way there or back, until it is mended. */
function sunucu() {
  const belgeler: TradeDoc[] = []
  const hat = { saglam: Number.POSITIVE_INFINITY, kayip: 'gidis' }
  async function istek(is: () => unknown) {
    hat.saglam -= 1
    const kopuk = hat.saglam < 0
    const cevap = hat.saglam >= (hat.kayip === 'gidis' ? 0 : -1) ? is() : undefined
    if (kopuk) throw new ApiHatasi(0, 'ag_hatasi', 'Sunucuya ulaşılamadı.')
    return cevap
  }
  function kes({ lookupId, priceTry, docEnc: encPayload }: Record<string, string>) {
    if (belgeler.some((belge) => belge.lookupId === lookupId)) {
      throw new ApiHatasi(409, 'imei_sorgusu_kullanildi', 'Bu sorguyla belge düzenlenmiş.')
    }
    const id = `belge-${belgeler.length + 1}`
    belgeler.unshift({ id, lookupId, priceTry, encPayload, status: 'issued' } as TradeDoc)
    return { docId: id }
  }
  const api = {
    yukle: () => istek(() => ({ id: 'dosya' })),
    post: (_yol: string, govde: Record<string, string>) => istek(() => kes(govde)),
    get: (yol: string) =>
      istek(() =>
        yol.includes('?')
          ? { documents: belgeler }
          : belgeler.find(({ id }) => yol.endsWith(`/${id}`)),
      ),
  } as unknown as Istemci
  const anahtarlik = { surum: 1, imeiIndeks: () => 'a1' } as unknown as Anahtarlik
  return {
    belgeler,
    hat,
    api,
    isletmeId: 'dukkan',
    anahtarla: async <Sonuc>(is: (anahtarlik: Anahtarlik) => Sonuc) => {
      await istek(() => null)
      return is(anahtarlik)
    },
  }
}

/** One press of the button; gives nothing when the line was cut. */
async function dene(
  kesici: ReturnType<typeof belgeKesici>,
  dukkan: ReturnType<typeof sunucu>,
  taslak: Taslak,
) {
  const girdi = { taslak, bugun: '2026-03-17', usdTry: '40', legal: {}, staffName: null }
  const secenekler = { asama: () => {}, gonderilecek: async () => {} }
  const sonuc = kesici.kes(dukkan, girdi, secenekler).catch((hata) => {
    if (!(hata instanceof ApiHatasi && hata.agHatasi)) throw hata
  })
  await vi.runAllTimersAsync()
  return sonuc
}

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
      let kesici = belgeKesici()
      Object.assign(dukkan.hat, { kayip, saglam: kopan })
      bitti = (await dene(kesici, dukkan, taslak)) !== undefined

      dukkan.hat.saglam = Number.POSITIVE_INFINITY
      const bilinen: readonly Deneme[] = sonra.startsWith('the') ? kesici.denemeler() : []
      if (sonra !== 'the same form') kesici = belgeKesici(bilinen)
      const kesilen = await dene(kesici, dukkan, taslak)
      expect(kesilen).toMatchObject({ id: 'belge-1', priceTry: '15000.00', eskiHali: false })
      expect(dukkan.belgeler).toHaveLength(1)
      if (bitti) expect(kopan).toBeGreaterThan(3)
    }
  },
)

it('tells what an earlier attempt has made of a draft that changed since', async () => {
  const dukkan = sunucu()
  const kesici = belgeKesici()
  // Keys, two files, and the document, whose answer is lost.
  Object.assign(dukkan.hat, { kayip: 'donus', saglam: 3 })
  expect(await dene(kesici, dukkan, alim('sorgu-1'))).toBeUndefined()
  expect(dukkan.belgeler).toHaveLength(1)

  dukkan.hat.saglam = Number.POSITIVE_INFINITY
  const degisen = { ...alim('sorgu-2'), fiyat: '14.000' }
  const kesilen = await dene(kesici, dukkan, degisen)
  expect(kesilen).toMatchObject({ id: 'belge-1', priceTry: '15000.00', eskiHali: true })
  expect(dukkan.belgeler).toHaveLength(1)
})
