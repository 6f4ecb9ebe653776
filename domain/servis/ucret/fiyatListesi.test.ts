import { describe, expect, it } from 'vitest'
import type { TamirFiyati } from '../kayit'
import {
  BOS_TAMIR_FIYAT_FORMU,
  tamirFiyatAra,
  tamirFiyatDenetle,
  tamirFiyatFormu,
} from './fiyatListesi'

const fiyat = (model: string | null, work: string): TamirFiyati => ({
  id: `${model} ${work}`,
  model,
  work,
  kind: 'parca',
  priceTry: '2500.00',
  costTry: null,
})

describe('a price', () => {
  const FORM = { ...BOS_TAMIR_FIYAT_FORMU, islem: ' Ekran  değişimi', ucret: '2500,5' }
  const KUR = '43.1250'

  it.each([
    [{}, { model: null, work: 'Ekran değişimi', priceTry: '2500.50', costTry: null, usdTry: KUR }],
    [
      { model: 'iPhone 11 ', maliyet: '0' },
      { model: 'iPhone 11', costTry: '0.00' },
    ],
    [
      { tur: 'iscilik', maliyet: '1.400' },
      { kind: 'iscilik', costTry: null },
    ],
  ] as const)('%j is saved as %j', (degisen, govde) => {
    expect(tamirFiyatDenetle({ ...FORM, ...degisen }, KUR)).toMatchObject({ ok: true, govde })
  })

  it.each([
    [{ model: 'i' }, KUR, 'model', 'Modeli 2–80 karakter yazın ya da boş bırakın (her model).'],
    [{ islem: ' ' }, KUR, 'islem', 'İşlemi yazın (ör. Ekran değişimi).'],
    [{ ucret: '0' }, KUR, 'ucret', 'Ücreti rakamla yazın (ör. 2.500).'],
    [{ maliyet: 'x' }, KUR, 'maliyet', 'Maliyeti rakamla yazın ya da boş bırakın.'],
    [{}, null, 'ucret', 'Döviz kuru alınamadı; fiyat şimdilik kaydedilemez.'],
  ])('is refused for %j with the rate %j', (degisen, kur, alan, metin) => {
    const sonuc = tamirFiyatDenetle({ ...FORM, ...degisen }, kur)
    expect(sonuc).toEqual({ ok: false, hatalar: { [alan]: metin } })
  })

  it('comes back into the form as people type it', () => {
    const kayitli = { ...fiyat(null, 'Kamera'), priceTry: '12500.50', costTry: '0.00' }
    const form = tamirFiyatFormu(kayitli)
    expect(form).toMatchObject({ model: '', ucret: '12.500,50', maliyet: '0' })
    expect(tamirFiyatDenetle(form, KUR)).toMatchObject({ govde: { priceTry: '12500.50' } })
  })
})

describe('the list', () => {
  const LISTE = [
    fiyat(null, 'Yazılım'),
    fiyat('iPhone', 'Arka cam'),
    fiyat('iPhone 11', 'Şarj soketi'),
    fiyat('iPhone 11 Pro', 'Ekran değişimi'),
    fiyat('Galaxy S23', 'Ekran değişimi'),
  ]

  it.each([
    ['', undefined, [0, 1, 2, 3, 4]],
    ['sarj', undefined, [2]],
    ['iphone ekran', undefined, [3]],
    ['11 yok', undefined, []],
    ['', 'Apple iPhone 11 128 GB', [2, 1, 0]],
    ['', 'iPhone 11 Pro', [3, 1, 0]],
    ['', 'iPhone 11 Pro Max', [1, 0]],
    ['', 'Galaxy S23 Ultra', [0]],
    ['yaz', 'iPhone 11', [0]],
  ])('answers %j for the phone %j', (aranan, cihaz, siralar) => {
    expect(tamirFiyatAra(LISTE, aranan, cihaz)).toEqual(siralar.map((sira) => LISTE[sira]))
  })
})
