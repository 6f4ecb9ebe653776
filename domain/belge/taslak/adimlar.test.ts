import { describe, expect, it } from 'vitest'
import { adimlar, type BelgeAdimi, eksik, SORGU_OMRU_MS } from './adimlar'
import { cihazUygula } from './cihazFormu'
import { ALIM, BUGUN, kontrol, SIMDI, SORGU, STOKTAN_SATIS } from './ornekler'
import { bosTaslak, type Taslak } from './taslak'

it('asks for a sold phone only when it isn’t in stock', () => {
  const stoktan = ['secim', 'kisi', 'aydinlatma', 'imei', 'fatura', 'fiyat', 'imza']
  expect(adimlar(STOKTAN_SATIS)).toEqual(stoktan)
  expect(adimlar({ ...STOKTAN_SATIS, stok: null })).toEqual(stoktan.toSpliced(4, 0, 'cihaz'))
})

describe('a step', () => {
  const cihaz = (degisen: Partial<Taslak['cihaz']>) => ({
    cihaz: cihazUygula(ALIM.cihaz, degisen),
  })
  const katalog = { id: 'k', brand: 'Apple', model: 'iPhone 13', storageGb: 128 }
  const kapali = kontrol(SORGU, 'closed_lost_stolen')

  it('of a finished draft lacks nothing', () => {
    for (const taslak of [ALIM, STOKTAN_SATIS, { ...STOKTAN_SATIS, stok: null, yeniCihaz: true }]) {
      const eksikler = adimlar(taslak).map((adim) => eksik(adim, taslak, BUGUN, SIMDI))
      expect(eksikler).toEqual(eksikler.map(() => null))
    }
  })

  it.each<[BelgeAdimi, string | null, Partial<Taslak>]>([
    ['secim', 'Stoktan bir cihaz seçin ya da "Stokta olmayan cihaz" deyin.', {}],
    ['kisi', 'Eksik ya da hatalı alanları düzeltin.', bosTaslak('purchase')],
    ['aydinlatma', 'Aydınlatma metninin gösterildiğini işaretleyin.', { aydinlatma: false }],
    [
      'aydinlatma',
      'Kimlik kartının ön yüzünü çekin ya da rıza kutusunu kaldırın.',
      { kimlikRiza: true },
    ],
    ['imei', 'IMEI sorgusunu yapın.', { imei: null }],
    ['imei', 'e-Devlet sonucunu seçin', { imei: { ...kontrol(SORGU, null), zaman: 0 } }],
    ['imei', 'Uyarıyı okuyup ikinci onayı işaretleyin.', { imei: { ...kapali, zaman: 0 } }],
    ['imei', null, { imei: { ...kapali, onay: true, zaman: SIMDI - SORGU_OMRU_MS } }],
    [
      'imei',
      "Sorgu 30 dakikadan eski. IMEI'yi yeniden sorgulayın.",
      { imei: { ...kontrol(), zaman: SIMDI - SORGU_OMRU_MS - 1 } },
    ],
    [
      'cihaz',
      'Modeli katalogdan seçin ya da marka ve modeli yazın.',
      cihaz({ marka: ' ', model: '' }),
    ],
    ['cihaz', 'Hafızayı GB olarak yazın (ör. 128).', cihaz({ hafiza: 'çok' })],
    ['cihaz', null, cihaz({ hafiza: 'çok', katalog })],
    ['cihaz', 'Pil sağlığı 0 ile 100 arasında olmalı.', cihaz({ pil: '101' })],
    ['cihaz', 'Pil sağlığı 0 ile 100 arasında olmalı.', cihaz({ pil: '-5' })],
    ['cihaz', 'Kalan garanti 0 ile 60 ay arasında olmalı.', cihaz({ garantiAy: '61' })],
    ['cihaz', null, cihaz({ pil: ' 100 ', garantiAy: '60' })],
    ['cihaz', 'Ekran ve gövde durumunu puanlayın.', cihaz({ ekran: null })],
    ['cihaz', null, { ...cihaz({ ekran: null }), tur: 'sale' }],
    ['cihaz', null, cihaz({ ekran: null, pil: '101', turu: 'new_af' })],
    [
      'kontrol',
      'Kontrol listesindeki iki maddeyi de doğrulayın.',
      { kontrol: { frp_off: true, account_signed_out: false } },
    ],
    ['fiyat', 'Tutarı yazın (ör. 15.000 ya da 15.000,50).', { fiyat: '0' }],
    ['imza', 'Satıcı beyanını işaretleyin.', { beyan: false }],
    ['imza', 'Alıcı beyanını işaretleyin.', { beyan: false, tur: 'sale' }],
    ['imza', 'Müşteri imzalasın.', { imza: null }],
    ['imza', 'Personel onayını işaretleyin.', { personel: false }],
  ])('%s: %j', (adim, metin, fark) => {
    expect(eksik(adim, { ...ALIM, ...fark }, BUGUN, SIMDI)).toBe(metin)
  })
})
