import { describe, expect, it } from 'vitest'
import {
  type DurumFormu,
  type DurumSartlari,
  durumFormuDenetle,
  gecerliUcret,
  ucretOnerisi,
  yeniDurumFormu,
} from './durumFormu'
import { kalem, servisIcerigi, servisKaydi } from './ornekler'

const SARTLAR: DurumSartlari = {
  hedef: 'teslim_edildi',
  kayit: { priceFinalTry: null },
  icerik: servisIcerigi(),
  usdTry: '43.1250',
  bugun: '2026-03-30',
  kasa: true,
}
const FORM = yeniDurumFormu(servisKaydi())

const denetle = (degisen: Partial<DurumFormu>, sartlar: Partial<DurumSartlari> = {}) =>
  durumFormuDenetle({ ...FORM, ...degisen }, { ...SARTLAR, ...sartlar })

describe('the price to begin with', () => {
  const iptal = { voidedAt: '2026-03-05T08:00:00Z' }
  it.each([
    [{ priceFinalTry: '1500.00', items: [kalem()] }, '1500.00', false],
    [{ items: [kalem({ qty: 2 }), kalem(iptal)], priceEstimateTry: '500.00' }, '1800.00', true],
    // Nothing but free or voided items says nothing of the price.
    [{ items: [kalem({ unitPriceTry: '0.00' })], priceEstimateTry: '500.00' }, '500.00', false],
    [{ items: [kalem(iptal)] }, null, false],
  ])('of %j is %j', (kayit, tutar, kalemlerden) => {
    expect(ucretOnerisi(servisKaydi(kayit))).toEqual({ tutar, kalemlerden })
  })

  it('stands in the form as people type it', () => {
    expect(yeniDurumFormu(servisKaydi({ priceFinalTry: '1500.50' })).ucret).toBe('1500,50')
  })
})

describe('a move', () => {
  it('hands the phone over: price, warranty, money and signature', () => {
    const form = {
      ucret: '1.500',
      garanti: 90,
      alan: 'baskasi',
      alanAdi: ' Ali ',
      imza: 'x',
    } as const
    expect(denetle({ ...form, odeme: 'kart', not: ' Güle güle ' })).toEqual({
      ok: true,
      icerik: null,
      govde: {
        status: 'teslim_edildi',
        note: 'Güle güle',
        warrantyDays: 90,
        priceFinalTry: '1500.00',
        usdTry: '43.1250',
      },
      odeme: 'kart',
      teslim: { v: 1, alan: 'Ali', imza: 'x' },
    })
  })

  it.each<[string, Partial<DurumFormu>, Partial<DurumSartlari>, object]>([
    ['nothing to pay', {}, {}, { odeme: null, teslim: null }],
    ['a price from before', {}, { kayit: { priceFinalTry: '900.00' } }, { odeme: 'nakit' }],
    [
      'for nothing',
      { ucret: '0' },
      { kayit: { priceFinalTry: '900.00' } },
      { govde: { priceFinalTry: '0.00' }, odeme: null },
    ],
    ['not into the cash book', { ucret: '900', odeme: 'yok' }, {}, { odeme: null }],
    ['may not enter money', { ucret: '900' }, { kasa: false }, { odeme: null }],
    ['only ready', { ucret: '900', imza: 'x' }, { hedef: 'hazir' }, { odeme: null, teslim: null }],
    // The price field isn't shown for these.
    ['returned', { ucret: 'x' }, { hedef: 'iade' }, { govde: { status: 'iade' } }],
  ])('%s', (_, form, sartlar, sonuc) => {
    expect(denetle(form, sartlar)).toMatchObject({ ok: true, ...sonuc })
  })

  it('back unrepaired costs what the shop then says, and no longer what was agreed', () => {
    const sozlesilen = { status: 'iade', priceFinalTry: '2750.00' } as const
    const iade = denetle({ iadeUcreti: '250' }, { hedef: 'iade' })
    expect(iade).toMatchObject({ icerik: { iadeUcreti: '250.00' }, govde: { status: 'iade' } })
    expect(gecerliUcret(sozlesilen, servisIcerigi({ iadeUcreti: '250.00' }))).toBe('250.00')
    expect(denetle({}, { hedef: 'iade' })).toMatchObject({ icerik: null })
    expect(gecerliUcret(sozlesilen, servisIcerigi())).toBeNull()
  })

  it('to another workshop keeps the place sealed', () => {
    const form = { disYer: ' Usta  Ali ', donusGunu: 3 } as const
    const govde = { status: 'dis_serviste', outsideDueAt: '2026-04-02T18:00:00+03:00' }
    expect(denetle(form, { hedef: 'dis_serviste' })).toMatchObject({
      icerik: { ariza: 'Ekran kırık', disServis: { yer: 'Usta Ali' } },
      govde,
    })
    // Nothing to write the place into: nobody was asked for it.
    const kapali = denetle({ donusGunu: 3 }, { hedef: 'dis_serviste', icerik: null })
    expect(kapali).toMatchObject({ ok: true, icerik: null, govde })
  })

  const yedekli = { icerik: servisIcerigi({ yedekCihaz: 'A54' }) }
  it.each<[Partial<DurumFormu>, Partial<DurumSartlari>, string, string]>([
    [
      { iadeUcreti: 'x' },
      { hedef: 'iade' },
      'iadeUcreti',
      'Tutarı rakamla yazın (ör. 1.500 ya da 1.500,50).',
    ],
    [{ alan: 'baskasi', alanAdi: 'A' }, {}, 'alanAdi', 'Teslim alan kişinin adını yazın.'],
    [{ ucret: '12a' }, yedekli, 'yedekAlindi', 'Önce yedek cihazı geri alın.'],
    [
      { yedekAlindi: true, ucret: '12a' },
      yedekli,
      'ucret',
      'Tutarı rakamla yazın (ör. 1.500 ya da 1.500,50).',
    ],
    [
      { ucret: '900' },
      { usdTry: null },
      'ucret',
      'Döviz kuru alınamadı; ücreti boş bırakın ya da biraz sonra deneyin.',
    ],
    [
      { disYer: 'A' },
      { hedef: 'dis_serviste' },
      'disYer',
      'Nereye gönderildiğini yazın (atölye ya da usta adı).',
    ],
  ])('is refused for %j', (form, sartlar, alan, metin) => {
    expect(denetle(form, sartlar)).toEqual({ ok: false, hatalar: { [alan]: metin } })
  })
})
