/*
 * Checks the findings about an invoice's own data, starting from one sound invoice. Each case
 * changes a field or two and looks at the finding it should touch; the rest cover the two
 * conclusions, whether the code is well written and whether the seller can still cancel.
 */
import { describe, expect, it } from 'vitest'
import type { Fatura } from './fatura'
import { type KarekodKontrolu, karekodDegerlendir } from './karekodDenetimi'

const MUSTERI = '10000000146'
/**
 * Noon in Istanbul, so the day is 20 May there as well as in UTC.
 */
const BUGUN = '2024-05-20T09:00:00Z'

/**
 * Sound in every check: 5142.50 + 1028.50 = 6171.00, the number carries the year of the date, and
 * at 19 days the invoice is too old to be cancelled.
 */
const fatura: Fatura = {
  satici: '1234567890',
  alici: MUSTERI,
  senaryo: 'EARSIVFATURA',
  tip: 'SATIS',
  tarih: '2024-05-01',
  no: 'GIB2024000000001',
  ettn: 'f47ac10b-58cc-4372-a567-0e02b2c3d479',
  paraBirimi: 'TRY',
  matrah: [{ oran: 20, tutar: '5142.50' }],
  kdv: [{ oran: 20, tutar: '1028.50' }],
  vergiDahil: '6171.00',
  odenecek: '6171.00',
}

it('finds nothing wrong with a sound invoice', () => {
  // Compares the full list in order. There is no iptal_suresi or elle entry, because a check with
  // nothing to say leaves no line.
  expect(karekodDegerlendir(fatura, BUGUN, MUSTERI)).toEqual({
    kontroller: [
      ['satici', 'Satıcı vergi numarasının sağlaması tutuyor.'],
      ['no', 'Fatura numarası GİB biçiminde.'],
      ['tarih', 'Fatura tarihi geçmişte.'],
      ['ettn', 'ETTN biçimi doğru.'],
      ['tur', 'e-Arşiv, satış faturası.'],
      ['tutar', 'Matrah ile KDV toplamı vergi dahil tutarı tutuyor.'],
      ['alici', 'Fatura bu müşteriye kesilmiş.'],
    ].map(([kod, metin]) => ({ kod, durum: 'tamam', metin })),
    bicimTutarli: true,
    iptalEdilebilir: false,
  })
})

describe('one thing differs', () => {
  const [tamam, uyari, bilgi] = ['tamam', 'uyari', 'bilgi'] as const
  // The tutar rows stand on both sides of the tolerance: 6171.05 is 0.05 off and passes, 6170.94
  // is 0.06 off and doesn't. The row with elle and USD shows that the note on handwriting comes
  // before the one on currency.
  it.each([
    ['satici', { satici: MUSTERI }, tamam, /^Satıcı T\.C\. kimlik/],
    ['satici', { satici: '1234567891' }, uyari, /uymuyor/],
    ['no', { no: 'GIB202400000001' }, uyari, /16 karakterlik/],
    ['no', { no: 'GIB2023000000001' }, uyari, /yıl \(2023\)/],
    ['no', { no: 'GIB2023000000001', tarih: null }, tamam, /GİB biçiminde/],
    ['tarih', { tarih: null }, uyari, /okunamadı/],
    ['tarih', { tarih: '2024-05-21' }, uyari, /ileri/],
    ['ettn', { ettn: null }, bilgi, /ETTN yok/],
    ['ettn', { ettn: 'f47ac10b' }, uyari, /uymuyor/],
    ['tur', { tip: 'IADE' }, uyari, /iade faturası/],
    ['tur', { senaryo: 'KAMU', tip: 'ISTISNA' }, tamam, /^e-Fatura, istisna faturası\.$/],
    ['tur', { senaryo: 'YENI' }, bilgi, /tanınmadı/],
    ['tutar', { odenecek: null }, uyari, /"Düzenle"/],
    ['tutar', { elle: ['odenecek'], paraBirimi: 'USD' }, bilgi, /elle yazıldı/],
    ['tutar', { odenecekTahmin: true }, bilgi, /vergi dahil tutar kullanıldı/],
    ['tutar', { paraBirimi: 'USD' }, bilgi, /^Fatura USD cinsinden/],
    ['tutar', { matrah: [] }, bilgi, /matrah ya da vergi dahil tutar yok/],
    ['tutar', { vergiDahil: '6171.05' }, tamam, /tutuyor/],
    ['tutar', { vergiDahil: '6170.94' }, bilgi, /farklı/],
    ['alici', { alici: '11111111111' }, bilgi, /kimlik numarası yok/],
    ['alici', { alici: '1234567890' }, bilgi, /şirkete/],
    ['alici', { alici: '10000000147' }, uyari, /başka bir kişiye/],
    ['elle', { elle: ['no', 'tarih'] }, bilgi, /^Elle düzeltildi: fatura no, tarih\. /],
  ] satisfies [KarekodKontrolu['kod'], Partial<Fatura>, KarekodKontrolu['durum'], RegExp][])(
    '%s of %j',
    (kod, fark, durum, metin) => {
      const { kontroller } = karekodDegerlendir({ ...fatura, ...fark }, BUGUN, MUSTERI)
      // A check that left no line makes find return undefined, which fails here too.
      expect(kontroller.find((aday) => aday.kod === kod)).toMatchObject({
        durum,
        metin: expect.stringMatching(metin),
      })
    },
  )
})

it.each([
  [{ satici: '1' }, false],
  [{ tarih: null }, false],
  [{ ettn: null }, true],
  [{ tip: 'IADE', odenecek: null, alici: '10000000147' }, true],
])('the code is written as such codes are with %j: %j', (fark, beklenen) => {
  // Only a warning about satici, no, tarih or ettn makes it false. A missing ETTN is just
  // information, and the warnings of the last row, on a return, a missing amount and another
  // buyer, aren't about how the code is written.
  expect(karekodDegerlendir({ ...fatura, ...fark }, BUGUN, MUSTERI).bicimTutarli).toBe(beklenen)
})

it.each([
  ['2024-05-20', 'Fatura 0 günlük: satıcı 8 gün dolmadan iptal edebilir.'],
  ['2024-05-13', 'Fatura 7 günlük: satıcı 8 gün dolmadan iptal edebilir.'],
  ['2024-05-12', undefined],
  ['2024-05-21', undefined],
])('an invoice of %s can be cancelled: %j', (tarih, metin) => {
  // No customer is given, so the buyer isn't checked, as the last line confirms. On 20 May an
  // invoice of 13 May is 7 days old and has the line; one of 12 May is 8 days old and hasn't, nor
  // has one dated tomorrow.
  const { kontroller, iptalEdilebilir } = karekodDegerlendir({ ...fatura, tarih }, BUGUN)
  expect(kontroller.find(({ kod }) => kod === 'iptal_suresi')?.metin).toBe(metin)
  expect(iptalEdilebilir).toBe(metin !== undefined)
  expect(kontroller.some(({ kod }) => kod === 'alici')).toBe(false)
})
