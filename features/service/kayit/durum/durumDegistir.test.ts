import { expect, it, vi } from 'vitest'
import type { OdemeYolu, ServisDurumu, ServisKaydi } from '@/domain'
import type { Kanal } from '@/features/records'
import { ApiHatasi } from '@/session'
import { durumDegistir, type Gecirilecek } from './durumDegistir'

vi.mock('@/features/records', () => ({ icerikMuhurle: async () => ({ enc: 'm', keyVersion: 1 }) }))

const EKRAN = {
  qty: 1,
  unitPriceTry: '900.00',
  productId: null,
  voidedAt: null,
} as ServisKaydi['items'][number]
const cevapYok = new ApiHatasi(0, 'ag_hatasi', 'Sunucuya ulaşılamadı.')
const ariza = new ApiHatasi(500, 'sunucu_hatasi', 'Beklenmeyen bir hata oluştu.')
const ret = (kod: string) => new ApiHatasi(409, kod, 'Olmaz.')

const kayit = (status: ServisDurumu, fark: Partial<ServisKaydi> = {}) =>
  ({
    status,
    priceFinalTry: null,
    warrantyDays: 90,
    cash: null,
    events: [],
    items: [],
    ...fark,
  }) as ServisKaydi
const teslim = (method: OdemeYolu | null, note?: string) =>
  kayit('teslim_edildi', {
    priceFinalTry: '1500.00',
    cash: method && { method, amountTry: '1500.00' },
    events: [{ status: 'teslim_edildi', at: '', note }],
  })

const TESLIM = {
  icerik: null,
  govde: {
    status: 'teslim_edildi',
    warrantyDays: 90,
    priceFinalTry: '1500.00',
    usdTry: '40.0000',
  },
  odeme: 'nakit',
  denendi: false,
} as const
/** The first try got no answer. */
const YENIDEN = { ...TESLIM, denendi: true }
const DIS_SERVIS = {
  icerik: { disServis: { yer: 'Usta' } },
  govde: { status: 'dis_serviste' },
  odeme: null,
  denendi: true,
} as unknown as Gecirilecek

const odenmemis = teslim(null)
const kartla = teslim('kart')

it.each([
  ['sends it', TESLIM, [kayit('hazir'), undefined], ['GET', 'POST'], true],
  [
    'goes on from a status that was saved here, by another clock than the server’s',
    TESLIM,
    [kayit('hazir', { updatedAt: 'sunucuda' }), undefined],
    ['GET', 'POST'],
    true,
  ],
  [
    'looks after a lost answer',
    TESLIM,
    [kayit('hazir'), cevapYok, odenmemis],
    ['GET', 'POST', 'GET'],
    true,
  ],
  [
    'knows a delivery without a warranty after the server failed over its answer',
    { ...TESLIM, govde: { ...TESLIM.govde, warrantyDays: 0 } },
    [kayit('hazir'), ariza, { ...odenmemis, warrantyDays: null }],
    ['GET', 'POST', 'GET'],
    true,
  ],
  ['finds that an earlier try got through', YENIDEN, [odenmemis], ['GET'], true],
  ['takes no credit for another phone', TESLIM, [odenmemis], ['GET'], false],
  ['tells that another phone took the money', YENIDEN, [kartla], ['GET'], false],
  ['tells that what it said before stands', YENIDEN, [teslim('nakit', 'Not')], ['GET'], false],
  [
    'asks again once the price has changed',
    TESLIM,
    [kayit('hazir', { events: [{ status: 'hazir', at: '' }], priceFinalTry: '6000.00' })],
    ['GET'],
    'son ücreti 6.000,00 ₺ oldu',
  ],
  [
    'asks again once something else is on the bill',
    TESLIM,
    [kayit('hazir', { items: [EKRAN] })],
    ['GET'],
    'kalem toplamı 900,00 ₺ oldu',
  ],
  [
    'tells so of one that was faster by a moment too',
    TESLIM,
    [kayit('hazir'), ret('gecis_yok'), odenmemis],
    ['GET', 'POST', 'GET'],
    false,
  ],
  [
    'says why the server refuses',
    TESLIM,
    [kayit('hazir'), ret('gecersiz'), kayit('hazir')],
    ['GET', 'POST', 'GET'],
    'gecersiz',
  ],
  [
    'asks again once the phone is elsewhere',
    DIS_SERVIS,
    [kayit('hazir')],
    ['GET'],
    '“Hazır” yapıldı',
  ],
  [
    'corrects the place after a lost answer',
    DIS_SERVIS,
    [kayit('dis_serviste'), {}],
    ['GET', 'PATCH'],
    true,
  ],
  [
    'has what was taken from stock go back there first',
    { ...TESLIM, govde: { status: 'iade' } as const },
    [kayit('hazir', { items: [{ ...EKRAN, productId: 'ü' }, EKRAN] }), {}, undefined],
    ['GET', 'POST', 'POST'],
    true,
  ],
  [
    'writes down the place before the phone goes there',
    DIS_SERVIS,
    [kayit('tamirde'), {}, {}],
    ['GET', 'PATCH', 'POST'],
    true,
  ],
])('%s', async (_, adimlar, cevaplar, beklenen, sonuc) => {
  const istekler: string[] = []
  const cagri = (yontem: string) => async () => {
    const cevap = cevaplar[istekler.push(yontem) - 1]
    if (cevap instanceof ApiHatasi) throw cevap
    return cevap
  }
  const kanal = {
    api: { get: cagri('GET'), patch: cagri('PATCH'), post: cagri('POST') },
    isletmeId: 'i',
  } as unknown as Kanal
  const onceki = adimlar === DIS_SERVIS ? 'tamirde' : 'hazir'
  const islem = durumDegistir(kanal, { ...kayit(onceki), id: 'k' }, adimlar)
  const olan = await islem.then(
    ({ buradan }) => buradan,
    ({ kod, message }) => `${kod}: ${message}`,
  )
  expect(olan).toEqual(typeof sonuc === 'string' ? expect.stringContaining(sonuc) : sonuc)
  expect(istekler).toEqual(beklenen)
})
