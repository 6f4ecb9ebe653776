import { expect, it, vi } from 'vitest'
import type { DurumAdimlari, OdemeYolu, ServisDurumu, ServisKaydi } from '@/domain'
import type { Kanal } from '@/features/records'
import { ApiHatasi } from '@/session'
import { durumDegistir } from './durumDegistir'

vi.mock('@/features/records', () => ({ icerikMuhurle: async () => ({ enc: 'm', keyVersion: 1 }) }))

const EKRAN = { qty: 1, unitPriceTry: '900.00', voidedAt: null } as ServisKaydi['items'][number]
const cevapYok = new ApiHatasi(0, 'ag_hatasi', 'Sunucuya ulaşılamadı.')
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
const teslim = (method: OdemeYolu, note?: string) =>
  kayit('teslim_edildi', {
    priceFinalTry: '1500.00',
    cash: { method, amountTry: '1500.00' },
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
} as const
const DIS_SERVIS = {
  icerik: { disServis: { yer: 'Usta' } },
  govde: { status: 'dis_serviste' },
  odeme: null,
} as unknown as DurumAdimlari

const teslimEdilmis = teslim('nakit')
const kartla = teslim('kart')

it.each([
  ['sends it with the payment', TESLIM, [kayit('hazir'), {}], ['GET', 'POST'], true],
  [
    'looks after a lost answer',
    TESLIM,
    [kayit('hazir'), cevapYok, teslimEdilmis],
    ['GET', 'POST', 'GET'],
    true,
  ],
  ['finds that an earlier try got through', TESLIM, [teslimEdilmis], ['GET'], true],
  ['tells that another phone took the money', TESLIM, [kartla], ['GET'], false],
  ['tells that what it said before stands', TESLIM, [teslim('nakit', 'Not')], ['GET'], false],
  [
    'asks again once the price has changed',
    TESLIM,
    [kayit('hazir', { updatedAt: 'sonra', priceFinalTry: '6000.00' })],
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
    [kayit('hazir'), ret('gecis_yok'), kartla],
    ['GET', 'POST', 'GET'],
    false,
  ],
  [
    'says why the cash book refuses',
    TESLIM,
    [kayit('hazir'), ret('gun_kapali'), kayit('hazir')],
    ['GET', 'POST', 'GET'],
    'gun_kapali',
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
