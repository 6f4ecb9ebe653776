import { expect, it, vi } from 'vitest'
import { kasaSaati } from '@/domain'
import { uyeEkle } from '../isletme'
import { kasaDoldur } from '../kasa'
import { sunucuDene } from '../sinama'
import { SAAT } from '../zaman'
import { isiYap, vaktiGeleniYap } from '../zamanliIsler'

function dukkan() {
  const sunucu = sunucuDene('2026-03-17T05:30:00Z')
  const { db, simdi, kisi, isletme } = sunucu
  const sahip = kisi('+905321112233')
  const calisan = kisi('+905334445566')
  const shopId = isletme({ sahipId: sahip.id, moduller: ['stock', 'daily'] })
  uyeEkle(db, { shopId, userId: calisan.id, role: 'staff', canReport: false }, simdi())
  kasaDoldur(db, { shopId, sahipId: sahip.id, aySayisi: 1 }, simdi())
  const gelenler = ({ id }: typeof sahip) =>
    db
      .hepsi<{ body: string }>(
        `SELECT body FROM notifications JOIN notification_recipients ON notificationId = id
         WHERE kind = 'daily.today' AND userId = ?`,
        id,
      )
      .map(({ body }) => body)
  return { ...sunucu, shopId, sahip, calisan, gelenler }
}

it('tells each member only of the due work that is theirs to see', async () => {
  const { shopId, sahip, calisan } = dukkan()

  const bugun = async ({ iste }: typeof sahip) =>
    (await iste('GET', `/shops/${shopId}/daily/today`)).govde
  expect(await bugun(sahip)).toEqual({
    recurring: { late: 0, lateTry: '0.00', today: 1, todayTry: '3450.00' },
  })
  expect(await bugun(calisan)).toEqual({})
})

it('reminds in the morning, once a day, and nobody who has nothing to do', () => {
  const { db, simdi, ilerlet, sahip, calisan, gelenler } = dukkan()
  isiYap(db, 'daily.today', simdi())
  expect(gelenler(sahip)).toEqual(['1 sabit giderin günü bugün (3.450 ₺).'])
  expect(gelenler(calisan)).toEqual([])

  const ariza = vi.fn()
  for (const dakika of [10, 20, 1, 60, 22 * 60]) {
    ilerlet(dakika * 60_000)
    vaktiGeleniYap(db, simdi(), ariza)
  }
  // At 9:01 in Istanbul; 9:00 of the next day hasn't come yet.
  expect(gelenler(sahip)).toHaveLength(2)
  expect(ariza).not.toHaveBeenCalled()
})

/** Between the evenings of the 17th and the 19th the owner once changes the settings. */
it.each<[string, [saat: number, enabled: boolean, sendHour: number] | null, string[]]>([
  ['at nine in the evening, to begin with', null, ['18 21:00', '19 21:00']],
  ['at another hour', [9, true, 19], ['18 19:00', '19 19:00']],
  ['once, when the hour is moved back after it', [21, true, 23], ['18 21:00', '19 23:00']],
  [
    'all the same, when it is moved to one that has passed',
    [19, true, 18],
    ['18 20:00', '19 18:00'],
  ],
  ['at midnight of the day that has ended', [9, true, 0], ['18 00:00', '19 00:00']],
  ['in the morning of the day before', [12, true, 8], ['18 08:00']],
  ['not at all', [9, false, 21], []],
])('tells the owner of the day %s', async (_, degisim, beklenen) => {
  const { db, kisi, simdi, ilerlet, shopId, sahip } = dukkan()
  const iste = (...istek: Parameters<typeof sahip.iste>) => kisi(sahip.phone).iste(...istek)
  const [kategori] = (await iste('GET', `/shops/${shopId}/kasa/katalog`)).govde.categories
  ilerlet(SAAT / 2)
  for (let saat = 9; saat <= 3 * 24; saat++) {
    vaktiGeleniYap(db, simdi(), (hata) => {
      throw hata
    })
    if (degisim && saat === 24 + degisim[0]) {
      const [, enabled, sendHour] = degisim
      await iste('PUT', `/shops/${shopId}/daily/settings`, { enabled, sendHour })
    }
    // The shop sells something every noon.
    if (saat % 24 === 12) {
      const satis = { id: crypto.randomUUID(), dir: 'giris', amountTry: '10.00', method: 'nakit' }
      const govde = { ...satis, categoryId: kategori.id }
      expect((await iste('POST', `/shops/${shopId}/kasa/hareket`, govde)).durum).toBe(200)
    }
    ilerlet(SAAT)
  }
  const gelenler = db.hepsi<{ createdAt: string; gun: string }>(
    `SELECT createdAt, payload ->> 'day' AS gun FROM notifications WHERE kind = 'daily.summary'
     ORDER BY createdAt`,
  )
  expect(gelenler.map(({ createdAt, gun }) => `${gun.slice(8)} ${kasaSaati(createdAt)}`)).toEqual([
    '17 21:00',
    ...beklenen,
  ])
})

it('is silent of a day on which nothing happened', () => {
  const { db, simdi, ilerlet } = dukkan()
  ilerlet(2 * 24 * SAAT)
  isiYap(db, 'daily.summary', simdi() + 13 * SAAT)
  expect(db.hepsi("SELECT 1 FROM notifications WHERE kind = 'daily.summary'")).toEqual([])
})
