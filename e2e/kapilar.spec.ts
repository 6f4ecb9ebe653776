import type { IsletmeUi } from '@/domain'
import { bildirimHedefi, hesapBildirimi } from '@/domain'
import { anaIsListesi } from '@/features/home/anaIsler/isListesi'
import { BILDIRIM_TURLERI, kullaniciKur, modulAyarla, oturumAc, uyeEkle } from '@/server'
import { MODULLER } from '@/server/moduller'
import { ekranKarari } from '@/shell/kapi'
import { ROTALAR, rotaBul } from '@/shell/rotalar'
import { ekranAc } from './adimlar'
import { type Dukkan, expect, test } from './fikstur'

// Every way into the app has a screen behind it.

test.use({ durum: 'ekip' })

test.beforeEach(({ dukkan: { db, isletmeId } }) => {
  for (const { id } of MODULLER) modulAyarla(db, isletmeId, id, true)
})

test('each screen of the route table opens', async ({ page }) => {
  // Forms ask before they let go of what was typed.
  page.on('dialog', (soru) => soru.accept())
  await page.goto('/')
  await expect(page.getByTestId('sekme-ana')).toBeVisible()
  for (const { yol } of ROTALAR.filter(({ erisim }) => erisim !== 'public')) {
    await ekranAc(page, yol)
    await expect(page.getByText('Bu ekran için yetkiniz yok'), yol).toHaveCount(0)
  }
})

test('a link that has lost its end opens no record', async ({ page }) => {
  for (const yol of ['/veresiye/hesap', '/kapora/ayrinti?id=..', '/harita/dukkan', '/stok/urun']) {
    await page.goto(yol)
    await expect(page.getByText(/ bulunamadı$/), yol).toBeVisible()
  }
})

/** There is nothing to open about these: their tap leads to the inbox. */
const GELENDE_KALANLAR = ['dispute.accepted', 'dispute.rejected', 'member.joined']

async function uiOku({ db, adres, isletmeId, simdi }: Dukkan, kullaniciId: string) {
  const { accessToken } = oturumAc(db, kullaniciId, simdi())
  const cevap = await fetch(`${adres}/api/shops/${isletmeId}/ui?surface=mobile`, {
    headers: { authorization: `Bearer ${accessToken}` },
  })
  return (await cevap.json()) as IsletmeUi
}

test('menus, jobs and notifications lead to open doors', async ({ dukkan }) => {
  const { db, isletmeId: shopId, sahipId, personelId, simdi } = dukkan
  const ustaId = kullaniciKur(db, { phone: '+905327778899', name: 'Ali Usta' }, simdi())
  uyeEkle(db, { shopId, userId: ustaId, role: 'technician', canReport: false }, simdi())

  const uyeler = { owner: sahipId, staff: personelId, technician: ustaId }
  for (const [rol, kullaniciId] of Object.entries(uyeler)) {
    const ui = await uiOku(dukkan, kullaniciId)
    const uye = { rol, moduller: ui.modules.map(({ id }) => id), izinler: ui.permissions }
    const yollar = [
      ...ui.menu.map(({ path }) => path),
      ...anaIsListesi(ui, rol === 'owner').map(({ yol }) => yol),
    ]
    expect(yollar.length).toBeGreaterThan(5)
    for (const yol of yollar) {
      const rota = rotaBul(yol)
      expect(rota && ekranKarari(rota, uye), `${rol} ${yol}`).toEqual({ acik: true })
    }
  }

  const id = '11111111-1111-4111-8111-111111111111'
  const icerik = {
    day: '2027-01-05',
    report_id: id,
    place_id: id,
    ticket_id: id,
    reservation_id: id,
    account_id: id,
  }
  for (const tur of BILDIRIM_TURLERI) {
    expect(bildirimHedefi(tur, icerik).pathname === '/gelen', `${tur} leads to the inbox`).toBe(
      GELENDE_KALANLAR.includes(tur),
    )
    for (const veri of [{}, icerik]) {
      const { pathname } = bildirimHedefi(tur, veri)
      const erisim = hesapBildirimi(tur) ? 'guest' : 'shop'
      expect(rotaBul(pathname)?.erisim, `${tur} ${pathname}`).toBe(erisim)
    }
  }
})
