import { beforeEach, expect, it } from 'vitest'
import { type AadParts, b64, buildAad, createCrypto, type KeyMap } from '@/crypto'
import {
  bugun,
  SERVIS_ACIK,
  SERVIS_DURUMLARI,
  type ServisDurumu,
  type ServisIcerigi,
  type ServisKaydi,
  servisAad,
  servisTeslimAad,
  servisTeslimOku,
} from '@/domain'
import { anahtarlariAc, isletmeMuhru, sifrelemeKur } from '../../anahtarlar'
import { belgeOrnekleri } from '../../belge'
import { uyeEkle } from '../../isletme'
import { kasaDoldur } from '../../kasa'
import { pazarDoldur } from '../../katalog'
import { sunucuDene } from '../../sinama'
import { SERVIS_ORNEKLERI, servisDoldur, servisOdemeleri, servisOrnekleri } from '.'

let sunucu: ReturnType<typeof sunucuDene>
let kimler: { shopId: string; sahipId: string; personelId: string }
let anahtarlar: KeyMap
let oku: (yol: string) => Promise<{ tickets: ServisKaydi[] }>
let gonder: (yol: string, govde: object) => Promise<unknown>

beforeEach(() => {
  sunucu = sunucuDene()
  const { db, simdi } = sunucu
  pazarDoldur(db, 'taninan', simdi())
  const sahip = sunucu.kisi('+905321112233', 'Elif Kaya')
  const shopId = sunucu.isletme({ sahipId: sahip.id, moduller: ['service', 'daily', 'stock'] })
  const personelId = sunucu.kisi('+905324445566').id
  uyeEkle(db, { shopId, userId: personelId, role: 'technician', canReport: false }, simdi())
  kimler = { shopId, sahipId: sahip.id, personelId }
  const { telefon } = sifrelemeKur(db, { isletmeId: shopId, kullaniciId: sahip.id }, simdi())
  anahtarlar = anahtarlariAc(db, telefon)
  oku = async (yol) => (await sahip.iste('GET', `/shops/${shopId}/${yol}`)).govde
  gonder = async (yol, govde) => (await sahip.iste('POST', `/shops/${shopId}/${yol}`, govde)).govde
})

function acici() {
  const kripto = createCrypto()
  const { data, file } = kripto.deriveShopKeys(anahtarlar.get(1) as Uint8Array)
  return {
    icerik: ({ id, enc }: ServisKaydi) =>
      kripto.openJson(
        () => data,
        b64.dec(enc),
        buildAad(servisAad(kimler.shopId, id)),
      ) as ServisIcerigi,
    dosya: (yer: AadParts, bayt: Uint8Array) =>
      kripto.decryptFile(() => file, bayt.subarray(75), bayt.subarray(0, 75), buildAad(yer)),
  }
}

it('writes more than a year of repairs, of which the cash book has the money', async () => {
  const { db, simdi } = sunucu
  const { shopId, personelId } = kimler
  servisDoldur(db, { ...kimler, muhur: isletmeMuhru(anahtarlar) }, simdi())

  expect(db.tek('SELECT count(*) AS adet, max(no) AS son FROM service_tickets')).toEqual({
    adet: 2000,
    son: 2000,
  })
  const { tickets } = await oku(`servis?durum=${SERVIS_ACIK}`)
  expect(tickets).toHaveLength(60)
  expect(new Set(tickets.map(({ status }) => status))).toEqual(new Set(SERVIS_ACIK))
  const { icerik } = acici()
  for (const kayit of tickets) expect(icerik(kayit).musteri.telefon).toMatch(/^\+905\d{9}$/)
  const yarin = db.tek('SELECT 1 FROM service_events WHERE at > ?', new Date(simdi()).toISOString())
  expect(yarin).toBeUndefined()
  expect(await oku('daily/today')).toMatchObject({
    service: {
      late: expect.toSatisfy((adet) => adet > 0),
      today: expect.toSatisfy((adet) => adet > 0),
      outside: 1,
      waiting: expect.toSatisfy((adet) => adet > 2),
    },
  })

  const odemeler = servisOdemeleri(db, shopId, personelId)
  kasaDoldur(db, { ...kimler, aySayisi: 1, odemeler }, simdi())
  const subatta = odemeler.filter(({ an }) => bugun(an).startsWith('2026-02'))
  const islenen = db.hepsi<{ refNo: string }>(
    `SELECT refNo FROM cash_moves JOIN cash_categories c ON c.id = categoryId
     WHERE c.name = 'Servis' AND day LIKE '2026-02-%'`,
  )
  expect(islenen.map(({ refNo }) => refNo).sort()).toEqual(subatta.map(({ refNo }) => refNo).sort())
})

it('gives journeys a repair in each status, and one customer who looks on', async () => {
  const { db, simdi } = sunucu
  const { shopId, sahipId: ustaId } = kimler
  const muhur = isletmeMuhru(anahtarlar)
  const { musteriId } = servisOrnekleri(db, { shopId, ustaId, muhur }, simdi())
  const { tickets } = await oku('servis')
  expect(tickets.map(({ status }) => status)).toEqual(SERVIS_DURUMLARI)
  const { icerik, dosya } = acici()
  for (const kayit of tickets) {
    const { cihaz, ad } = SERVIS_ORNEKLERI[kayit.status as ServisDurumu]
    expect([kayit.deviceLabel, icerik(kayit).musteri.ad]).toEqual([cihaz, ad])
  }
  expect(await oku('daily/today')).toMatchObject({
    service: { late: 1, today: 1, outside: 0, waiting: 1 },
  })
  const izlenen = db.hepsi('SELECT ticketId FROM service_links WHERE userId = ?', musteriId)
  expect(izlenen).toHaveLength(2)

  const teslim = tickets.find(({ status }) => status === 'teslim_edildi')?.id ?? ''
  const { bytes } = db.tek(
    'SELECT bytes FROM sealed_files JOIN service_tickets t ON t.delivery = sealed_files.id WHERE t.id = ?',
    teslim,
  ) as { bytes: Uint8Array }
  expect(servisTeslimOku(dosya(servisTeslimAad(shopId, teslim), bytes))?.imza).toMatch(/^data:/)

  // A phone that the shop itself had sold.
  belgeOrnekleri(db, { ...kimler, muhur }, simdi())
  const [garanti] = db.hepsi<{ docId: string }>('SELECT docId FROM sale_warranties')
  const bagla = (docId = '') => gonder(`servis/${teslim}/satis-garanti`, { docId })
  expect(await bagla(garanti?.docId)).toMatchObject({ warranty: { days: 90, active: true } })
  expect(await oku(`servis/${teslim}/satis-garanti`)).toMatchObject({ warranty: garanti })
  const [alim] = db.hepsi<{ id: string }>(`SELECT id FROM trade_papers WHERE kind = 'purchase'`)
  expect(await bagla(alim?.id)).toMatchObject({ error: { code: 'garanti_yok' } })
})
