import { describe, expect, it } from 'vitest'
import type { IsletmeGorunumu } from '../../isletme/cevaplar'
import { betiksiz, duzMetin } from '../../temel/htmlOku'
import { fisOnizleme, YAZICI_AYAR_VARSAYILAN } from '../../yazici'
import type { ServisTeslimKaydi } from '../kayit'
import { kalem, servisIcerigi, servisKaydi } from '../ornekler'
import { servisEtiketiHtml } from './etiket'
import { servisFisiHtml } from './fis'
import { servisTeslimTutanagiHtml } from './tutanak'
import { servisEtiketSatirlari, servisFisSatirlari } from './yazici'

const DUKKAN = {
  name: 'Işık & Oğlu',
  address: null,
  district: 'Kadıköy',
  city: 'İstanbul',
  phone: '+905321234567',
} as IsletmeGorunumu

const DOLU = servisIcerigi({
  imei: '356938035643809',
  ariza: 'Ekran <kırık>',
  sifre: 'gizli-4711',
  not: 'gizli-not',
  aksesuar: 'Kılıf',
  hal: ['sivi'],
})
const SOZLU = servisKaydi({
  priceEstimateTry: '2500.00',
  priceFinalTry: '2750.00',
  promisedAt: '2026-03-07T21:30:00Z',
})

const bas = (satirlar: Parameters<typeof fisOnizleme>[0]) =>
  fisOnizleme(satirlar, YAZICI_AYAR_VARSAYILAN).join(' ').replace(/\s+/g, ' ')

describe('the intake slip', () => {
  it('tells all that was agreed, on paper and on receipt printers', () => {
    const kagit = duzMetin(servisFisiHtml(DUKKAN, SOZLU, DOLU))
    expect(kagit).toContain('Işık & Oğlu Kadıköy, İstanbul Tel: 0532 123 45 67 SERVİS FİŞİ')
    expect(kagit).toContain(
      'Müşteri Ayşe Kaya Telefon 0532 111 22 33 Cihaz iPhone 13 IMEI 356938035643809 ' +
        'Arıza Ekran <kırık> Teslim alınanlar Kılıf Cihazın hâli Sıvı teması var ' +
        'Tahmini ücret 2.500,00 ₺ Ücret 2.750,00 ₺ Söz verilen teslim 08.03.2026 00:30 Durum Teslim alındı',
    )
    const fis = bas(servisFisSatirlari(DUKKAN, SOZLU, DOLU))
    expect(fis).toContain('SERVİS FİŞİ Kayıt no 1042 Tarih 05.03.2026 10:30')
    expect(fis).toContain(
      'Müşteri Ayşe Kaya Telefon 0532 111 22 33 Cihaz iPhone 13 IMEI 356938035643809 ' +
        'Arıza: Ekran <kırık> Teslim alınanlar: Kılıf Cihazın hâli: Sıvı teması var ' +
        'Tahmini ücret 2.500,00 TL Ücret 2.750,00 TL Söz verilen teslim 08.03.2026 00:30 Durum Teslim alındı',
    )
    for (const metin of [kagit, fis]) {
      expect(metin).toContain('ABCD-EFG2')
      expect(metin).not.toContain('gizli')
    }
  })

  it('leaves out what nobody said', () => {
    const kagit = duzMetin(servisFisiHtml(DUKKAN, servisKaydi(), servisIcerigi()))
    expect(kagit).toContain(
      'Cihaz iPhone 13 Arıza Ekran kırık Tahmini ücret İncelemeden sonra bildirilir Durum Teslim alındı',
    )
    expect(bas(servisFisSatirlari(DUKKAN, servisKaydi(), servisIcerigi()))).toContain(
      'Cihaz iPhone 13 Arıza: Ekran kırık Tahmini ücret İncelemeden sonra Durum Teslim alındı',
    )
  })
})

describe('the label', () => {
  const ariza = ' Ekran  kırık, dokunmatik yer yer çalışmıyor '
  const metin = (boy: Parameters<typeof servisEtiketiHtml>[2]) =>
    duzMetin(betiksiz(servisEtiketiHtml(SOZLU, ariza, boy)))

  it('says as much as its size allows', () => {
    expect(metin('40x30')).toBe('Servis etiketi 1042 1042 iPhone 13 Teslim 08.03.2026')
    expect(metin('50x30')).toContain(
      'iPhone 13 Ekran kırık, dokunmatik yer yer… Teslim 08.03.2026 ABCD-EFG2',
    )
    expect(metin('100x50')).toContain('Ekran kırık, dokunmatik yer yer çalışmıyor Teslim')
    expect(bas(servisEtiketSatirlari(SOZLU, ariza))).toMatch(
      /^ SERVİS 1042 .* iPhone 13 Ekran kırık, dokunmatik yer yer çalışmıyor Teslim 08.03.2026 ABCD-EFG2$/,
    )
  })
})

describe('the delivery report', () => {
  const IMZA = 'data:image/png;base64,iVBORw0KGgo='
  const tutanak = (
    kayit: Parameters<typeof servisKaydi>[0],
    teslim: Partial<ServisTeslimKaydi> | null = null,
  ) => {
    const imzali = teslim && { v: 1 as const, alan: null, imza: null, ...teslim }
    return servisTeslimTutanagiHtml(DUKKAN, servisKaydi(kayit), servisIcerigi(), imzali)
  }

  it('says who took the phone, for how much and under which warranty', () => {
    const sayfa = tutanak(
      {
        status: 'teslim_edildi',
        deliveredAt: '2026-03-07T15:00:00Z',
        warrantyDays: 90,
        priceFinalTry: '1800.00',
        items: [kalem({ qty: 2 }), kalem({ label: 'Kamera', voidedAt: '2026-03-06T08:00:00Z' })],
      },
      { alan: 'Ali Kaya', imza: IMZA },
    )
    expect(sayfa).toContain(`<img src="${IMZA}"`)
    expect(duzMetin(sayfa)).toContain(
      'Kayıt no: 1042 07.03.2026 18:00 Müşteri Ayşe Kaya Telefon 0532 111 22 33 Teslim alan Ali Kaya ' +
        'Cihaz iPhone 13 Takip kodu ABCD-EFG2 Ekran × 2 1.800,00 ₺ Ücret 1.800,00 ₺ ' +
        'Garanti 90 gün garanti · 05.06.2026 tarihine kadar ' +
        'Cihazımı teslim aldım; çalıştığını kontrol ettim. Teslim alan Teslim eden (Işık & Oğlu)',
    )
  })

  it.each([
    [{ status: 'teslim_edildi' }, 'Ücret - Garanti Garantisiz Cihazımı teslim aldım'],
    [{ status: 'iptal' }, 'Takip kodu ABCD-EFG2 Cihazımı tamir edilmeden'],
    [{ status: 'iade', priceFinalTry: '200.00' }, 'Ücret 200,00 ₺ Cihazımı tamir edilmeden'],
  ] as const)('of %j reads %j', (kayit, metin) => {
    expect(duzMetin(tutanak(kayit))).toContain(metin)
  })

  it('prints no picture but a signature', () => {
    expect(tutanak({ status: 'iade' }, { imza: `${IMZA}" onerror="x` })).not.toContain('<img')
  })
})
