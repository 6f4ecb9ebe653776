import { expect, it } from 'vitest'
import { servisIcerigi, servisKaydi } from '../servis/ornekler'
import { type AcikKayitlar, acikIsDizini, acikIsler, acikIsSayilari } from './acikIsler'

const SIMDI = '2026-03-05T09:00:00Z'
const BUGUN = '2026-03-05'

const dun = '2026-03-04'
const yarin = '2026-03-06'
const musteri = (ad: string) => ({ ad, telefon: '+905339998877', not: null })

const KAYITLAR = {
  servis: [
    { ...servisKaydi({ id: 's-sonra', no: 7 }), ic: null },
    {
      ...servisKaydi({ id: 's-bugün', promisedAt: `${BUGUN}T15:00:00Z`, createdAt: '2026-03-01' }),
      ic: servisIcerigi({ imei: '356938035643809' }),
    },
    {
      ...servisKaydi({ id: 's-geç', promisedAt: `${dun}T15:00:00Z`, createdAt: '2026-02-20' }),
      ic: null,
    },
    { ...servisKaydi({ id: 's-hazır', status: 'hazir', updatedAt: '2026-02-20' }), ic: null },
  ],
  ayrilan: [
    { id: 'a-bugün', dueOn: BUGUN, createdAt: '2026-03-03', ic: musteri('Mert') },
    { id: 'a-geç', dueOn: dun, createdAt: '2026-03-01', ic: null },
    { id: 'a-sonra', dueOn: yarin, createdAt: '2026-03-01', qty: 3, ic: musteri('Şule') },
    { id: 'a-kapalı', dueOn: yarin, status: 'sold', createdAt: '2026-03-01', ic: null },
  ].map((fark) => ({ label: 'Kılıf', qty: 1, depositTry: '100.00', status: 'active', ...fark })),
  istek: [
    { id: 'i-var', expiresOn: '2026-04-30', uyan: 2, createdAt: '2026-03-02', ic: musteri('Ali') },
    { id: 'i-geç', expiresOn: dun, uyan: 0, createdAt: '2026-03-02', ic: null },
  ].map((fark) => ({
    model: 'iPhone 13',
    storageGb: null,
    budgetTry: null,
    status: 'open',
    ...fark,
  })),
} as unknown as AcikKayitlar

const ISLER = acikIsler(KAYITLAR, SIMDI, BUGUN)

it('puts what is late first, then what is due today or waited for, and the newest among equals', () => {
  expect(ISLER.map(({ id, rozet }) => `${id}: ${rozet.ad}`)).toEqual([
    'i-geç: Süresi doldu',
    'a-geç: Süresi doldu',
    's-geç: 1 gün gecikti',
    'a-bugün: Bugün son gün',
    'i-var: Elinizde var',
    's-bugün: Bugün teslim',
    's-sonra: Teslim alındı',
    's-hazır: 13 gündür hazır',
    'a-sonra: Ayrıldı',
  ])
  expect(acikIsSayilari(ISLER)).toEqual({ servis: 4, ayrilan: 3, istek: 2 })
  expect(ISLER.find(({ id }) => id === 'a-sonra')).toMatchObject({
    baslik: 'Kılıf × 3',
    alt: 'Şule · 100,00 ₺ kapora · son gün 6 Mart 2026',
  })
  expect(ISLER.find(({ id }) => id === 'i-geç')?.alt).toBe('Şifreli · son gün 4 Mart 2026')
})

it.each([
  ['  ', 9],
  ['ayrılan', ['a-geç', 'a-bugün', 'a-sonra']],
  ['kilif sule', ['a-sonra']],
  ['7', ['s-sonra']],
  ['#7', ['s-sonra']],
  // Part of an IMEI, but too short to be looked for in one.
  ['380', []],
  ['3803 5643', ['s-bugün']],
  ['0532 111 22 33', ['s-bugün']],
  ['abcd-efg2', ['s-geç', 's-bugün', 's-sonra', 's-hazır']],
])('finds by %j: %j', (sorgu, beklenen) => {
  const bulunan = acikIsDizini(ISLER)(sorgu).map(({ id }) => id)
  expect(typeof beklenen === 'number' ? bulunan.length : bulunan).toEqual(beklenen)
})
