/*
 * Runs a table of changed minds through one common journey. Each entry names the starting state,
 * the steps to the decision, the first and the second choice, and a query with the rows it must
 * return. The journey holds the first write back in the network, leaves the screen, returns and
 * decides again, then lets the traffic finish and reads the database. Entries marked tekrarlanir
 * run a second time with the very first write dropped, so that the app's own repetition becomes
 * the held one.
 */
import { REHBER_ORNEKLERI, SERVIS_ORNEKLERI } from '@/server'
import { type Adim, adimAt, dugme, onde } from './adimlar'
import type { DurumAdi } from './durumlar'
import { type Dukkan, expect, geri, test } from './fikstur'

/**
 * People decide something, leave, come back and decide otherwise, while the first decision still hangs
 * somewhere on a bad line. The last one must hold.
 */
interface Karar {
  /**
   * Passed to test.use as the fixture option, so it decides which shop and which signed-in person
   * the journey starts with.
   */
  durum: DurumAdi
  /** Who decides, if not the one whom the state signs in. */
  kim?: (dukkan: Dukkan) => string | undefined
  adres: string | ((dukkan: Dukkan) => string)
  /** From there to where it is decided. */
  ac: Adim[]
  /** What there has to be first. */
  hazirlik?: Adim[]
  /**
   * At least one step, and the first must be a button rather than a field with its text: the
   * journey waits for that button before it starts holding calls.
   */
  once: [string | RegExp, ...Adim[]]
  sonra: Adim[]
  /** What the screen says instead of asking again, where the first decision can't be taken back there. */
  kesin?: RegExp
  /** The app asks again by itself when no answer comes. */
  tekrarlanir?: boolean
  /** What the server has in the end. */
  sql: string
  /**
   * Compared as a whole with what the query returns, so a surplus row fails as well, and an empty
   * list means that nothing may be left.
   */
  olmali: object[]
}

/** A rent that is due on the first of each month. */
const KIRA: Adim[] = [
  'sabit-kategori-Kira',
  ['sabit-tutar', '15.000'],
  ['sabit-gun', '1'],
  'sabit-kaydet',
]

/**
 * Takes the place's name now and the shop later: the table is built when the module loads, but the
 * ids exist only once a test has its own shop.
 */
const dukkanSayfasi = (ad: keyof typeof REHBER_ORNEKLERI) => (dukkan: Dukkan) =>
  `/harita/dukkan?id=${dukkan.yerler?.[ad]}`

/**
 * The keys become the test titles. Amounts are typed as in the app and read back in hundredths:
 * 15.000 in the form is 1_500_000 in cash_moves.
 */
const KARARLAR: Record<string, Karar> = {
  'a customer declines the price that they had approved': {
    durum: 'takip',
    kim: ({ musteriId }) => musteriId,
    adres: '/hesabim/servis',
    ac: [new RegExp(SERVIS_ORNEKLERI.onay_bekliyor.cihaz)],
    once: ['onay-evet'],
    sonra: ['onay-hayir'],
    sql: 'SELECT decision FROM service_approvals',
    olmali: [{ decision: 'rejected' }],
  },
  'an owner gives a member a second right': {
    durum: 'sahip',
    adres: '/ayarlar',
    ac: [/^Personel/, 'personel-0'],
    once: ['rol-technician', 'personel-kaydet'],
    sonra: ['personel-bildirim', 'personel-kaydet'],
    sql: "SELECT role, canReport FROM members WHERE role <> 'owner'",
    olmali: [{ role: 'technician', canReport: 1 }],
  },
  'a rent is due after all': {
    durum: 'ekip',
    adres: '/kasa',
    ac: ['kasa-sabit'],
    hazirlik: KIRA,
    once: ['sabit-atla-Kira'],
    sonra: ['sabit-geri-Kira'],
    tekrarlanir: true,
    sql: 'SELECT month FROM recurring_skips',
    olmali: [],
  },
  'a rent that was paid is not left out': {
    durum: 'ekip',
    adres: '/kasa',
    ac: ['kasa-sabit'],
    hazirlik: KIRA,
    once: ['sabit-yaz-Kira'],
    sonra: ['sabit-atla-Kira'],
    kesin: /Kasaya yazıldı/,
    tekrarlanir: true,
    sql: `SELECT amount, (SELECT count(*) FROM recurring_skips) AS atlanan FROM cash_moves`,
    olmali: [{ amount: 1_500_000, atlanan: 0 }],
  },
  'nobody is invited after all': {
    durum: 'sahip',
    adres: '/ayarlar',
    ac: [/^Personel/],
    hazirlik: ['personel-davet', ['davet-telefon', '0555 333 44 55'], 'davet-gonder'],
    once: ['personel-davet', ['davet-telefon', '0555 333 44 55'], 'rol-technician', 'davet-gonder'],
    sonra: ['davet-geri-0'],
    sql: 'SELECT role FROM invites',
    olmali: [],
  },
  'a module stays off': {
    durum: 'sahip',
    adres: '/ayarlar',
    ac: [/^Modüller/],
    once: [/^Veresiye kapalı$/],
    sonra: [/^Veresiye açık$/],
    sql: "SELECT moduleId FROM shop_modules WHERE moduleId = 'credit'",
    olmali: [],
  },
  'a shop stays closed on Sundays': {
    durum: 'rehberSahibi',
    adres: dukkanSayfasi('bizim'),
    ac: ['dukkan-duzenle'],
    once: ['duzenle-saat-Pazar', ['duzenle-saat-Pazar', '10:00-16:00'], 'duzenle-kaydet'],
    sonra: [['duzenle-saat-Pazar', 'Kapalı'], 'duzenle-kaydet'],
    tekrarlanir: true,
    sql: `SELECT openHours ->> '$.Pazar[0]' AS pazar FROM places
          WHERE name = '${REHBER_ORNEKLERI.bizim}'`,
    olmali: [{ pazar: 'Kapalı' }],
  },
  'a customer thinks better of a review': {
    durum: 'rehberSahibi',
    adres: dukkanSayfasi('sahipsiz'),
    ac: ['yorum-yaz'],
    once: ['yildiz-1', 'yorum-kaydet'],
    sonra: ['yildiz-5', 'yorum-kaydet'],
    tekrarlanir: true,
    sql: 'SELECT rating FROM place_reviews ORDER BY createdAt DESC LIMIT 1',
    olmali: [{ rating: 5 }],
  },
  'an ad goes on after all': {
    durum: 'rehberSahibi',
    adres: '/ayarlar',
    ac: [/^Reklam kredisi/],
    once: ['reklam-duraklat'],
    sonra: ['reklam-duraklat'],
    tekrarlanir: true,
    sql: 'SELECT paused FROM shop_ads WHERE paused',
    olmali: [],
  },
}

/**
 * Nine entries make fourteen tests, as the five with tekrarlanir come twice.
 */
const yollar = Object.entries(KARARLAR).flatMap(([ad, karar]) => [
  { ...karar, ad, kayip: false },
  ...(karar.tekrarlanir
    ? [{ ...karar, ad: `${ad}, and the first call got lost`, kayip: true }]
    : []),
])

/** The app makes these calls some time after its start, whatever is decided. */
const KENDILIGINDEN = /\/(?:kaynak|push-token)\b/

for (const yolculuk of yollar) {
  // The group around each test keeps its test.use to itself; without it the states of the
  // different entries would meet in one scope.
  test.describe(() => {
    const { ad, durum, kim, adres, ac, hazirlik = [], once, sonra, kayip } = yolculuk
    const { kesin, sql, olmali } = yolculuk
    test.use({ durum })

    test(ad, async ({ page, context, dukkan }) => {
      const giren = kim?.(dukkan)
      if (giren) await dukkan.girisliAc(context, giren)
      // Playwright dismisses dialogs when nobody listens, which would answer no to a question
      // about leaving or confirming.
      page.on('dialog', (soru) => soru.accept())
      await page.goto(typeof adres === 'string' ? adres : adres(dukkan))
      // The preparation runs before the route is set, so its writes pass freely and none is
      // mistaken for the first decision.
      await adimAt(page, [...ac, ...hazirlik])
      await dugme(page, once[0]).waitFor()

      const hat = Promise.withResolvers<void>()
      const geldi = Promise.withResolvers<void>()
      let kaybolacak = kayip
      let gelen = 0
      let yolda = 0
      await page.route('**/api/**', async (yol) => {
        const istek = yol.request()
        // Reads and the app's own background calls go by untouched. Otherwise one of them could be
        // held or dropped in place of the decision.
        if (istek.method() === 'GET' || KENDILIGINDEN.test(istek.url())) return yol.fallback()
        // Drops a single write and leaves gelen as it was, so the repetition that follows counts
        // as the first call and is held.
        if (kaybolacak) {
          kaybolacak = false
          return yol.abort()
        }
        gelen += 1
        yolda += 1
        const ilki = gelen === 1
        geldi.resolve()
        if (ilki) await hat.promise
        // Fetching here instead of continuing keeps the call counted in yolda until the server has
        // answered and the answer is handed to the page.
        await yol.fulfill({ response: await yol.fetch() })
        yolda -= 1
      })
      await adimAt(page, once)
      // Leaving earlier could mean that nothing was sent yet. After a dropped call this waits for
      // the app to try again by itself.
      await geldi.promise
      await geri(page)
      await adimAt(page, ac)

      const son = sonra.at(-1)
      if (typeof son !== 'string' && !(son instanceof RegExp))
        throw new Error('The last step presses a button')
      await adimAt(page, sonra.slice(0, -1))
      // Either it can be decided anew at once, or the screen says that the first decision is on its way.
      const mesgul = onde(page.locator('[aria-busy=true]'))
      await expect(dugme(page, son).or(mesgul).first()).toBeVisible()
      const serbest = (await dugme(page, son).isVisible()) && (await dugme(page, son).isEnabled())
      // A screen that waits for the first decision would wait for good while that call is held, so
      // it is released before going on. A free button is pressed with the first call still
      // hanging.
      if (!serbest) hat.resolve()
      // The fixed outcome is expected just where the entry has one and the button wasn't free; in
      // the other cases the second choice is pressed.
      const kesinlesti = kesin && !serbest
      if (kesinlesti) await expect(onde(page.getByText(kesin))).toBeVisible()
      else await dugme(page, son).click()
      // Resolving a second time does nothing, so this also serves the branch that has released the
      // call already.
      hat.resolve()
      await expect.poll(() => gelen).toBeGreaterThanOrEqual(kesinlesti ? 1 : 2)
      // The query must wait for this: a write still under way could change the rows after they
      // were read.
      await expect.poll(async () => yolda === 0 && !(await mesgul.isVisible())).toBe(true)
      expect(dukkan.db.hepsi(sql)).toEqual(olmali)
    })
  })
}
