import { describe, expect, it } from 'vitest'
import { notificationText } from './bildirimMetni'

const telefon = { brand: 'Apple', model: 'iPhone 13', imei_last4: 1234 }

describe('texts of events', () => {
  it.each([
    // --- The IMEI network
    [
      'report.removed',
      telefon,
      'Apple iPhone 13 (IMEI son 4: 1234) için yapılan itiraz kabul edildi; bildirim yayından kaldırıldı.',
    ],
    [
      'dispute.accepted',
      { brand: {}, imei_last4: '0034' },
      'IMEI son 4 hanesi 0034 olan cihaz için açtığınız itiraz kabul edildi.',
    ],
    [
      'dispute.rejected',
      { model: 'A54' },
      'A54 için açtığınız itiraz reddedildi; bildirim yayında kalıyor.',
    ],
    ['report.withdrawn', {}, 'Cihaz için yeniden onay verilmediğinden bildirim yayından kalktı.'],
    // --- The directory, and news of modules
    [
      'directory.review_invite',
      { name: true },
      'Varnocunuz hakkında kısa bir yorum yazar mısınız? Diğer müşterilere yol gösterir.',
    ],
    [
      'directory.claim_released',
      { name: 'Ada' },
      'Ada artık işletmenize bağlı değil. Yanlışlık varsa destekle iletişime geçin.',
    ],
    ['module.new', { title: '', body: 'Kapora açıldı.' }, 'Kapora açıldı.'],
    // --- Repairs
    [
      'service.status',
      { status: 'hazir', shop_name: 'Merkez', device_label: 'iPhone 11' },
      'Merkez · iPhone 11: Telefonunuzu teslim alabilirsiniz.',
    ],
    ['service.status', { status: 'tamirde', shop_name: '' }, 'Cihazınız tamir ediliyor.'],
    [
      'service.status',
      { status: 'toString', device_label: 'A54' },
      'A54: durumu uygulamada görün.',
    ],
    [
      'service.approval',
      { decision: 'approved', no: 42, device_label: 'iPhone 11', total_try: '1500.00' },
      'Kayıt 42 · iPhone 11: tamir ücreti (1.500,00 ₺) onaylandı.',
    ],
    [
      'service.approval',
      { no: '42', total_try: '1.500,00' },
      'Servis kaydı: tamir ücreti onaylanmadı; müşteriyle görüşün.',
    ],
    [
      'service.due',
      { late: 2, today: '1', outside: -1, waiting: 1 },
      '2 kayıt gecikti, 1 cihaz 3+ gündür hazır, alınmadı. Listeyi açıp müşterilere haber verin.',
    ],
    // --- Money
    [
      'daily.summary',
      {
        purchases: { count: 2, total_try: '45000.00' },
        sales: { count: 1500, total_try: 'çok' },
        cash_net_try: '12300.00',
        service_delivered: 4,
        staff_jobs: [6, null, 3],
      },
      'Alım 2 · 45.000 ₺ · Satış 1.500 · 0 ₺ · Kasa +12.300 ₺ · Servis teslim 4 · Kişi başı iş: 6, 3.',
    ],
    [
      'daily.summary',
      { purchases: [], cash_net_try: '-300.50', staff_jobs: [6] },
      'Alım 0 · 0 ₺ · Satış 0 · 0 ₺ · Kasa -300,50 ₺.',
    ],
    [
      'reserve.overdue',
      { label: ' iPhone 13 ', deposit_try: '1500.00', due_on: '2025-03-05' },
      'iPhone 13 (1.500 ₺ kapora): son gün 5 Mart geçti. Satışa, iadeye ya da gelire çevirip kapatın.',
    ],
    [
      'reserve.overdue',
      { deposit_try: '1.500,00', due_on: '2025-02-31' },
      'Ayrılan ürün: son gün geçti. Satışa, iadeye ya da gelire çevirip kapatın.',
    ],
    [
      'credit.overdue',
      { overdue_try: '1500.50', due_on: '2025-12-07' },
      '1.500,50 ₺ borcun vadesi 7 Aralık doldu. Hesabı açıp müşteriye hatırlatabilirsiniz.',
    ],
    ['credit.overdue', {}, 'Bir borcun vadesi doldu. Hesabı açıp müşteriye hatırlatabilirsiniz.'],
    [
      'supplier.due',
      { late: 2, late_try: '3000', today: 1, today_try: '0.00' },
      '2 toptancıda vadesi geçen 3.000 ₺, 1 toptancıda bugün ödenecek borç var.',
    ],
    ['supplier.due', { late: '2' }, 'Toptancı defterinde vadesi gelen borç var.'],
    // --- Unknown
    ['Report.Seen', telefon, 'Uygulamada yeni bir bildiriminiz var.'],
    ['toString', {}, 'Uygulamada yeni bir bildiriminiz var.'],
  ])('%s %j', (kind, veri, body) => {
    expect(notificationText(kind, veri).body).toBe(body)
  })
})

it.each([
  ['İstanbul', "İstanbul'da"],
  ['Kayseri', "Kayseri'de"],
  ['Bitlis', "Bitlis'te"],
  ['Muş', "Muş'ta"],
  ['IĞDIR', "IĞDIR'da"],
])('a reported phone was seen in %s', (seen_city, yer) => {
  const veri = { ...telefon, seen_at: '2025-03-04T22:30:00Z', seen_city }
  expect(notificationText('report.seen', veri).body).toMatch(
    `Bildirdiğiniz Apple iPhone 13 (IMEI son 4: 1234) cihazı 05.03.2025 tarihinde ${yer} bir üye işletmede sorgulandı. `,
  )
})

it.each([{}, { seen_at: 'dün', seen_city: ' ' }, { seen_at: null, seen_city: [] }])(
  'leaves out where and when a phone was seen if it can’t be read: %j',
  (veri) => {
    expect(notificationText('report.seen', { ...veri, model: 'A54' }).body).toMatch(
      /^Bildirdiğiniz A54 cihazı bir üye işletmede sorgulandı\. /,
    )
  },
)

it('has a title for every kind', () => {
  const basliklar = [
    ['report.seen', 'Bildirdiğiniz cihaz sorgulandı'],
    ['report.suspended', 'Bildirim yetkiniz askıya alındı'],
    ['service.status', 'Servis kaydınız güncellendi'],
    ['service.approval', 'Müşteri fiyatı onaylamadı'],
    ['pricing.alert', 'Takip ettiğiniz telefon: sıfır fiyatı alarmınıza indi'],
    ['pricing.phone_value', 'Telefonunuz: değeri yükseldi'],
    ['pricing.warranty', 'Telefonunuz: garanti bugün bitiyor'],
    ['daily.today', 'Bugün yapılacaklar'],
    ['supplier.due', 'Bugün toptancı ödemesi var'],
    ['module.new', 'Yeni özellik'],
    ['yeni.tur', 'Yeni bildirim'],
  ] as const
  expect(basliklar.map(([kind]) => [kind, notificationText(kind, {}).title])).toEqual(basliklar)
  expect(notificationText('supplier.due', { late: 1 }).title).toBe('Toptancı borcunun vadesi geçti')
})
