import { expect, it } from 'vitest'
import { SITE_ADRESI } from '../../kaynak'
import { smsFiltre } from './smsFiltresi'

const filtre = (metin: string, shopName = 'Işık') => smsFiltre({ metin, shopName })

it.each([
  'Çok teşekkürler, telefonunuz hazır.',
  `Durum: ${SITE_ADRESI}/servis/ABCDEFG2`,
  // Only part of a longer word, and no known end of an address.
  'Saçsalak hazır.Gelin, ekran.degisti',
  // Phone numbers, also beside prices and each other.
  'Bizi 0532 123 45 67 ya da 02125554433 numarasından arayın',
  '0532 123 45 67 0533 765 43 21',
  '532 123 45 67 1500 TL',
  '+90 532 123 45 67 1500',
  'Yerimiz 15.03.2026 14.30-18.30 arası açık',
  'IBAN: TR33 0006 1005 1978 6457 8413 26',
])('lets %j through', (metin) => {
  expect(filtre(metin)).toMatchObject({ ok: true })
})

it.each([
  ['a!', 'bos', null],
  ['Kimlik 10000000146', 'kisisel_veri', null],
  ['100 000 001 46', 'kisisel_veri', null],
  // Ten of its digits look like a mobile number.
  ['522-664-81-35-2', 'kisisel_veri', null],
  ['1 513 298 85 46', 'kisisel_veri', null],
  ['Kimlik 522 664 81 35 2, 1500 TL', 'kisisel_veri', null],
  // Beside other numbers.
  ['1500 10000000146', 'kisisel_veri', null],
  ['10000000146 0532 123 45 67', 'kisisel_veri', null],
  ['0532 123 45 67 100 000 001 46 2500', 'kisisel_veri', null],
  ['IMEI 35-693803-564380-9 12', 'kisisel_veri', null],
  ['5400 1234 5678 9012', 'kisisel_veri', null],
  ['Bakın: https://www.Baska.com/x', 'baglanti', 'baska.com'],
  [`${SITE_ADRESI.replace('https://', '')}.tr`, 'baglanti', 'varnocu.example.tr'],
  ['ali@varnocu.example', 'baglanti', null],
  ['Salak mısınız', 'kufur', null],
  ['Şerefsizlik bu', 'kufur', null],
  ['Dolandırıcı değiliz', 'suclayici', 'dolandirici'],
  ['İndirimli ekran', 'reklam', 'indirimli'],
  ['Yeni gelen kılıflar', 'reklam', 'yeni gelen'],
  ['Ekranda 20 % fark', 'reklam', '%'],
  ['x'.repeat(150), 'uzun', null],
])('refuses %j as %s', (metin, neden, sozcuk) => {
  expect(filtre(metin)).toMatchObject({ ok: false, neden, sozcuk })
})

it.each([
  ['', 155, 'Cok guzel'],
  ['Işık', 149, 'Isik: Cok guzel'],
  ['x'.repeat(60), 113, `${'x'.repeat(40)}: Cok guzel`],
  ['PTT kargo-odeme.com/x', 132, 'PTT kargo-odeme com/x: Cok guzel'],
  // Cut there it would be an address.
  [`${'x'.repeat(29)} www.ab.company`, 113, `${'x'.repeat(29)} www ab com: Cok guzel`],
])('leaves room for the name %j', (shopName, sinir, metin) => {
  expect(filtre('Çok  güzel\n', shopName)).toEqual({ ok: true, uzunluk: 9, sinir, metin })
})
