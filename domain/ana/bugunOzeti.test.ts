import { describe, expect, it } from 'vitest'
import { type BugunSayilari, bugunOzeti, bugunPushMetni } from './bugunOzeti'

const HEPSI = { servis: true, veresiye: true, toptanci: true, kapora: true, sabit: true }

describe('the rows of the home', () => {
  const vade = { late: 1, lateTry: '1250.00', today: 2, todayTry: '99.5' }
  const sayilar: BugunSayilari = {
    service: { late: 2, today: 1, outside: 1, waiting: 3 },
    credit: vade,
    supplier: vade,
    reserve: { late: 1, today: 1 },
    recurring: vade,
  }

  it('put late work before today’s, and matched requests last', () => {
    const kalemler = bugunOzeti(sayilar, { ...HEPSI, istekEslesen: 4 })
    expect(kalemler.map(({ id }) => id)).toEqual([
      'servis-gecikti',
      'veresiye-gecikti',
      'toptanci-gecikti',
      'sabit-gecikti',
      'kapora-gecikti',
      'servis-bugun',
      'veresiye-bugun',
      'toptanci-bugun',
      'sabit-bugun',
      'kapora-bugun',
      'servis-dis',
      'servis-alinmadi',
      'istek',
    ])
    expect(kalemler[1]).toEqual({
      id: 'veresiye-gecikti',
      sayi: 1,
      baslik: '1 müşterinin veresiye vadesi geçti',
      alt: '1.250 ₺',
      ton: 'danger',
      hedef: 'veresiye',
    })
    expect(kalemler[6]?.alt).toBe('99,50 ₺')
    expect(kalemler[9]?.alt).toBeUndefined()
    expect(kalemler[11]?.alt).toBe('3 gün ya da daha uzun süredir hazır')
  })

  it('leave out what the member may not see and what can’t be counted', () => {
    expect(bugunOzeti(sayilar, { ...HEPSI, servis: false }).some((k) => k.hedef === 'servis')).toBe(
      false,
    )
    const bozuk = { service: { late: 1.5, today: '3', outside: -1 }, credit: [1], reserve: null }
    expect(bugunOzeti(bozuk as unknown as BugunSayilari, HEPSI)).toEqual([])
    expect(bugunOzeti(undefined, { ...HEPSI, istekEslesen: 1 })).toHaveLength(1)
  })
})

it.each([
  [
    { service: { late: 2 }, credit: { late: 1, late_try: '1250.00' } },
    '2 servis kaydı gecikti, 1 veresiyenin vadesi geçti (1.250 ₺).',
  ],
  [{ credit: { late: 1, late_try: '0.00' } }, '1 veresiyenin vadesi geçti.'],
  [{ recurring: { today: 1, today_try: 'çok' } }, '1 sabit giderin günü bugün.'],
  [{ credit: [{ late: 1 }], reserve: { late: 2 } }, 'Ana sayfadaki Bugün kartına göz atın.'],
])('the morning push words %j as %j', (veri, body) => {
  expect(bugunPushMetni(veri)).toEqual({ title: 'Bugün yapılacaklar', body })
})
