/*
 * Plays every row of a table as one test: it opens a page, takes the steps up to the last, then
 * spoils the answers to the row's call and presses until the screen shows the result. cevaplariBoz
 * counts the spoiled requests, and the pressing loop reads that count to know when a press has met
 * its fault. The first request never gets to the server, the second gets there but its answer is
 * lost, and later ones pass untouched. A write carried out anew for the repeated request would
 * therefore show up in the row's closing query.
 */
import type { Page, Route } from '@playwright/test'
import { CAGRILAR, cagriBul } from '@/contract'
import { AG_IMEILERI, metinYayinla, modulAyarla } from '@/server'
import { type Adim, adimAt, dugme, onde } from './adimlar'
import { type DurumAdi, SAHIP_TELEFONU } from './durumlar'
import { CEVAP_YOK, type Dukkan, expect, GIRIS_SAYFASI, ornekServis, test } from './fikstur'

/**
 * Each write while something else answers, or its answer doesn't arrive whole. The user waits, and presses
 * again whenever the screen says that it failed. In the end the screen must say that it's done, and the server
 * must have what was meant, once.
 */
interface Yazi {
  /** As in the table of calls. */
  cagri: string
  durum: DurumAdi
  moduller?: string[]
  /**
   * A function where the address depends on ids in this test's own database. It runs just before
   * the page opens, so it may also put in the data that the page is to show.
   */
  adres: string | ((dukkan: Dukkan) => string)
  /** The last one sends the request. */
  adimlar: Adim[]
  /** What stands on the screen only once it's done: a text, or a test id with or without one. */
  bitti: RegExp | string | [yer: string, metin: string]
  /** What the server then has. */
  sql: string
  /**
   * Compared with all the rows that sql gives, so a doubled write shows as an extra row or a
   * higher number. The stock entry of 10 on 54 has to end at 64; booked twice, it would be 74. An
   * empty list means that the rows must be gone.
   */
  olmali: object[]
}

const GERI = /^Geri$/
/**
 * Compared with = in the queries and put between their single quotes, so it has to match the
 * stored name to the letter, dash included, and can't contain an apostrophe.
 */
const KABLO = 'USB-C – USB-C kablo, 1 m'

/**
 * Gives undefined when no row matches. urun writes that into the address as it is, so a misspelt
 * name doesn't fail here but further on.
 */
const bul = ({ db }: Dukkan, sql: string, ...degerler: string[]) =>
  db.tek<{ id: string }>(sql, ...degerler)?.id

const urun = (dukkan: Dukkan) =>
  `/stok/urun?id=${bul(dukkan, 'SELECT id FROM stock_products WHERE name = ?', KABLO)}`

/**
 * Takes the status while the table is built and the dukkan when the test runs, since there's no
 * database to ask at load time. The rows' queries rely on which phone the ticket holds:
 * tamir('alindi') goes with deviceLabel 'iPhone 13'.
 */
const tamir = (durum: Parameters<typeof ornekServis>[1]) => (dukkan: Dukkan) =>
  `/servis/kayit?id=${ornekServis(dukkan, durum).id}`

/** The neighbour would like to have the owner in their shop. */
function davetliyken({ db, komsu, simdi }: Dukkan) {
  const expiresAt = new Date(simdi() + 86_400_000).toISOString()
  const davet = { id: crypto.randomUUID(), shopId: komsu?.isletmeId ?? '', expiresAt }
  // The phone number ties the invitation to the user. The row that accepts it finds the user by
  // the same number and expects 2 active memberships, the one they had and the neighbour's.
  db.ekle('invites', { ...davet, phone: SAHIP_TELEFONU, role: 'staff', canReport: 0 })
  return '/davetler'
}

function metinDegismisken({ db, simdi }: Dukkan) {
  // A docKey published again gets the next version, which leaves the earlier acceptance outdated.
  // The row then expects a single acceptance, with version 2.
  metinYayinla(db, { docKey: 'terms', title: 'Koşullar', bodyMd: 'Yeni metin' }, simdi())
  return '/sozlesmeler'
}

/** A deposit whose money nobody has posted yet. */
function islenmemisKaporayla(dukkan: Dukkan) {
  const { db, isletmeId: shopId, simdi } = dukkan
  const id = crypto.randomUUID()
  const productId = bul(dukkan, 'SELECT id FROM stock_products WHERE name = ?', KABLO)
  const createdAt = new Date(simdi()).toISOString()
  const mal = { label: KABLO, qty: 1, productId, deposit: 10_000, dueOn: '2099-01-01' }
  // Goes straight into the table, so no cash move comes with it. The one with source 'kapora' that
  // the row finds must then be from the button.
  db.ekle('reserve_reservations', { ...mal, id, shopId, createdAt, keyVersion: 1, enc: '' })
  return `/kapora/ayrinti?id=${id}`
}

/**
 * Money is typed in lira and stored in hundredths: '150' becomes 15_000, and in '15.000' the dot
 * groups thousands, so it becomes 1_500_000. Steps before the last may make other writes that the
 * row needs, such as the price that is then removed; these go through unspoiled. A row's place
 * decides which loss it gets, so putting one in between changes that for the rows after it. Each
 * cagri is also a test title, so it can't appear twice.
 */
const YAZILAR: Yazi[] = [
  {
    cagri: 'POST /shops/:shop/stok/urun/:product/giris',
    durum: 'stok',
    adres: urun,
    adimlar: [['stok-islem-adet', '10'], 'stok-islem-kaydet'],
    bitti: 'stok-islem-sonuc',
    sql: `SELECT qty FROM stock_products WHERE name = '${KABLO}'`,
    olmali: [{ qty: 64 }],
  },
  {
    cagri: 'POST /shops/:shop/stok/urun/:product/sayim',
    durum: 'stok',
    adres: urun,
    adimlar: [
      'stok-islem-sayim',
      ['stok-islem-adet', '51'],
      ['stok-islem-neden', 'Rafta yok'],
      'stok-islem-kaydet',
    ],
    bitti: /Sayım farkı [−-]3/,
    sql: "SELECT qty FROM stock_moves WHERE kind = 'sayim'",
    olmali: [{ qty: -3 }],
  },
  {
    cagri: 'POST /shops/:shop/stok/urun',
    durum: 'stok',
    adres: urun,
    adimlar: ['stok-kapat'],
    bitti: ['stok-kapat', 'Yeniden aç'],
    sql: `SELECT active, qty FROM stock_products WHERE name = '${KABLO}'`,
    olmali: [{ active: 0, qty: 54 }],
  },

  {
    cagri: 'POST /shops/:shop/kasa/kapora',
    durum: 'stok',
    moduller: ['reserve'],
    adres: islenmemisKaporayla,
    adimlar: ['kapora-yol-kart', 'kapora-kasaya'],
    bitti: ['kapora-kasa', 'Kapora kasada'],
    sql: "SELECT method, amount FROM cash_moves WHERE source = 'kapora'",
    olmali: [{ method: 'kart', amount: 10_000 }],
  },

  {
    cagri: 'POST /shops/:shop/servis/:ticket/durum',
    durum: 'servis',
    adres: tamir('alindi'),
    adimlar: ['servis-sonraki', 'durum-kaydet'],
    bitti: ['servis-durum', 'İnceleniyor'],
    sql: `SELECT count(*) AS kez FROM service_events WHERE status = 'inceleniyor' AND ticketId =
          (SELECT id FROM service_tickets WHERE deviceLabel = 'iPhone 13')`,
    olmali: [{ kez: 1 }],
  },
  {
    cagri: 'POST /shops/:shop/kasa/servis',
    durum: 'servis',
    adres: tamir('teslim_edildi'),
    adimlar: ['kasaya-yol-kart', 'servis-kasaya-isle'],
    bitti: ['servis-kasa', 'Kart'],
    sql: "SELECT method FROM cash_moves WHERE source = 'servis'",
    olmali: [{ method: 'kart' }],
  },
  {
    cagri: 'POST /shops/:shop/servis/:ticket/kalem',
    durum: 'servis',
    adres: tamir('tamirde'),
    adimlar: [
      'kalem-ekle',
      'kalem-tur-iscilik',
      ['kalem-ad', 'Temizlik'],
      ['kalem-ucret', '150'],
      'kalem-kaydet',
    ],
    bitti: /^Temizlik/,
    sql: "SELECT price FROM service_items WHERE label = 'Temizlik'",
    olmali: [{ price: 15_000 }],
  },
  {
    cagri: 'POST /shops/:shop/servis/:ticket/kalem/:item/iptal',
    durum: 'servis',
    adres: tamir('tamirde'),
    adimlar: [/^Ekran değişimi/, /^Kalemi iptal et$/],
    bitti: /^Ekran değişimi \(iptal\)$/,
    sql: 'SELECT label FROM service_items WHERE voidedAt IS NOT NULL',
    olmali: [{ label: 'Ekran değişimi' }],
  },
  {
    cagri: 'POST /shops/:shop/servis/:ticket/foto',
    durum: 'servis',
    adres: tamir('alindi'),
    adimlar: ['servis-foto-cek'],
    bitti: 'servis-foto-0',
    sql: "SELECT json_array_length(photos) AS adet FROM service_tickets WHERE deviceLabel = 'iPhone 13'",
    olmali: [{ adet: 1 }],
  },
  {
    cagri: 'POST /shops/:shop/tamir-fiyat',
    durum: 'servis',
    adres: '/tamir-fiyat',
    adimlar: [
      'tamir-ilk',
      ['tamir-model', 'iPhone 13'],
      ['tamir-islem', 'Kamera camı'],
      ['tamir-ucret', '900'],
      'tamir-kaydet',
    ],
    bitti: ['tamir-0', 'Kamera camı'],
    sql: 'SELECT model, price FROM repair_prices',
    olmali: [{ model: 'iPhone 13', price: 90_000 }],
  },

  {
    cagri: 'POST /shops/:shop/tamir-fiyat/:price/kaldir',
    durum: 'servis',
    adres: '/tamir-fiyat',
    adimlar: [
      'tamir-ilk',
      ['tamir-islem', 'Kamera camı'],
      ['tamir-ucret', '900'],
      'tamir-kaydet',
      'tamir-0',
      'tamir-kaldir',
      'tamir-kaldir-onay',
    ],
    bitti: 'tamir-bos',
    sql: 'SELECT work FROM repair_prices',
    olmali: [],
  },
  {
    cagri: 'POST /shops/:shop/tamir-fiyat/:price/servis',
    durum: 'servis',
    adres: '/tamir-fiyat',
    adimlar: [
      'tamir-ilk',
      ['tamir-islem', 'Kamera camı'],
      ['tamir-ucret', '900'],
      'tamir-kaydet',
      { gelsin: 'tamir-0' },
      GERI,
      'ana-servis',
      /Samsung Galaxy S23/,
      'kalem-ekle',
      'kalem-liste-0',
    ],
    bitti: /^Kamera camı$/,
    sql: "SELECT price FROM service_items WHERE label = 'Kamera camı'",
    olmali: [{ price: 90_000 }],
  },
  {
    cagri: 'POST /shops/:shop/servis/:ticket/atama',
    durum: 'servis',
    adres: tamir('alindi'),
    adimlar: ['servis-atanan', 'servis-atanan-staff-1'],
    bitti: ['servis-atanan', 'Can Demir'],
    sql: `SELECT u.name FROM service_tickets t JOIN users u ON u.id = technicianUserId
          WHERE deviceLabel = 'iPhone 13'`,
    olmali: [{ name: 'Can Demir' }],
  },

  {
    cagri: 'POST /shops/:shop/kasa/sabit',
    durum: 'ekip',
    adres: '/kasa/sabit',
    adimlar: ['sabit-kategori-Kira', ['sabit-tutar', '15.000'], ['sabit-gun', '1'], 'sabit-kaydet'],
    bitti: 'sabit-satir-Kira',
    sql: 'SELECT amount, dayOfMonth FROM recurring_expenses',
    olmali: [{ amount: 1_500_000, dayOfMonth: 1 }],
  },
  {
    cagri: 'POST /shops/:shop/kasa/hareket/:move/iptal',
    durum: 'ekip',
    adres: '/kasa',
    adimlar: [
      'kasa-giris',
      ['kasa-tutar', '100'],
      'kasa-kategori-0',
      'kasa-kaydet',
      'kasa-hareket-0',
      ['kasa-iptal-gerekce', 'Yanlış tutar'],
      'kasa-iptal',
    ],
    bitti: 'kasa-hareket-iptal-edildi',
    sql: 'SELECT cancelReason FROM cash_moves',
    olmali: [{ cancelReason: 'Yanlış tutar' }],
  },

  {
    cagri: 'POST /shops/:shop/operator/katalog',
    durum: 'ekip',
    moduller: ['operator'],
    adres: '/hat/tablo',
    adimlar: [['hat-liste-operator-ad', 'Netgsm'], 'hat-liste-operator-ekle'],
    bitti: /^Netgsm$/,
    sql: "SELECT active FROM line_catalog WHERE name = 'Netgsm'",
    olmali: [{ active: 1 }],
  },
  {
    cagri: 'PUT /shops/:shop/operator/tablo/:month',
    durum: 'ekip',
    moduller: ['operator'],
    adres: '/hat/tablo',
    adimlar: [['hat-prim-0-0', '100'], 'hat-tablo-kaydet'],
    bitti: ['hat-tablo-mesaj', '1 satır kaydedildi'],
    sql: 'SELECT shop FROM line_rates',
    olmali: [{ shop: 10_000 }],
  },
  {
    cagri: 'POST /shops/:shop/operator/tablo/:month/kopyala',
    durum: 'ekip',
    moduller: ['operator'],
    adres: '/hat/tablo',
    adimlar: [
      'hat-ay-geri',
      ['hat-prim-0-0', '100'],
      'hat-tablo-kaydet',
      { gelsin: 'hat-tablo-mesaj' },
      'hat-ay-ileri',
      'hat-tablo-kopyala',
    ],
    bitti: ['hat-tablo-mesaj', 'tablosu kopyalandı (1 satır)'],
    sql: 'SELECT count(*) AS adet FROM line_rates',
    olmali: [{ adet: 2 }],
  },
  {
    cagri: 'PUT /shops/:shop/operator/hedef/:month',
    durum: 'ekip',
    moduller: ['operator'],
    adres: '/hat/hedef',
    adimlar: [['hat-hedef-deger', '40'], 'hat-hedef-ekle', 'hat-hedef-kaydet'],
    bitti: 'hat-hedef-mesaj',
    sql: 'SELECT goal FROM line_targets',
    olmali: [{ goal: '40' }],
  },
  {
    cagri: 'POST /shops/:shop/operator/mutabakat/:month/yatan',
    durum: 'ekip',
    moduller: ['operator'],
    adres: '/hat/mutabakat',
    adimlar: ['mu-op-0-ekle', ['mu-tutar', '1500'], 'mu-kaydet'],
    bitti: ['mu-op-0', 'Yatan 1.500,00 ₺'],
    sql: 'SELECT amount FROM line_payments',
    olmali: [{ amount: 150_000 }],
  },

  {
    cagri: 'POST /shops/:shop/toptanci',
    durum: 'ekip',
    moduller: ['supplier'],
    adres: '/toptanci',
    adimlar: ['toptanci-yeni', ['toptanci-ad', 'Ege Aksesuar'], 'toptanci-kaydet'],
    bitti: 'toptanci-durum',
    sql: "SELECT count(*) AS adet FROM ledger_accounts WHERE ledger = 'toptanci'",
    olmali: [{ adet: 1 }],
  },
  {
    cagri: 'POST /shops/:shop/toptanci/:account/hareket/:move/kasa',
    durum: 'ekip',
    moduller: ['supplier'],
    adres: '/toptanci',
    adimlar: [
      'toptanci-yeni',
      ['toptanci-ad', 'Ege Aksesuar'],
      ['toptanci-tutar', '500'],
      'toptanci-kaydet',
      'toptanci-odeme',
      'toptanci-tamami',
      'toptanci-yol-yok',
      'toptanci-hareket-kaydet',
      { gelsin: 'toptanci-hareket-1' },
      'toptanci-hareket-0',
      'toptanci-kasa-yol-kart',
      'toptanci-kasa-onayla',
    ],
    bitti: ['toptanci-hareket-0', 'kasa: Kart'],
    sql: "SELECT method, amount FROM cash_moves WHERE source = 'tedarikci'",
    olmali: [{ method: 'kart', amount: 50_000 }],
  },
  {
    cagri: 'POST /shops/:shop/veresiye/:account/musteri',
    durum: 'ekip',
    moduller: ['credit'],
    adres: '/veresiye',
    adimlar: [
      'veresiye-yeni',
      ['veresiye-ad', 'Ali Güneş'],
      ['veresiye-tutar', '500'],
      'veresiye-kaydet',
      'veresiye-musteri',
      ['veresiye-ad', 'Ali Güner'],
      'veresiye-musteri-kaydet',
    ],
    bitti: ['veresiye-musteri', 'Ali Güner'],
    sql: "SELECT count(*) AS adet FROM ledger_accounts WHERE ledger = 'veresiye'",
    olmali: [{ adet: 1 }],
  },

  {
    cagri: 'POST /shops/:shop/disputes',
    durum: 'ag',
    adres: '/imei',
    adimlar: [
      ['imei-1', AG_IMEILERI.belgeli],
      'imei-sorgula',
      'itiraz-ac',
      ['itiraz-neden', 'Cihaz iki yıldır müşterimizin.'],
      'itiraz-gonder',
    ],
    bitti: 'itiraz-alindi',
    sql: "SELECT count(*) AS adet FROM report_disputes WHERE reason LIKE 'Cihaz iki yıldır%'",
    olmali: [{ adet: 1 }],
  },
  {
    cagri: 'POST /shops/:shop/reports/:report/close',
    durum: 'ag',
    adres: '/imei/bildirimler',
    adimlar: [`bildirim-${AG_IMEILERI.sorulan}`, 'kapat', 'kapat-bulundu'],
    bitti: ['bildirim-durum', 'Kapandı (bulundu)'],
    sql: `SELECT status FROM device_reports WHERE imei1 = '${AG_IMEILERI.sorulan}'`,
    olmali: [{ status: 'resolved' }],
  },

  {
    cagri: 'POST /shops/:shop/reports/:report/evidence',
    durum: 'ag',
    adres: '/imei/bildirimler',
    adimlar: [
      `bildirim-${AG_IMEILERI.incelenen}`,
      ['ek-belge-no', '2027/91'],
      'kanit-galeri',
      'ek-belge-gonder',
    ],
    bitti: /2027\/91/,
    sql: `SELECT evidenceRef FROM device_reports WHERE imei1 = '${AG_IMEILERI.incelenen}'`,
    olmali: [{ evidenceRef: '2027/91' }],
  },

  {
    cagri: 'DELETE /shops/:shop/documents/:doc/id-photo',
    durum: 'belge',
    // Deleting needs a paper that still has its photo, so the query asks for one. The closing
    // count of 1 also relies on no other photo having been deleted at the start.
    adres: (dukkan) =>
      `/belgeler/belge?id=${bul(
        dukkan,
        `SELECT d.id FROM trade_documents d JOIN trade_papers p ON p.id = d.paperId
         WHERE p.idPhoto IS NOT NULL AND p.deviceCount IS NULL`,
      )}`,
    adimlar: ['kimlik-sil', 'kimlik-sil-onayla'],
    bitti: 'kimlik-silindi',
    sql: 'SELECT count(*) AS adet FROM trade_papers WHERE idPhotoDeletedAt IS NOT NULL',
    olmali: [{ adet: 1 }],
  },

  {
    cagri: 'POST /fiyat/telefonlarim',
    durum: 'pazarDukkani',
    adres: '/hesabim/telefonlarim',
    adimlar: [
      'telefonlarim-ekle',
      ['telefon-ara', 'ip 13 128'],
      /iPhone 13/,
      ['telefon-alis', '15.03.2024'],
      'telefon-ekle',
    ],
    bitti: 'telefon-eklendi',
    sql: 'SELECT purchasedOn FROM owned_phones',
    olmali: [{ purchasedOn: '2024-03-15' }],
  },

  {
    cagri: 'POST /varnocular/yorumlar/:review/sikayet',
    durum: 'rehberSahibi',
    adres: ({ yerler }) => `/harita/dukkan?id=${yerler?.bizim}`,
    adimlar: [/^Şikâyet et/, 'sikayet-reklam'],
    bitti: 'sikayet-alindi',
    sql: 'SELECT reason FROM place_review_reports',
    olmali: [{ reason: 'reklam' }],
  },
  {
    cagri: 'PUT /shops/:shop/reklam/durum',
    durum: 'rehberSahibi',
    adres: '/ayarlar/reklam',
    adimlar: ['reklam-duraklat'],
    bitti: ['reklam-durum', 'Duraklatıldı'],
    sql: 'SELECT paused FROM shop_ads WHERE paused',
    olmali: [{ paused: 1 }],
  },

  {
    cagri: 'POST /shops/:shop/invites',
    durum: 'sahip',
    adres: '/ayarlar/personel',
    adimlar: ['personel-davet', ['davet-telefon', '0555 333 44 55'], 'davet-gonder'],
    bitti: 'davet-geri-0',
    sql: 'SELECT phone FROM invites',
    olmali: [{ phone: '+905553334455' }],
  },
  {
    cagri: 'DELETE /shops/:shop/invites/:invite',
    durum: 'sahip',
    adres: '/ayarlar/personel',
    adimlar: [
      'personel-davet',
      ['davet-telefon', '0555 333 44 55'],
      'davet-gonder',
      'davet-geri-0',
    ],
    bitti: ['personel-mesaj', 'Davet geri alındı'],
    sql: 'SELECT phone FROM invites',
    olmali: [],
  },
  {
    cagri: 'PATCH /shops/:shop/members/:user',
    durum: 'sahip',
    adres: '/ayarlar/personel',
    adimlar: ['personel-0', 'rol-technician', 'personel-kaydet'],
    bitti: ['personel-mesaj', 'Kaydedildi'],
    sql: "SELECT role FROM members WHERE role <> 'owner'",
    olmali: [{ role: 'technician' }],
  },
  {
    cagri: 'POST /me/invites/:invite/accept',
    durum: 'ag',
    adres: davetliyken,
    adimlar: ['davet-kabul'],
    bitti: 'ana-duzenle',
    sql: `SELECT count(*) AS adet FROM members m JOIN users u ON u.id = m.userId
          WHERE u.phone = '${SAHIP_TELEFONU}' AND m.active`,
    olmali: [{ adet: 2 }],
  },
  {
    cagri: 'POST /me/invites/:invite/decline',
    durum: 'ag',
    adres: davetliyken,
    adimlar: [/^Reddet/],
    bitti: /^Davet yok$/,
    sql: 'SELECT id FROM invites',
    olmali: [],
  },
  {
    cagri: 'POST /legal/accept',
    durum: 'sahip',
    adres: metinDegismisken,
    adimlar: [/^Koşullar/, /^Onaylıyorum$/],
    bitti: /^Onay bekleyen metin yok/,
    sql: "SELECT version FROM legal_acceptances WHERE docKey = 'terms' AND version > 1",
    olmali: [{ version: 2 }],
  },
  {
    cagri: 'POST /shops/:shop/logo',
    durum: 'sahip',
    adres: '/ayarlar/isletme',
    adimlar: ['logo-yukle'],
    bitti: 'logo-onizleme',
    sql: "SELECT count(*) AS adet FROM shop_files WHERE kind = 'logo'",
    olmali: [{ adet: 1 }],
  },
]

const PIKSEL = Buffer.from(
  'iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mNk+M9QDwADhgGAWjR9awAAAABJRU5ErkJggg==',
  'base64',
)

type Ariza = (yol: Route) => Promise<void>

/**
 * Never fetches, so the server doesn't hear of this call. The write is still to be done, while the
 * page gets an answer that isn't from the API.
 */
const sayfaGelir: Ariza = (yol) => yol.fulfill(GIRIS_SAYFASI)

/** The server has heard the call, but only half of what it says arrives, or nothing. */
const KAYIPLAR: Ariza[] = [
  async (yol) => {
    await yol.fetch()
    // fulfill answers with status 200 unless told otherwise, so the page sees a success whose JSON
    // breaks off inside a string and can't be parsed.
    await yol.fulfill({ contentType: 'application/json', body: '{"id":"5f' })
  },
  async (yol) => {
    // The write is finished before the connection is cut. To the page this looks the same as a
    // call that never got through.
    await yol.fetch()
    await yol.abort()
  },
]

/** What happens to such a call, one request after the other. Gives how many have come to grief. */
async function cevaplariBoz(page: Page, cagri: string, arizalar: readonly (Ariza | undefined)[]) {
  // Two counters, because they move at different moments. istekler goes up before a fault is
  // played, so overlapping requests can't take the same one; bozulanlar goes up after it, so a
  // waiting test sees finished faults.
  let istekler = 0
  let bozulanlar = 0
  await page.route('**/api/**', async (yol) => {
    const istek = yol.request()
    const adres = new URL(istek.url()).pathname.replace('/api', '')
    const bulunan = cagriBul(CAGRILAR, istek.method(), adres)
    // A call that isn't in the table gives 'undefined undefined', which equals no cagri, and
    // passes. fallback leaves the request to other matching handlers before the network, where
    // continue would skip them.
    if (`${bulunan?.metot} ${bulunan?.yol}` !== cagri) return yol.fallback()
    // Past the end of the list this is undefined and the request goes through: with two faults,
    // the third request is the first to be answered properly.
    const ariza = arizalar[istekler++]
    if (!ariza) return yol.fallback()
    await ariza(yol)
    bozulanlar++
  })
  return () => bozulanlar
}

for (const [sira, yazi] of YAZILAR.entries()) {
  const { cagri, durum, moduller = [], adres, adimlar, bitti, sql, olmali } = yazi
  // Even places lose half of the answer, odd ones all of it: row 0, the stock entry, gets the
  // broken JSON, and row 1, the stock count, gets the abort.
  const arizalar = [sayfaGelir, KAYIPLAR[sira % KAYIPLAR.length]]
  test.describe(() => {
    // test.use holds for the whole group it stands in, so each row needs its own describe to have
    // its own durum.
    test.use({ durum })

    test(cagri, async ({ page, dukkan }) => {
      for (const modul of moduller) modulAyarla(dukkan.db, dukkan.isletmeId, modul, true)
      // Stays on for the whole test, because a last step that opens the chooser does so again with
      // each repeated press.
      page.on('filechooser', (secici) =>
        secici.setFiles({ name: 'foto.png', mimeType: 'image/png', buffer: PIKSEL }),
      )
      // Brings the forms together: a text or pattern becomes a list of one, and a pair stays a
      // pair. For the single ones metin is undefined, and filter then lets through whatever has
      // the test id.
      const [yer, metin] = [bitti].flat()
      const sonuc = onde(
        typeof yer === 'string'
          ? page.getByTestId(yer).filter({ hasText: metin })
          : page.getByText(yer ?? ''),
      )
      const hata = onde(page.getByRole('alert'))

      await page.goto(typeof adres === 'string' ? adres : adres(dukkan))
      const gonder = adimlar.at(-1)
      await adimAt(page, adimlar.slice(0, -1))
      // The faults begin after the preparing steps and before the sending press, so that the first
      // request spoiled is the one from that press.
      const bozulanlar = await cevaplariBoz(page, cagri, arizalar)
      // at(-1) could also give a pair, a gelsin step or undefined, none of which can be pressed.
      if (typeof gonder !== 'string' && !(gonder instanceof RegExp))
        throw new Error('The last step presses a button')
      // If the result were already there, the loop would end without proving anything. This
      // matters where button and result share a test id, as with stok-kapat, where just the text
      // differs.
      await expect(sonuc).toBeHidden()
      // Presses again just while the alert carries CEVAP_YOK. Any other message ends the loop, and
      // the check for the result then fails the test.
      do {
        // Read before the click, since the fault may be over by the time the click returns; the
        // poll would then wait for one more.
        const onceki = bozulanlar()
        await dugme(page, gonder).click()
        // The alert of the press before may still be standing, so the test waits for the new fault
        // before it looks at the screen. With one request a press, the first two wait for the
        // count to pass 0 and 1; the third finds 2 and has no fault to wait for.
        if (onceki < arizalar.length) await expect.poll(bozulanlar).toBeGreaterThan(onceki)
        // Both could be on the screen at once, and an expect that finds two elements fails, hence
        // first().
        await expect(sonuc.or(hata).first()).toBeVisible()
      } while (
        !(await sonuc.isVisible()) &&
        (await hata.filter({ hasText: CEVAP_YOK }).isVisible())
      )
      await expect(sonuc).toBeVisible()
      await expect(hata).toBeHidden()
      expect(dukkan.db.hepsi(sql)).toEqual(olmali)
    })
  })
}
